namespace Vorlane;

/// A giant has his place behind the ground, where an ultimate's night would hide him. This draws him before it, as far as no ground covers him.
sealed class GiantAtNight(Figure giant) : Drawable
{
    /// Before the night and the paper that a great sword lays bare in it, behind that sword.
    const int BeforeNight = 890;

    readonly Figure giant = giant;

    /// Each of them once: the night hangs there for as long as the scene, and is only switched off by day.
    public static void Show(SceneObject night, IReadOnlyList<BaseActor> enemies)
    {
        var (behind, before) = (SortingLayer.Of("BG"), SortingLayer.Of("Default"));
        var shown = night.GetAllBelow<GiantAtNight>(withInactive: true);
        foreach (var enemy in enemies)
            foreach (var figure in enemy.Object.GetAllBelow<Figure>())
                if (figure.SortingLayer == behind && !shown.Exists(known => known.giant == figure))
                    new SceneObject("Giant", night).Add(new GiantAtNight(figure) { SortingLayer = before, Order = BeforeNight + figure.Order });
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
        float ground = giant.Order < 0 && Ground.HighestAt(giant.Object.Place.X) is { } height ? height : batch.View.Y;
        batch.Confine(batch.Opacity, Area.Between(new(batch.View.X, ground), batch.View.High));
        giant.Draw(batch);
        batch.Confine(batch.Opacity, null);
    }
}
