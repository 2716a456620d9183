namespace Vorlane;

/// <summary>
/// Draws still water, seen from the side and as wide as the view. Its surface is at the height of the object. Water that belongs
/// to a level is visible only while the hero is in that level.
/// </summary>
public sealed class Water : Drawable
{
    // Seconds in which the water appears or disappears when the hero walks into another level.
    const float ChangeTime = .8f;

    // The reflection is requested when the water is still this far below the view, because the camera moves later in the frame.
    const float Margin = 2;

    /// <summary>If null, the mood of the background.</summary>
    [Authored] readonly Mood? mood;

    /// <summary>Whether the ground stands in the water and is wet at its foot.</summary>
    [Authored] readonly bool shore;

    SceneryPainter? painter;
    LevelData? level;
    float? shown;

    public Water() => (SortingLayer, Order) = (SortingLayer.Of("BG"), 15);

    /// <summary>How visible the water is, from 0 to 1. Changes gradually when the hero enters or leaves the level that contains the water.</summary>
    public float Visibility => shown ?? 1;

    /// <summary>
    /// Finds the level that contains the water. The water is visible only while the hero is in that level. Water outside of
    /// levels is always visible.
    /// </summary>
    protected override void Start() => level = Object.GetInParents<LevelData>();

    /// <summary>
    /// Requests the reflection if the water is in view. Fades the water in when the hero enters the level that contains it, and
    /// out when she leaves that level.
    /// </summary>
    protected override void Update()
    {
        if (Visibility > 0 && CameraManager.instance?.mainCamera.View.Y < Object.Position2D.Y + Margin)
            App.Current.Find<LayerRenderMgr>()?.RequestReflection(Visibility == 1 ? Object.Position2D.Y : float.MinValue);
        if (level is null || GamePlay.instance?.levelManager?.CurrentLevelData is not { } current) return;
        float target = level == current ? 1 : 0, step = Time.Delta / ChangeTime;
        shown = shown is { } now ? now + Math.Clamp(target - now, -step, step) : target;
    }

    /// <summary>Draws the water that is in view, with its reflection.</summary>
    public override void Draw(Batch batch)
    {
        var view = batch.View;
        float surface = Object.Position2D.Y, depth = surface - view.Y;
        if (depth <= 0 || Visibility <= 0) return;
        var backdrop = App.Current.Find<Backdrop>();
        bool isLake = Order < 0; // drawn behind the ground
        float seen = isLake && backdrop is not null ? Math.Min(surface - backdrop.HiddenUpTo(view), depth) : depth;
        if (seen <= 0) return;
        painter ??= new(mood ?? backdrop?.mood ?? new(), 5);
        var distance = App.Current.Find<LayerRenderMgr>()?.Distance;
        painter.UseShader("water", distance, ("time", (float)(Time.Now % 10000)), ("depth", depth), ("shown", Visibility),
            ("mirrors", distance is null ? 0 : 1), ("shore", shore ? 1 : 0));
        if (shore) painter.SetValue("open", OpenIn(view));
        painter.Fill(new Rect(view.X, surface - seen, view.Width, seen), new(view.X, seen), new(view.Max.X, 0),
            new(view.X, view.Width, view.Max.Y - surface, view.Height));
    }

    // Returns the first two stretches of open water between the banks: from x to y, and from z to w. There are never more in view.
    static Vector4 OpenIn(in Rect view)
    {
        var (from, to) = Ground.GapAfter(view.X);
        if (to > view.Max.X) return new(from, view.Max.X, 0, 0);
        var next = Ground.GapAfter(to);
        return new(from, to, next.From, Math.Min(next.To, view.Max.X));
    }
}
