namespace Vorlane;

/// <summary>One afterimage of a figure, created and reused by <see cref="MotionGhost"/>.</summary>
public sealed class MotionGhostObject : Component
{
    Action<MotionGhostObject>? onFadeOuted;

    /// <summary>The figure that shows the afterimage.</summary>
    public Figure Image { get; private set; } = null!;

    /// <summary>Adds the component that fades the afterimage out.</summary>
    protected override void Wake()
    {
        Image = Get<Figure>()!;
        Object.Add<FadeOut>().OnFadeOuted = _ => onFadeOuted?.Invoke(this);
    }

    /// <summary>Fades the afterimage out within this many seconds, then calls fadeOuted.</summary>
    public void StartFade(float fadeDuration, Action<MotionGhostObject> fadeOuted)
    {
        onFadeOuted = fadeOuted;
        Get<FadeOut>()!.Init(Image, fadeDuration);
    }
}
