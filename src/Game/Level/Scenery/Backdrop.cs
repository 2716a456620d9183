namespace Vorlane;

/// <summary>
/// Draws the background of a scene: sky, distant scenery and ground behind the characters, and boughs in front of them. Its
/// object must be at the usual height of the ground.
/// </summary>
public sealed class Backdrop : Drawable
{
    /// <summary>
    /// ViewHeight: height of the camera's usual view. EyeHeight: how far the middle of that view is above the ground. Both in
    /// world units.
    /// </summary>
    public const float ViewHeight = 32, EyeHeight = 10;

    /// <summary>The visual style of the place: its colours, its sky and its background.</summary>
    [field: Authored(Main = true)] public Mood mood { get; init; } = new();

    /// <summary>
    /// Varies the details that the mood leaves open, such as the shapes of mountains. The same seed always gives the same
    /// background.
    /// </summary>
    [field: Authored] public int seed { get; init; }

    /// <summary>
    /// Returns the mood that applies to an object: that of the background it is a part of, or else that of the scene's
    /// background. Call this each time instead of storing the result: while a scene is being loaded, the background of the
    /// previous scene still exists and may be found.
    /// </summary>
    public static Mood MoodAround(SceneObject sceneObject) =>
        (sceneObject.GetInParents<Backdrop>() ?? App.Current.Find<Backdrop>())?.mood ?? App.Current.Shared<Mood>();

    Sky sky = null!;
    GroundRenderer ground = null!;
    readonly List<DistancePlane> behind = [], before = [];
    Weather? weather;

    public Backdrop() => SortingLayer = SortingLayer.Of("BG");

    /// <summary>Prepares the planes of the background. Nothing is painted yet.</summary>
    protected override void Wake()
    {
        (sky, ground) = (new(mood, seed), new(mood, seed));
        for (int i = 0; i < mood.layers.Length; i++)
        {
            var plane = new DistancePlane(mood.layers[i], mood, seed * 17 + i);
            if (plane.IsForeground) before.Add(plane);
            else if (behind.Count == 0 || !behind[^1].TryAdd(plane)) behind.Add(plane);
        }
        // on a layer of its own, because some cameras see only the distance and others everything else
        var distance = new SceneObject("Distance", Object) { Layer = App.Current.Layers.GetOrAdd(StringConst.LayerConst.BG) };
        distance.Add(new ExtraDrawable(DrawDistance) { SortingLayer = SortingLayer.Of("BG"), Order = -5 });
        ExtraDrawable.BeforeFigures(Object, DrawBefore);
        Object.Add(new Paper { Corners = mood.corners });
    }

    /// <summary>Tints all painted objects, and sets the outlines of characters, as the mood of this background requires.</summary>
    protected override void OnEnabled()
    {
        base.OnEnabled();
        App.Current.Shared<SceneryTint>().Tint = mood.ThingTint;
        var figures = App.Current.Shared<RigLibrary>();
        (figures.Border, figures.Air) =
            (Color.Lerp(mood.paper, Color.Paper, .7f).WithAlpha(Math.Min(1, 1.6f * mood.outline)), (mood.paper, mood.paperAbove));
    }

    /// <summary>
    /// A counter that increases when ground was added or removed or has moved. The distant scenery must be drawn again then,
    /// because the ground hides other parts of it.
    /// </summary>
    public int Changes
    {
        get
        {
            ground.Refresh();
            return ground.Changes;
        }
    }

    /// <summary>True when the distant scenery is completely painted, in the view and just outside it.</summary>
    public bool IsFinished => behind.TrueForAll(static plane => plane.IsFinished);

    /// <summary>Finds the weather of the scene, whose wind moves the grass.</summary>
    protected override void Start() => weather = App.Current.Find<Weather>();

    /// <summary>Draws only the ground. Sky, distant scenery and foreground are drawn by child objects, which Wake has created.</summary>
    public override void Draw(Batch batch) => ground.Draw(batch, batch.View, weather?.Wind ?? new(-1, (float)Time.UnscaledNow));

    /// <summary>
    /// Returns the height in the world below which the ground hides everything behind it, over the whole width of the view.
    /// float.MinValue if it hides nothing.
    /// </summary>
    public float HiddenUpTo(in Rect view) => ground.FindHiddenHeights(view)?.Between(view.X, view.Max.X) ?? float.MinValue;

    void DrawDistance(Batch batch)
    {
        sky.Draw(batch);
        var hidden = ground.FindHiddenHeights(batch.View, App.Current.Find<LayerRenderMgr>()?.WaterSurface ?? float.MinValue);
        foreach (var plane in behind) plane.Draw(batch, Object.Position2D, hidden);
    }

    void DrawBefore(Batch batch)
    {
        foreach (var plane in before) plane.Draw(batch, Object.Position2D);
    }

    /// <summary>Releases all painted images, and removes the tint of painted objects.</summary>
    protected override void OnDisabled()
    {
        base.OnDisabled();
        App.Current.Shared<SceneryTint>().Tint = Color.White;
        sky.Clear();
        ground.Clear();
        foreach (var plane in behind) plane.Clear();
    }
}
