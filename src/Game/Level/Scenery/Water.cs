namespace Vorlane;

/// Still water seen from the side, as wide as the view. Its object's place is its surface. That of a level is seen only while the
/// hero is in it: her neighbours' water may stand higher.
public sealed class Water : Drawable
{
    /// Seconds in which it comes and goes when she walks from one level into the next.
    const float ChangeTime = .8f;

    /// How far below the view it may be when it asks for what it mirrors: the camera still moves in this frame.
    const float Margin = 2;

    /// Left out, that of the place.
    [Authored] readonly Mood? mood;

    /// Whatever ground there is stands in it, and has a wet foot.
    [Authored] readonly bool shore;

    Easel? easel;
    LevelData? level;
    float? shown;

    public Water() => (SortingLayer, Order) = (SortingLayer.Of("BG"), 15);

    /// From 0 to 1.
    public float Shown => shown ?? 1;

    protected override void Start() => level = Object.GetInParents<LevelData>();

    protected override void Update()
    {
        if (Shown > 0 && CameraManager.instance?.mainCamera.View.Y < Object.Position2D.Y + Margin)
            App.Current.Find<LayerRenderMgr>()?.Mirror(Shown == 1 ? Object.Position2D.Y : float.MinValue);
        if (level is null || GamePlay.instance?.levelManager?.CurrentLevelData is not { } current) return;
        float wanted = level == current ? 1 : 0, step = Time.Delta / ChangeTime;
        shown = shown is { } now ? now + Math.Clamp(wanted - now, -step, step) : wanted;
    }

    public override void Draw(Batch batch)
    {
        var view = batch.View;
        float surface = Object.Position2D.Y, depth = surface - view.Y;
        if (depth <= 0 || Shown <= 0) return;
        var backdrop = App.Current.Find<Backdrop>();
        bool isLake = Order < 0; // it ends behind the ground
        float seen = isLake && backdrop is not null ? Math.Min(surface - backdrop.HiddenUpTo(view), depth) : depth;
        if (seen <= 0) return;
        easel ??= new(mood ?? backdrop?.mood ?? new(), 5);
        var distance = App.Current.Find<LayerRenderMgr>()?.Distance;
        easel.Take("water", distance, ("time", (float)(Time.Now % 10000)), ("depth", depth), ("shown", Shown), ("mirrors", distance is null ? 0 : 1),
            ("shore", shore ? 1 : 0));
        if (shore) easel.Tell("open", OpenIn(view));
        easel.Fill(new Area(view.X, surface - seen, view.Width, seen), new(view.X, seen), new(view.High.X, 0),
            new(view.X, view.Width, view.High.Y - surface, view.Height));
    }

    /// Between banks: the first two stretches of open water, from x to y and from z to w. More are never in view.
    static Vector4 OpenIn(in Area view)
    {
        var (from, to) = Ground.GapAfter(view.X);
        if (to > view.High.X) return new(from, view.High.X, 0, 0);
        var next = Ground.GapAfter(to);
        return new(from, to, next.From, Math.Min(next.To, view.High.X));
    }
}
