namespace Vorlane;

/// The length of a beat in the loaded level scene.
public sealed class TimeManager : Component
{
    public static TimeManager? instance => App.Current.Find<TimeManager>();

    /// In seconds. The difficulty sets it before the first beat.
    public float roundTime = 8;
}
