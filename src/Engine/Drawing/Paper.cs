namespace Vorlane.Engine;

/// The sheet that everything is painted on: its fibres, stains and darker corners lie over the finished picture, interface included.
public sealed class Paper : Component
{
    [Authored] public float Grain = 1;

    /// How dark they are.
    [Authored] public float Corners = .25f;

    readonly RenderTexture sheet = new();
    readonly Values values = new();
    (float Grain, float Corners) painted;

    protected override void OnEnabled() => App.Current.Stage.Paper = this;

    protected override void OnDisabled()
    {
        if (App.Current.Stage.Paper == this) App.Current.Stage.Paper = null;
        sheet.Release();
    }

    /// It does not change from frame to frame, so it is painted once.
    internal void Draw(Batch batch)
    {
        var whole = new Area(0, 0, batch.Renderer.Width, batch.Renderer.Height);
        if (sheet.Prepare(batch.Renderer.Width, batch.Renderer.Height) || painted != (Grain, Corners)) Paint(batch, whole);
        batch.Begin(null, whole);
        batch.Use(new Look(sheet.Texture, "fetch", Blend.Multiply));
        batch.Quad(Region.Whole, whole);
    }

    void Paint(Batch batch, in Area whole)
    {
        painted = (Grain, Corners);
        values.Set("grain", Grain);
        values.Set("corners", Corners);
        batch.Begin(sheet.Texture, whole);
        batch.Use(new Look(null, "paper", Own: values));
        batch.Quad(Region.Whole, whole);
        batch.Flush();
    }
}
