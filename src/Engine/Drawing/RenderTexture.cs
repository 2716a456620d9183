namespace Vorlane.Engine;

/// A texture to paint into, made anew when another size is wanted.
public sealed class RenderTexture
{
    public Texture? Texture { get; private set; }

    /// True when it is new, and all of it is to be painted: something else may still be on it.
    public bool Prepare(int width, int height)
    {
        if (Texture is { } old && old.Width == width && old.Height == height) return false;
        Release();
        Texture = App.Current.Platform.Renderer.CreateTarget(width, height);
        return true;
    }

    public void Release()
    {
        if (Texture is not null) App.Current.Platform.Renderer.Release(Texture);
        Texture = null;
    }
}
