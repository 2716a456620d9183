namespace Vorlane;

/// The beat of a level: raises its event each time its period has passed. The level's script lets it run.
[FrameOrder(Update = -900)]
public sealed class Metronome : Component
{
    [Authored] SceneObject? _beatVFX;    // restarted on every beat
    [Authored] SceneObject? _vfxStrip;   // shown while the clock runs

    float _roundTime, _beatTimeCount;

    public static Metronome? instance => App.Current.Find<Metronome>();

    public event Action? beatEvent;
    public bool isPaused { get; private set; } = true;

    /// The part of the period that is still to run.
    public float rest => 1 - _beatTimeCount / _roundTime;
    public float secondsLeft => _roundTime - _beatTimeCount;

    public void init(float roundTime)
    {
        setRoundTime(roundTime);
        reset();
    }

    public void setRoundTime(float roundTime) => _roundTime = roundTime;
    public float getRoundTime() => _roundTime;

    /// What was counted is thrown away: after a pause the next beat is a full period away.
    public void reset()
    {
        (_beatTimeCount, isPaused) = (0, true);
        if (_vfxStrip is not null) _vfxStrip.Active = false;
    }

    public void pause()
    {
        if (!isPaused) reset();
    }

    public void resume()
    {
        if (!isPaused) return;
        isPaused = false;
        if (_vfxStrip is not null) _vfxStrip.Active = true;
    }

    protected override void Update()
    {
        if (isPaused) return;
        _beatTimeCount += Time.Delta;
        if (_beatTimeCount > _roundTime) beat();
        // heard with the frame after
        if (Time.Delta > 0) App.Current.Sound.KeepTime((_roundTime - _beatTimeCount + Time.Delta) / Time.Scale, _roundTime);
    }

    void beat()
    {
        _beatTimeCount = 0;
        beatEvent?.Invoke();
        _beatVFX?.Restart();
        SoundController.Instance.PlaySoundClickedEvent(SoundController.UIClickedEvents.Play_UI_Timetick);
    }
}
