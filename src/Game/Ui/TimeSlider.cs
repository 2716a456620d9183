namespace Vorlane;

/// <summary>Shows the time until the next beat, when all enemies act, at the top of the screen: two bars that shrink towards the middle.</summary>
public sealed class TimeSlider : Component
{
    const float FadeTime = .4f;

    [Authored] readonly Slider left = null!, right = null!;

    /// <summary>Played once on every beat.</summary>
    [Authored] readonly KeyframePlayer strike = null!;

    /// <summary>The rest of bullet time. Hidden at other times.</summary>
    [Authored] readonly Slider? bullectTimeSlider;

    Metronome? clock;

    /// <summary>Subscribes to the beat, the moment at which all enemies act.</summary>
    protected override void Start()
    {
        clock = Metronome.instance;
        if (clock is not null) clock.beatEvent += onBeat;
    }

    /// <summary>Unsubscribes from the beat, the moment at which all enemies act.</summary>
    protected override void OnDestroyed()
    {
        if (clock is not null) clock.beatEvent -= onBeat;
    }

    void onBeat() => strike.Play();

    /// <summary>
    /// Updates the bars for the time until enemies act again. While that time is paused, the bars are full. Also shows the
    /// remaining bullet time while there is any.
    /// </summary>
    protected override void Update()
    {
        left.Value = right.Value = clock is { isPaused: false } ? clock.rest : 1;
        if (bullectTimeSlider is null || TimeManager.instance is not { } time) return;
        bullectTimeSlider.Object.Active = time.isInBulletTime;
        bullectTimeSlider.Value = time.bulletTimeRemaining;
    }

    /// <summary>Fades the bars in or out.</summary>
    public void showHideUI(bool isShow)
    {
        var group = Get<CanvasGroup>()!;
        App.Current.Tweens.Kill(group);
        group.FadeTo(isShow ? 1 : 0, FadeTime);
    }
}
