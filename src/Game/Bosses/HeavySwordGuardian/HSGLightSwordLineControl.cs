namespace Vorlane;

/// <summary>The line that shows beforehand where a blade of light will strike.</summary>
public sealed class HSGLightSwordLineControl : Component
{
    [Authored(Main = true)] readonly Line line = null!;
    [Authored] readonly float startWidth, endWidth = 1;

    /// <summary>Shows the line, which widens for this many seconds and then vanishes.</summary>
    public void play(float seconds)
    {
        line.Object.Active = true;
        line.Alpha = 0;
        line.FadeTo(1, seconds / 4);
        App.Current.Tweens.Number(line, startWidth, endWidth, seconds, setWidth).Ease(Ease.Linear).OnComplete(() => line.Object.Active = false);
    }

    // The shader paints a stroke with a margin of bare paper, so the line has to be wider than its stroke.
    void setWidth(float width)
    {
        line.Width = width * 1.25f;
        line.Values.Set("wide", width);
    }
}
