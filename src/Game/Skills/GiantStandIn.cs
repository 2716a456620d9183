namespace Vorlane;

/// <summary>
/// Draws a giant enemy once more, in front of the darkness with which an ultimate skill covers the background. Giants stand in
/// the background, and would be hidden otherwise.
/// </summary>
sealed class GiantStandIn(Figure giant) : Drawable
{
    /// <summary>Sorting order in front of the night, and of the paper that the giant sword uncovers there, but behind that sword.</summary>
    const int BeforeNight = 890;

    readonly Figure giant = giant;

    static bool IsBehindGround(Figure figure) => figure.SortingLayer == SortingLayer.Of("BG");

    /// <summary>
    /// Creates a stand-in for each giant among the enemies that has none yet. The stand-ins become children of the object that
    /// covers the background, and are shown and hidden with it.
    /// </summary>
    public static void Show(SceneObject backdrop, IReadOnlyList<BaseActor> enemies)
    {
        var shown = backdrop.GetAllInChildren<GiantStandIn>(withInactive: true);
        foreach (var enemy in enemies)
            foreach (var figure in enemy.Object.GetAllInChildren<Figure>())
                if ((IsBehindGround(figure) || figure.Order < 0) && !shown.Exists(known => known.giant == figure))
                    new SceneObject("Giant", backdrop).Add(
                        new GiantStandIn(figure) { SortingLayer = SortingLayer.Of("Default"), Order = BeforeNight + figure.Order });
    }

    /// <summary>Hides the giant in his normal layer, since this stand-in replaces him.</summary>
    protected override void OnEnabled()
    {
        base.OnEnabled();
        giant.IsHidden = true;
    }

    /// <summary>Shows the giant in his normal layer again.</summary>
    protected override void OnDisabled() => giant.IsHidden = false;

    /// <summary>Draws the giant, cut off where ground covers him.</summary>
    public override void Draw(Batch batch)
    {
        if (!giant.IsRunning) return;
        // Ground still covers a giant who stands behind it.
        float ground = giant.Order < 0 && IsBehindGround(giant) && Ground.HighestAt(giant.Object.Position2D.X) is { } height ? height : batch.View.Y;
        batch.SetOpacityAndClip(batch.Opacity, Rect.FromCorners(new(batch.View.X, ground), batch.View.Max));
        giant.Draw(batch);
        batch.SetOpacityAndClip(batch.Opacity, null);
    }
}
