namespace Vorlane.Engine;

/// <summary>Holds a texture to draw into, which is created when it is first needed, and again when its size changes.</summary>
public sealed class RenderTexture
{
    /// <summary>The texture, or null before Prepare has been called and after Release.</summary>
    public Texture? Texture { get; private set; }

    /// <summary>
    /// Creates the texture, unless it already has this size in pixels. Returns true if a new one was created: then all of it must
    /// be drawn, because it may hold old pixels.
    /// </summary>
    public bool Prepare(int width, int height)
    {
        if (Texture is { } old && old.Width == width && old.Height == height) return false;
        Release();
        Texture = App.Current.Platform.Renderer.CreateTarget(width, height);
        return true;
    }

    /// <summary>Frees the texture. Prepare creates another one.</summary>
    public void Release()
    {
        if (Texture is not null) App.Current.Platform.Renderer.Release(Texture);
        Texture = null;
    }
}
