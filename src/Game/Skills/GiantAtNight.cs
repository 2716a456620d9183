namespace Vorlane;

/// Some giants have their place behind the ground, where an ultimate's night would hide them, and some before all swords, where they would hide
/// the great one. This draws a giant between both, as far as no ground covers him.
sealed class GiantAtNight(Figure giant) : Drawable
{
    /// Before the night and the paper that a great sword lays bare in it, behind that sword.
    const int BeforeNight = 890;

    readonly Figure giant = giant;

    static bool IsBehindGround(Figure figure) => figure.SortingLayer == SortingLayer.Of("BG");

    /// Each of them once: the night hangs there for as long as the scene, and is only switched off by day.
    public static void Show(SceneObject night, IReadOnlyList<BaseActor> enemies)
    {
        var shown = night.GetAllInChildren<GiantAtNight>(withInactive: true);
        foreach (var enemy in enemies)
            foreach (var figure in enemy.Object.GetAllInChildren<Figure>())
                if ((IsBehindGround(figure) || figure.Order < 0) && !shown.Exists(known => known.giant == figure))
                    new SceneObject("Giant", night).Add(
                        new GiantAtNight(figure) { SortingLayer = SortingLayer.Of("Default"), Order = BeforeNight + figure.Order });
    }

    /// Nobody sees him in his own place.
    protected override void OnEnabled()
    {
        base.OnEnabled();
        giant.Hidden = true;
    }

    protected override void OnDisabled() => giant.Hidden = false;

    public override void Draw(Batch batch)
    {
        if (!giant.IsRunning) return;
        float ground = giant.Order < 0 && IsBehindGround(giant) && Ground.HighestAt(giant.Object.Position2D.X) is { } height ? height : batch.View.Y;
        batch.Confine(batch.Opacity, Area.Between(new(batch.View.X, ground), batch.View.High));
        giant.Draw(batch);
        batch.Confine(batch.Opacity, null);
    }
}
