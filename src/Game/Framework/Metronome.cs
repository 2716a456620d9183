namespace Vorlane;

/// <summary>
/// Beats time in a level: raises beatEvent at regular intervals, and enemies and mechanisms act on each beat. The level's script
/// starts and stops it.
/// </summary>
[ExecutionOrder(Update = -900)]
public sealed class Metronome : Component
{
    [Authored] SceneObject? beatVFX; // restarted on every beat
    [Authored] SceneObject? vfxStrip; // visible while the beat runs

    float roundTime, beatTimeCount;

    /// <summary>The metronome of the loaded scene, or null if the scene has none.</summary>
    public static Metronome? instance => App.Current.Find<Metronome>();

    /// <summary>Raised on every beat, the moment at which enemies and mechanisms act.</summary>
    public event Action? beatEvent;

    /// <summary>True while there are no beats. A new metronome is paused until resume is called.</summary>
    public bool isPaused { get; private set; } = true;

    /// <summary>
    /// The part of the interval that is left until the next beat: 1 just after a beat, falling to 0. Stays 1 while the metronome
    /// is paused.
    /// </summary>
    public float rest => 1 - beatTimeCount / roundTime;

    /// <summary>Seconds until the next beat. While the metronome is paused, the length of a full interval.</summary>
    public float secondsLeft => roundTime - beatTimeCount;

    /// <summary>Sets the seconds between two beats (roundTime) and pauses the metronome. Call resume to start it.</summary>
    public void init(float roundTime)
    {
        setRoundTime(roundTime);
        reset();
    }

    /// <summary>Sets the seconds between two beats. Takes effect at once: the next beat comes sooner or later than planned.</summary>
    public void setRoundTime(float roundTime) => this.roundTime = roundTime;

    /// <summary>Returns the seconds between two beats.</summary>
    public float getRoundTime() => roundTime;

    /// <summary>Does the same as pause: stops the beats until resume is called. The next beat then comes after a full interval.</summary>
    public void reset()
    {
        (beatTimeCount, isPaused) = (0, true);
        if (vfxStrip is not null) vfxStrip.Active = false;
    }

    /// <summary>Stops the beats. After resume, the next beat comes after a full interval, however much of the interval had already passed.</summary>
    public void pause()
    {
        if (!isPaused) reset();
    }

    /// <summary>Starts the beats. The first one comes after a full interval. Does nothing if the metronome isn't paused.</summary>
    public void resume()
    {
        if (!isPaused) return;
        isPaused = false;
        if (vfxStrip is not null) vfxStrip.Active = true;
    }

    /// <summary>
    /// Counts the time and raises beatEvent when the interval has passed. Also tells the music when the next beat comes, so that
    /// the music can follow the beats.
    /// </summary>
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
