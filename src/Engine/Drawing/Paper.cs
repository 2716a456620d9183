namespace Vorlane.Engine;

/// <summary>Makes the finished frame, interface included, look painted on paper, with fibres, stains and darker corners.</summary>
public sealed class Paper : Component
{
    /// <summary>How dark the corners are, from 0 to 1.</summary>
    [Authored] public float Corners = .25f;

    /// <summary>Applies the paper to the whole screen.</summary>
    protected override void OnEnabled() => App.Current.Graphics.Paper = this;

    /// <summary>Removes the paper from the screen.</summary>
    protected override void OnDisabled()
    {
        if (App.Current.Graphics.Paper == this) App.Current.Graphics.Paper = null;
    }
}

/// <summary>
/// Renders a texture that looks like paper. Shaders multiply the colours of the frame by it. Its fibres are rendered again only
/// when the window's size changes.
/// </summary>
sealed class PaperTexture
{
    readonly RenderTexture fibres = new(), canvas = new();
    float? corners;

    /// <summary>
    /// Updates the paper texture if the window's size or the darkness of the corners has changed. Without a Paper component the
    /// texture is white and changes nothing.
    /// </summary>
    public void Prepare(Batch batch, Paper? paper)
    {
        var renderer = batch.Renderer;
        if (fibres.Prepare(renderer.Width, renderer.Height)) Fill(batch, fibres.Texture, new RenderState(null, "paper", Blend.Replace));
        if (canvas.Prepare(renderer.Width, renderer.Height) || corners != paper?.Corners) Tone(batch, paper);
        renderer.GlobalValues.Set("sheet", canvas.Texture!);
    }

    void Tone(Batch batch, Paper? paper)
    {
        corners = paper?.Corners;
        batch.Renderer.GlobalValues.Set("corners", corners ?? 0);
        batch.Renderer.GlobalValues.Set("isPaper", corners is null ? 0 : 1);
        Fill(batch, canvas.Texture, new RenderState(fibres.Texture, "toned", Blend.Replace));
    }

    /// <summary>
    /// Multiplies the finished screen by the texture of the paper. For frames without post-processing, which are drawn directly
    /// to the screen.
    /// </summary>
    public static void ApplyToScreen(Batch batch) => Fill(batch, null, new RenderState(null, "laid", Blend.Multiply));

    static void Fill(Batch batch, Texture? target, in RenderState state)
    {
        var whole = new Rect(0, 0, batch.Renderer.Width, batch.Renderer.Height);
        batch.Begin(target, whole);
        batch.Use(state);
        batch.Quad(TextureRegion.Whole, whole);
        batch.Flush();
    }
}
