namespace Vorlane;

/// Blinks where something will fly into the picture, and points the way it will go.
public sealed class UI_DanmakuWarning : Component
{
    [Authored(Main = true)] readonly Image _Image = null!;

    Tween? alphaTween;

    public void SetupPosAndRot(Vector2 pos, float rot)
    {
        (Object.Position2D, Object.Rotation) = (pos, rot);
        if (alphaTween is null) alphaTween = _Image.FadeTo(0, .3f).Loop(backAndForth: true).Keep();
        else alphaTween.Restart();
    }
}
