namespace Vorlane;

/// <summary>Holds the length of a beat in the loaded level scene, and runs bullet time, which slows the game down for a while.</summary>
public sealed class TimeManager : Component
{
    /// <summary>Number of simulation steps per second.</summary>
    public const int TARGET_FRAME_RATE = Clock.FramesPerSecond;

    [Authored] readonly float minTimeScale = .05f, defaultBulletTimeDuration = 2;

    readonly EventHelper eventHelper = new();
    float bulletTimeDuration, normalizedTimePassedSinceBullet;

    /// <summary>The instance in the loaded scene, or null.</summary>
    public static TimeManager? instance => App.Current.Find<TimeManager>();

    /// <summary>
    /// Length of a beat in seconds: the interval at which enemies act. Don't set it: GamePlay.SetReboundTime changes this value
    /// and the running beat.
    /// </summary>
    public float roundTime = 8;

    /// <summary>True while bullet time slows the game down.</summary>
    public bool isInBulletTime { get; private set; }

    /// <summary>Fraction of bullet time that is left, from 1 to 0. 0 outside of bullet time.</summary>
    public float bulletTimeRemaining => isInBulletTime ? 1 - normalizedTimePassedSinceBullet : 0;

    /// <summary>The maximum number of frames shown per second, or 0 for no limit. The simulation always advances by 60 steps per second.</summary>
    public int FrameRate { get => App.Current.Platform.FrameRate; set => App.Current.Platform.FrameRate = value; }

    /// <summary>Subscribes to the event that starts bullet time.</summary>
    protected override void Wake() => eventHelper.addListener(CommonEvent.ID.onBulletTimeBegin, onBulletTimeBegin);

    /// <summary>Stops listening to the event that starts bullet time, and ends bullet time if it is running.</summary>
    protected override void OnDestroyed()
    {
        eventHelper.removeAllListener();
        endBulletTime();
    }

    /// <summary>
    /// Starts bullet time, or restarts it. The event's data is the duration in unscaled seconds, as an int; without it, the
    /// default is used. Always returns true.
    /// </summary>
    public bool onBulletTimeBegin(CommonEvent eventObj)
    {
        bulletTimeDuration = eventObj.eventData is int and > 0 and var seconds ? seconds : defaultBulletTimeDuration;
        (isInBulletTime, normalizedTimePassedSinceBullet) = (true, 0);
        Time.Scale = minTimeScale;
        return true;
    }

    /// <summary>Ends bullet time when its seconds are over. They don't elapse while the game is paused.</summary>
    protected override void Update()
    {
        if (!isInBulletTime || Time.Scale == 0) return;
        normalizedTimePassedSinceBullet += Time.UnscaledDelta / bulletTimeDuration;
        if (normalizedTimePassedSinceBullet >= 1) endBulletTime();
    }

    void endBulletTime()
    {
        if (!isInBulletTime) return;
        isInBulletTime = false;
        Time.Scale = 1;
    }
}
