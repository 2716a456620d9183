namespace Vorlane;

/// Whoever falls, in his last moment: cut in two, and running down, while drops of him fly on to where the blow went. Turn it that way.
public sealed class Flung : Drawable
{
    /// Seconds.
    [Authored] readonly float _life = 1;

    /// Where his ink comes to lie, if that is near: else it runs down as far as the ground.
    [Authored] readonly SceneObject _ground = null!;

    Area shown; // on his page
    Vector2 middle;
    float size = 1;
    int page;
    double began = double.NegativeInfinity;

    public void Take(Figure body, Vector2 middle)
    {
        const float usual = 5, smallest = .8f, largest = 1.5f; // units, and how far others differ
        if (App.Current.Platform.Renderer.IsBlind) return;
        var outlines = App.Current.Shared<Outlines>();
        page = outlines.Next();
        shown = body.PaintStruck(App.Current.Stage.Batch, outlines.Pages, page);
        size = Math.Clamp(Math.Max(shown.Width, shown.Height) / usual, smallest, largest);
        (this.middle, began) = (middle, Time.Now);
    }

    protected override void OnDisabled() => began = double.NegativeInfinity;

    // Units that his drops fly ahead of him, and what is left of him reaches to the other sides.
    float Ahead => 8 * size;
    float Around => Math.Max(5 * size, .75f * Math.Max(shown.Width, shown.Height));

    public override Area Bounds => new Area(middle.X, middle.Y, 0, 0).Grow(Ahead);

    public override void Draw(Batch batch)
    {
        float age = (float)(Time.Now - began) / _life;
        if (age >= 1) return;
        var way = Object.Right;
        Values.Set("way", new Vector4(middle, way.X, way.Y));
        Values.Set("shown", shown);
        Values.Set("size", size);
        Values.Set("own", page);
        Values.Set("age", age);
        Values.Set("ground", _ground.Active ? _ground.Place.Y : Ground.Below(middle) ?? float.MinValue);
        batch.Use(LookOf(App.Current.Shared<Outlines>().Pages));
        var frame = new Matrix3x2(way.X, way.Y, -way.Y, way.X, middle.X, middle.Y);
        batch.Quad(Region.Whole with { Page = page }, frame, new(-Around), new(Ahead, Around));
    }

    /// Of the last ones who fell, each on two pages.
    sealed class Outlines
    {
        const int Most = 12, Pixels = 320;

        int last;

        public Texture Pages => field ??= App.Current.Platform.Renderer.CreateTarget(Pixels, Pixels, Most);
        public int Next() => last = (last + 2) % Most;
    }
}
