namespace Vorlane;

/// <summary>
/// Draws a giant between the night of an ultimate skill and the giant sword. Some giants lie behind the ground,
/// where the night would hide them, others in front of all swords, where they would hide the giant sword.
/// </summary>
sealed class GiantAtNight(Figure giant) : Drawable
{
    /// <summary>Sorting order in front of the night, and of the paper that the giant sword uncovers there, but behind that sword.</summary>
    const int BeforeNight = 890;

    readonly Figure giant = giant;

    static bool IsBehindGround(Figure figure) => figure.SortingLayer == SortingLayer.Of("BG");

    /// <summary>
    /// Creates a stand-in for each giant that has none yet. The stand-ins are children of the night, which
    /// exists as long as the scene: they are switched on and off with it.
    /// </summary>
    public static void Show(SceneObject night, IReadOnlyList<BaseActor> enemies)
    {
        var shown = night.GetAllInChildren<GiantAtNight>(withInactive: true);
        foreach (var enemy in enemies)
            foreach (var figure in enemy.Object.GetAllInChildren<Figure>())
                if ((IsBehindGround(figure) || figure.Order < 0) && !shown.Exists(known => known.giant == figure))
                    new SceneObject("Giant", night).Add(
                        new GiantAtNight(figure) { SortingLayer = SortingLayer.Of("Default"), Order = BeforeNight + figure.Order });
    }

    // The stand-in replaces the giant in his normal layer.
    protected override void OnEnabled()
    {
        base.OnEnabled();
        giant.IsHidden = true;
    }

    protected override void OnDisabled() => giant.IsHidden = false;

    public override void Draw(Batch batch)
    {
        if (!giant.IsRunning) return;
        // Ground still covers a giant who stands behind it.
        float ground = giant.Order < 0 && IsBehindGround(giant) && Ground.HighestAt(giant.Object.Position2D.X) is { } height ? height : batch.View.Y;
        batch.SetClip(batch.Opacity, Rect.FromCorners(new(batch.View.X, ground), batch.View.Max));
        giant.Draw(batch);
        batch.SetClip(batch.Opacity, null);
    }
}
