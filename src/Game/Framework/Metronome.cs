namespace Vorlane;

/// The beat of a level: raises its event each time its period has passed. The level's script lets it run.
[ExecutionOrder(Update = -900)]
public sealed class Metronome : Component
{
    [Authored] SceneObject? beatVFX;    // restarted on every beat
    [Authored] SceneObject? vfxStrip;   // shown while the clock runs

    float roundTime, beatTimeCount;

    public static Metronome? instance => App.Current.Find<Metronome>();

    public event Action? beatEvent;
    public bool isPaused { get; private set; } = true;

    /// The part of the period that is still to run.
    public float rest => 1 - beatTimeCount / roundTime;
    public float secondsLeft => roundTime - beatTimeCount;

    public void init(float roundTime)
    {
        setRoundTime(roundTime);
        reset();
    }

    public void setRoundTime(float roundTime) => this.roundTime = roundTime;
    public float getRoundTime() => roundTime;

    /// What was counted is thrown away: after a pause the next beat is a full period away.
    public void reset()
    {
        (beatTimeCount, isPaused) = (0, true);
        if (vfxStrip is not null) vfxStrip.Active = false;
    }

    public void pause()
    {
        if (!isPaused) reset();
    }

    public void resume()
    {
        if (!isPaused) return;
        isPaused = false;
        if (vfxStrip is not null) vfxStrip.Active = true;
    }

    protected override void Update()
    {
        if (isPaused) return;
        beatTimeCount += Time.Delta;
        if (beatTimeCount > roundTime) beat();
        // heard with the frame after
        if (Time.Delta > 0) App.Current.Sound.KeepTime((roundTime - beatTimeCount + Time.Delta) / Time.Scale, roundTime);
    }

    void beat()
    {
        beatTimeCount = 0;
        beatEvent?.Invoke();
        beatVFX?.Restart();
        SoundController.Instance.PlaySoundClickedEvent(SoundController.UIClickedEvents.Play_UI_Timetick);
    }
}
