namespace Vorlane;

/// Lets a component draw in a second place of the order: what it has before the figures, besides what lies behind them.
sealed class SecondCoat(Action<Batch> draw) : Drawable
{
    public override void Draw(Batch batch) => draw(batch);

    /// On an object of its own, as a level has a camera for all that is so near.
    public static void BeforeFigures(SceneObject owner, Action<Batch> draw, int order = 0) =>
        new SceneObject("Near", owner) { Layer = App.Current.Layers.GetOrAdd(StringConst.LayerConst.PRE_BG) }
            .Add(new SecondCoat(draw) { SortingLayer = SortingLayer.Of("PreBG"), Order = order });
}
