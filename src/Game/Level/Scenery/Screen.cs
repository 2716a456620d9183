namespace Vorlane;

/// A painting that always fills the view, made anew when the window changes its size.
abstract class Screen(Mood mood, int seed)
{
    protected readonly Easel easel = new(mood, seed);
    Texture? sheet;

    protected abstract void Paint(in Area area);

    public void Draw(Batch batch)
    {
        var (width, height) = (batch.Renderer.Width, batch.Renderer.Height);
        if (sheet is null || sheet.Width != width || sheet.Height != height)
        {
            Clear();
            sheet = batch.Renderer.CreateTarget(width, height);
            var area = Area.Around(new(0, Backdrop.EyeHeight), new Vector2(width / (float)height, 1) * Backdrop.ViewHeight);
            using (batch.Aside(sheet, area, Color.Clear)) Paint(area);
        }
        batch.Use(new Look(sheet));
        batch.Quad(Region.Whole, batch.View);
    }

    public void Clear()
    {
        if (sheet is not null) App.Current.Platform.Renderer.Release(sheet);
        sheet = null;
    }
}

/// Bare paper with a wash from above, sun or moon, and clouds: so far away that they keep their place in the view.
sealed class Sky : Screen
{
    public Sky(Mood mood, int seed) : base(mood, seed)
    {
        easel.Colours.Set("disc", new Vector4(mood.disc.at, mood.disc.radius, mood.disc.strength));
        easel.Colours.Set("discTone", mood.disc.tone);
        easel.Colours.Set("storm", mood.storm);
    }

    protected override void Paint(in Area area)
    {
        easel.Take("sky");
        easel.Fill(area, default, Vector2.One);
    }
}
