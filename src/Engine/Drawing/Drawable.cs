namespace Vorlane.Engine;

/// Anything that cameras see. What has the higher sorting layer, then the higher order, then the smaller depth covers the rest.
public abstract class Drawable : Component
{
    [Authored] public string SortingLayer = "Game";
    [Authored] public int Order;
    [Authored] public Color Tint = Color.White;

    public abstract void Draw(Batch batch);

    protected override void OnEnabled() => App.Current.Stage.Drawables.Add(this);
    protected override void OnDisabled() => App.Current.Stage.Drawables.Remove(this);
}
