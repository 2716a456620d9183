namespace Vorlane;

/// Bare paper with a wash from above, sun or moon, and clouds. It is so far away that it keeps its place in the view.
sealed class Sky
{
    readonly Easel easel;
    Texture? sheet;

    public Sky(Mood mood, int seed)
    {
        easel = new Easel(mood, seed);
        easel.Colours.Set("disc", new Vector4(mood.disc.at, mood.disc.radius, mood.disc.strength));
        easel.Colours.Set("discTone", mood.disc.tone);
        easel.Colours.Set("storm", mood.storm);
    }

    public void Draw(Batch batch)
    {
        var renderer = batch.Renderer;
        if (sheet is null || (sheet.Width, sheet.Height) != (renderer.Width, renderer.Height)) Paint(batch, renderer.Width, renderer.Height);
        batch.Use(new Look(sheet));
        batch.Quad(Region.Whole, batch.View);
    }

    void Paint(Batch batch, int width, int height)
    {
        Clear();
        sheet = batch.Renderer.CreateTarget(width, height);
        var area = Area.Around(new(0, Backdrop.EyeHeight), new Vector2(width / (float)height, 1) * Backdrop.ViewHeight);
        using (batch.Aside(sheet, area))
        {
            easel.Take("sky");
            easel.Fill(area, default, Vector2.One);
        }
    }

    public void Clear()
    {
        if (sheet is not null) App.Current.Platform.Renderer.Release(sheet);
        sheet = null;
    }
}
