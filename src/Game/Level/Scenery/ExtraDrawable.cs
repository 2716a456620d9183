namespace Vorlane;

/// <summary>Lets a component draw a second time at another place in the sorting order, for example in front of the characters.</summary>
sealed class ExtraDrawable(Action<Batch> draw) : Drawable
{
    public override void Draw(Batch batch) => draw(batch);

    /// <summary>
    /// Calls draw in front of the characters. This needs an object of its own, because levels have a separate camera for everything
    /// that is so near.
    /// </summary>
    public static void BeforeFigures(SceneObject owner, Action<Batch> draw, int order = 0) =>
        new SceneObject("Near", owner) { Layer = App.Current.Layers.GetOrAdd(StringConst.LayerConst.PRE_BG) }
            .Add(new ExtraDrawable(draw) { SortingLayer = SortingLayer.Of("PreBG"), Order = order });
}
