namespace Vorlane.Engine;

/// The sheet that everything is painted on: its fibres, stains and darker corners lie over the finished picture, interface included.
public sealed class Paper : Component
{
    /// How dark they are.
    [Authored] public float Corners = .25f;

    protected override void OnEnabled() => App.Current.Stage.Paper = this;

    protected override void OnDisabled()
    {
        if (App.Current.Stage.Paper == this) App.Current.Stage.Paper = null;
    }
}

/// The paper as shaders find it. Its fibres are painted once for each size of the window.
sealed class Sheet
{
    readonly RenderTexture fibres = new(), canvas = new();
    float? corners;

    public void Prepare(Batch batch, Paper? paper)
    {
        var renderer = batch.Renderer;
        if (fibres.Prepare(renderer.Width, renderer.Height)) Fill(batch, fibres.Texture, new Look(null, "paper", Blend.Replace));
        if (canvas.Prepare(renderer.Width, renderer.Height) || corners != paper?.Corners) Tone(batch, paper);
        renderer.Common.Set("sheet", canvas.Texture!);
    }

    void Tone(Batch batch, Paper? paper)
    {
        corners = paper?.Corners;
        batch.Renderer.Common.Set("corners", corners ?? 0);
        batch.Renderer.Common.Set("isPaper", corners is null ? 0 : 1);
        Fill(batch, canvas.Texture, new Look(fibres.Texture, "toned", Blend.Replace));
    }

    /// Over a picture that was painted straight on the screen.
    public static void Lay(Batch batch) => Fill(batch, null, new Look(null, "laid", Blend.Multiply));

    static void Fill(Batch batch, Texture? target, in Look look)
    {
        var whole = new Area(0, 0, batch.Renderer.Width, batch.Renderer.Height);
        batch.Begin(target, whole);
        batch.Use(look);
        batch.Quad(Region.Whole, whole);
        batch.Flush();
    }
}
