namespace Vorlane;

/// <summary>Lets a component draw a second time at another place in the sorting order, for example in front of the characters.</summary>
sealed class ExtraDrawable(Action<Batch> draw) : Drawable
{
    /// <summary>Calls the delegate that this object was created with.</summary>
    public override void Draw(Batch batch) => draw(batch);

    /// <summary>
    /// Adds a drawable that calls draw in front of the characters. Among several, the one with the highest order is in front. It
    /// gets an object of its own below owner, because a separate camera draws what is so near.
    /// </summary>
    public static void BeforeFigures(SceneObject owner, Action<Batch> draw, int order = 0) =>
        new SceneObject("Near", owner) { Layer = App.Current.Layers.GetOrAdd(StringConst.LayerConst.PRE_BG) }
            .Add(new ExtraDrawable(draw) { SortingLayer = SortingLayer.Of("PreBG"), Order = order });
}
