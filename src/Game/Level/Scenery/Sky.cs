namespace Vorlane;

/// Bare paper with a wash from above, sun or moon, and clouds. It is so far away that it keeps its place in the view.
sealed class Sky
{
    readonly Easel easel;
    readonly string shader;
    readonly RenderTexture canvas = new();

    public Sky(Mood mood, int seed)
    {
        (easel, shader) = (new Easel(mood, seed), "sky-" + mood.sky);
        easel.Colours.Set("disc", new Vector4(mood.disc.at, mood.disc.radius, mood.disc.strength));
        easel.Colours.Set("discTone", mood.disc.tone);
        easel.Colours.Set("storm", mood.storm);
    }

    public void Draw(Batch batch)
    {
        var (width, height) = batch.Pixels;
        if (canvas.Prepare(width, height)) Paint(batch, width / (float)height);
        batch.Cover(canvas.Texture!);
    }

    void Paint(Batch batch, float proportion)
    {
        var area = Area.Around(new(0, Backdrop.EyeHeight), new Vector2(proportion, 1) * Backdrop.ViewHeight);
        using (batch.Aside(canvas.Texture!, area)) Paint(area);
    }

    public void Paint(in Area area)
    {
        easel.Take(shader);
        easel.Fill(area, default, Vector2.One);
    }

    public void Clear() => canvas.Release();
}
