namespace Vorlane;

/// <summary>The beat of a level. Raises beatEvent whenever its period has passed. The level's script starts and stops it.</summary>
[ExecutionOrder(Update = -900)]
public sealed class Metronome : Component
{
    [Authored] SceneObject? beatVFX; // restarted on every beat
    [Authored] SceneObject? vfxStrip; // visible while the beat runs

    float roundTime, beatTimeCount;

    public static Metronome? instance => App.Current.Find<Metronome>();

    /// <summary>Raised on every beat.</summary>
    public event Action? beatEvent;
    public bool isPaused { get; private set; } = true;

    /// <summary>Fraction of the period that is left until the next beat, from 1 to 0.</summary>
    public float rest => 1 - beatTimeCount / roundTime;
    /// <summary>Seconds until the next beat.</summary>
    public float secondsLeft => roundTime - beatTimeCount;

    public void init(float roundTime)
    {
        setRoundTime(roundTime);
        reset();
    }

    /// <summary>Sets the period of the beat in seconds.</summary>
    public void setRoundTime(float roundTime) => this.roundTime = roundTime;
    public float getRoundTime() => roundTime;

    /// <summary>Stops the beat. When it is resumed, the next beat comes after a full period.</summary>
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
        // Tells the music when the next beat will be heard, which is one frame after it happens.
        if (Time.Delta > 0) App.Current.Sound.ReportBeat((roundTime - beatTimeCount + Time.Delta) / Time.Scale, roundTime);
    }

    void beat()
    {
        beatTimeCount = 0;
        beatEvent?.Invoke();
        beatVFX?.Restart();
        SoundController.Instance.PlaySoundClickedEvent(SoundController.UIClickedEvents.Play_UI_Timetick);
    }
}
