namespace Vorlane;

/// <summary>
/// A drawable that only calls a delegate. With it, a component can draw at a second place of the sorting order, for example in
/// front of the characters.
/// </summary>
sealed class ExtraDrawable(Action<Batch> draw) : Drawable
{
    /// <summary>Calls the delegate that was passed to the constructor.</summary>
    public override void Draw(Batch batch) => draw(batch);

    /// <summary>
    /// Creates a child object of owner that calls draw in each frame, in front of the characters. order: among several such
    /// objects, the one with the highest order is in front.
    /// </summary>
    public static void BeforeFigures(SceneObject owner, Action<Batch> draw, int order = 0) =>
        new SceneObject("Near", owner) { Layer = App.Current.Layers.GetOrAdd(StringConst.LayerConst.PRE_BG) }
            .Add(new ExtraDrawable(draw) { SortingLayer = SortingLayer.Of("PreBG"), Order = order });
}
