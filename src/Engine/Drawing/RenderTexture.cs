namespace Vorlane.Engine;

/// <summary>A texture to draw into. It is created on the first use, and again when another size is needed.</summary>
public sealed class RenderTexture
{
    /// <summary>Null until <see cref="Prepare"/> has been called.</summary>
    public Texture? Texture { get; private set; }

    /// <summary>
    /// Makes sure that the texture has this size. Returns true if it is new: then all of it must be drawn, because it may hold old
    /// pixels.
    /// </summary>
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
