namespace Vorlane;

/// <summary>
/// The beat of a level, on which enemies and mechanisms act: raises beatEvent at regular intervals. The level's script starts and
/// stops it.
/// </summary>
[ExecutionOrder(Update = -900)]
public sealed class Metronome : Component
{
    [Authored] SceneObject? beatVFX; // restarted on every beat
    [Authored] SceneObject? vfxStrip; // visible while the beat runs

    float roundTime, beatTimeCount;

    /// <summary>The metronome of the loaded scene, or null if there is none.</summary>
    public static Metronome? instance => App.Current.Find<Metronome>();

    /// <summary>Raised on every beat.</summary>
    public event Action? beatEvent;

    /// <summary>True while there are no beats. True at first: resume starts the beat.</summary>
    public bool isPaused { get; private set; } = true;

    /// <summary>Remaining part of the time until the next beat: 1 just after a beat, 0 at the next one.</summary>
    public float rest => 1 - beatTimeCount / roundTime;

    /// <summary>Seconds until the next beat.</summary>
    public float secondsLeft => roundTime - beatTimeCount;

    /// <summary>Sets the seconds between two beats and stops the beat. Call resume to start it.</summary>
    public void init(float roundTime)
    {
        setRoundTime(roundTime);
        reset();
    }

    /// <summary>Sets the seconds between two beats. The time since the last beat stays as it is.</summary>
    public void setRoundTime(float roundTime) => this.roundTime = roundTime;

    /// <summary>Returns the seconds between two beats.</summary>
    public float getRoundTime() => roundTime;

    /// <summary>Stops the beat. After resume, the next beat comes after a full interval.</summary>
    public void reset()
    {
        (beatTimeCount, isPaused) = (0, true);
        if (vfxStrip is not null) vfxStrip.Active = false;
    }

    /// <summary>Stops the beat. After resume, the next beat comes after a full interval, however much of it had passed.</summary>
    public void pause()
    {
        if (!isPaused) reset();
    }

    /// <summary>Starts the beat. The first beat comes after a full interval.</summary>
    public void resume()
    {
        if (!isPaused) return;
        isPaused = false;
        if (vfxStrip is not null) vfxStrip.Active = true;
    }

    /// <summary>Counts the time and raises beatEvent when the interval has passed. Tells the music when the next beat is heard.</summary>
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
