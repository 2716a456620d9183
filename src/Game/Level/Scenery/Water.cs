namespace Vorlane;

/// Still water seen from the side, as wide as the view. Its object's place is its surface.
public sealed class Water : Drawable
{
    Easel? easel;

    public Water() => (SortingLayer, Order) = (SortingLayer.BG, 15);

    public override void Draw(Batch batch)
    {
        var view = batch.View;
        float surface = Object.Place.Y, depth = surface - view.Y;
        if (depth <= 0) return;
        easel ??= new(App.Current.Find<Backdrop>()?.mood ?? new(), 5);
        easel.Take("water", ("time", (float)(Time.Now % 10000)), ("depth", depth));
        easel.Fill(new Area(view.X, view.Y, view.Width, depth), new(view.X, depth), new(view.High.X, 0));
    }
}
