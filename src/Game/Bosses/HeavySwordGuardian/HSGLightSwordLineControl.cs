namespace Vorlane;

/// The line that warns of a blade of light.
public sealed class HSGLightSwordLineControl : Component
{
    [Authored(Main = true)] readonly Line _line = null!;
    [Authored] readonly float _startWidth, _endWidth = 1;

    public void play(float second)
    {
        _line.Object.Active = true;
        _line.Alpha = 0;
        _line.FadeTo(1, second / 4);
        App.Current.Tweens.Number(_line, _startWidth, _endWidth, second, setWidth).Ease(Ease.Linear).OnComplete(() => _line.Object.Active = false);
    }

    /// Its shader paints the stroke, and a hem of bare paper beside it.
    void setWidth(float width)
    {
        _line.Width = width * 1.25f;
        _line.Values.Set("wide", width);
    }
}
