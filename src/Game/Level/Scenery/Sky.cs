namespace Vorlane;

/// Bare paper with a wash from above, sun or moon, and clouds. It is so far away that it keeps its place in the view.
sealed class Sky
{
    readonly Easel easel;
    readonly Disc disc;
    Texture? sheet;

    public Sky(Mood mood, int seed)
    {
        disc = mood.disc;
        easel = new Easel(mood, seed);
        easel.Colours.Set("disc", new Vector4(disc.at, disc.radius, disc.strength));
        easel.Colours.Set("discTone", disc.tone);
        easel.Colours.Set("storm", mood.storm);
    }

    public void Draw(Batch batch, in Area view)
    {
        var renderer = batch.Renderer;
        if (sheet is null || sheet.Width != renderer.Width || sheet.Height != renderer.Height) Paint(batch, renderer.Width, renderer.Height);
        batch.Use(new Look(sheet));
        batch.Quad(Region.Whole, view);
    }

    void Paint(Batch batch, int width, int height)
    {
        Clear();
        sheet = batch.Renderer.CreateTarget(width, height);
        var size = new Vector2(width / (float)height, 1) * Backdrop.ViewHeight;
        var area = Area.Around(new(0, Backdrop.EyeHeight), size);
        using (batch.Aside(sheet, area, Color.Clear))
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
