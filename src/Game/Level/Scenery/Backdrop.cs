namespace Vorlane;

/// Everything that stands still: sky, distance and ground behind the figures, boughs before them, and the paper.
/// It is painted once, in parts as they come into view. Its object's place is the usual height of the ground.
public sealed class Backdrop : Drawable
{
    /// The height of the view that moods are written for, and how far its middle is above the ground.
    public const float ViewHeight = 32, EyeHeight = 10;

    [field: Authored(Main = true)] public Mood mood { get; init; } = new();
    [field: Authored] public int seed { get; init; }

    /// The light on a thing. It asks for each picture: while scenes change the last one's backdrop may still be there.
    public static Mood MoodAround(SceneObject thing) =>
        (thing.GetInParents<Backdrop>() ?? App.Current.Find<Backdrop>())?.mood ?? App.Current.Shared<Mood>();

    Sky sky = null!;
    Terrain terrain = null!;
    readonly List<Vista> behind = [], before = [];
    Weather? weather;

    public Backdrop() => SortingLayer = SortingLayer.Of("BG");

    protected override void Wake()
    {
        (sky, terrain) = (new(mood, seed), new(mood, seed));
        for (int i = 0; i < mood.layers.Length; i++)
        {
            var vista = new Vista(mood.layers[i], mood, seed * 17 + i);
            if (vista.IsForeground) before.Add(vista);
            else if (behind.Count == 0 || !behind[^1].Takes(vista)) behind.Add(vista);
        }
        // some cameras see only this, others all but this
        var distance = new SceneObject("Distance", Object) { Layer = App.Current.Layers.GetOrAdd(StringConst.LayerConst.BG) };
        distance.Add(new SecondCoat(DrawDistance) { SortingLayer = SortingLayer.Of("BG"), Order = -5 });
        SecondCoat.BeforeFigures(Object, DrawBefore);
        Object.Add(new Paper { Corners = mood.corners });
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        App.Current.Shared<Daylight>().Tint = mood.ThingTint;
        var figures = App.Current.Shared<Rigs>();
        (figures.Border, figures.Air) =
            (Color.Lerp(mood.paper, Color.Paper, .7f).WithAlpha(Math.Min(1, 1.6f * mood.outline)), (mood.paper, mood.paperAbove));
    }

    /// Counts on as soon as the ground hides another part of the distance, though the view rests.
    public int Changes
    {
        get
        {
            terrain.Settle();
            return terrain.Changes;
        }
    }

    /// All of the distance that is in view or near it has been painted.
    public bool IsFinished => behind.TrueForAll(static vista => vista.IsFinished);

    protected override void Start() => weather = App.Current.Find<Weather>();

    public override void Draw(Batch batch) => terrain.Draw(batch, batch.View, weather?.Wind ?? new(-1, (float)Time.UnscaledNow));

    /// Up to here the ground hides all that is behind it, over the whole width of this view.
    public float HiddenUpTo(in Area view) => terrain.CoverOf(view)?.Between(view.X, view.High.X) ?? float.MinValue;

    void DrawDistance(Batch batch)
    {
        sky.Draw(batch);
        var cover = terrain.CoverOf(batch.View, App.Current.Find<LayerRenderMgr>()?.Surface ?? float.MinValue);
        foreach (var vista in behind) vista.Draw(batch, Object.Position2D, cover);
    }

    void DrawBefore(Batch batch)
    {
        foreach (var vista in before) vista.Draw(batch, Object.Position2D);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        App.Current.Shared<Daylight>().Tint = Color.White;
        sky.Clear();
        terrain.Clear();
        foreach (var vista in behind) vista.Clear();
    }
}
