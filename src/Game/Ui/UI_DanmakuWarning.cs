namespace Vorlane;

/// <summary>Blinks at the edge of the screen where a shot of a bullet pattern will enter, and points in the direction of its flight.</summary>
public sealed class UI_DanmakuWarning : Component
{
    [Authored(Main = true)] readonly Image _Image = null!;

    Tween? alphaTween;

    /// <summary>
    /// Moves the mark and starts to blink. pos: the mark's position, in the world coordinates of the interface's camera. rot:
    /// direction of the shot's flight in degrees, where 0 is up and 90 is left.
    /// </summary>
    public void SetupPosAndRot(Vector2 pos, float rot)
    {
        (Object.Position2D, Object.Rotation) = (pos, rot);
        if (alphaTween is null) alphaTween = _Image.FadeTo(0, .3f).Loop(backAndForth: true).Keep();
        else alphaTween.Restart();
    }
}
