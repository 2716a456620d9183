namespace Vorlane;

/// The line that warns of a blade of light.
public sealed class HSGLightSwordLineControl : Component
{
    [Authored(Main = true)] readonly Line line = null!;
    [Authored] readonly float startWidth, endWidth = 1;

    public void play(float second)
    {
        line.Object.Active = true;
        line.Alpha = 0;
        line.FadeTo(1, second / 4);
        App.Current.Tweens.Number(line, startWidth, endWidth, second, setWidth).Ease(Ease.Linear).OnComplete(() => line.Object.Active = false);
    }

    /// Its shader paints the stroke, and a hem of bare paper beside it.
    void setWidth(float width)
    {
        line.Width = width * 1.25f;
        line.Values.Set("wide", width);
    }
}
