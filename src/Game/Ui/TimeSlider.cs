namespace Vorlane;

/// The beat, at the top of the picture: what is left of it runs together in the middle, and there it strikes.
public sealed class TimeSlider : Component
{
    const float FadeTime = .4f;

    [Authored] readonly Slider left = null!, right = null!;

    /// Plays once on every beat.
    [Authored] readonly KeyframePlayer strike = null!;

    /// What is left of bullet time, while there is some.
    [Authored] readonly Slider? bullectTimeSlider;

    Metronome? clock;

    protected override void Start()
    {
        clock = Metronome.instance;
        if (clock is not null) clock.beatEvent += onBeat;
    }

    protected override void OnDestroyed()
    {
        if (clock is not null) clock.beatEvent -= onBeat;
    }

    void onBeat() => strike.Play();

    protected override void Update()
    {
        left.Value = right.Value = clock is { isPaused: false } ? clock.rest : 1;
        if (bullectTimeSlider is null || TimeManager.instance is not { } time) return;
        bullectTimeSlider.Object.Active = time.isInBulletTime;
        bullectTimeSlider.Value = time.bulletTimeRest;
    }

    public void showHideUI(bool isShow)
    {
        var group = Get<CanvasGroup>()!;
        App.Current.Tweens.Kill(group);
        group.FadeTo(isShow ? 1 : 0, FadeTime);
    }
}
