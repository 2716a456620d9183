namespace Vorlane;

/// The length of a beat in the loaded level scene, and bullet time: play passes slowly for a while, under the player's own hand.
public sealed class TimeManager : Component
{
    public const int TARGET_FRAME_RATE = Clock.FramesPerSecond;

    [Authored] readonly float minTimeScale = .05f, defaultBulletTimeDuration = 2;

    readonly EventHelper eventHelper = new();
    float bulletTimeDuration, normalizedTimePassedSinceBullet;

    public static TimeManager? instance => App.Current.Find<TimeManager>();

    /// In seconds. The difficulty sets it before the first beat.
    public float roundTime = 8;

    public bool isInBulletTime { get; private set; }

    /// The part of it that is still to come.
    public float bulletTimeRest => isInBulletTime ? 1 - normalizedTimePassedSinceBullet : 0;

    /// The most pictures shown in a second; play always has its sixty frames.
    public int FrameRate { get => App.Current.Platform.FrameRate; set => App.Current.Platform.FrameRate = value; }

    protected override void Wake() => eventHelper.addListener(CommonEvent.ID.onBulletTimeBegin, onBulletTimeBegin);

    protected override void OnDestroyed()
    {
        eventHelper.removeAllListener();
        end();
    }

    /// For as many real seconds as the event says. Begun again it lasts from then on.
    public bool onBulletTimeBegin(CommonEvent eventObj)
    {
        bulletTimeDuration = eventObj.eventData is int and > 0 and var seconds ? seconds : defaultBulletTimeDuration;
        (isInBulletTime, normalizedTimePassedSinceBullet) = (true, 0);
        Time.Scale = minTimeScale;
        return true;
    }

    /// It rests while the game is stopped.
    protected override void Update()
    {
        if (!isInBulletTime || Time.Scale == 0) return;
        normalizedTimePassedSinceBullet += Time.UnscaledDelta / bulletTimeDuration;
        if (normalizedTimePassedSinceBullet >= 1) end();
    }

    void end()
    {
        if (!isInBulletTime) return;
        isInBulletTime = false;
        Time.Scale = 1;
    }
}
