namespace Vorlane;

/// One image of a figure that has moved on.
public sealed class MotionGhostObject : Component
{
    Action<MotionGhostObject>? onFadeOuted;

    public Figure Image { get; private set; } = null!;

    protected override void Wake()
    {
        Image = Get<Figure>()!;
        Object.Add<FadeOut>().OnFadeOuted = _ => onFadeOuted?.Invoke(this);
    }

    public void StartFade(float fadeDuration, Action<MotionGhostObject> fadeOuted)
    {
        onFadeOuted = fadeOuted;
        Get<FadeOut>()!.Init(Image, fadeDuration);
    }
}
