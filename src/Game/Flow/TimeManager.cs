namespace Vorlane;

/// <summary>Holds the length of a beat in the loaded level scene, and runs bullet time, which slows the game down for a while.</summary>
public sealed class TimeManager : Component
{
    public const int TARGET_FRAME_RATE = Clock.FramesPerSecond;

    [Authored] readonly float minTimeScale = .05f, defaultBulletTimeDuration = 2;

    readonly EventHelper eventHelper = new();
    float bulletTimeDuration, normalizedTimePassedSinceBullet;

    /// <summary>The instance in the loaded scene, or null.</summary>
    public static TimeManager? instance => App.Current.Find<TimeManager>();

    /// <summary>Seconds per beat. Set from the difficulty before the first beat.</summary>
    public float roundTime = 8;

    public bool isInBulletTime { get; private set; }

    /// <summary>The remaining share of bullet time, from 1 to 0. 0 outside of bullet time.</summary>
    public float bulletTimeRest => isInBulletTime ? 1 - normalizedTimePassedSinceBullet : 0;

    /// <summary>The maximum number of frames shown per second. The simulation always runs at 60.</summary>
    public int FrameRate { get => App.Current.Platform.FrameRate; set => App.Current.Platform.FrameRate = value; }

    protected override void Wake() => eventHelper.addListener(CommonEvent.ID.onBulletTimeBegin, onBulletTimeBegin);

    protected override void OnDestroyed()
    {
        eventHelper.removeAllListener();
        endBulletTime();
    }

    /// <summary>Starts bullet time, or restarts it. The event holds the duration in unscaled seconds; without one the default is used.</summary>
    public bool onBulletTimeBegin(CommonEvent eventObj)
    {
        bulletTimeDuration = eventObj.eventData is int and > 0 and var seconds ? seconds : defaultBulletTimeDuration;
        (isInBulletTime, normalizedTimePassedSinceBullet) = (true, 0);
        Time.Scale = minTimeScale;
        return true;
    }

    // Bullet time doesn't elapse while the game is paused.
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
