namespace Vorlane;

/// Lets a component draw in a second place of the order: what it has before the figures, besides what lies behind them.
sealed class SecondCoat(Action<Batch> draw) : Drawable
{
    public override void Draw(Batch batch) => draw(batch);
}
