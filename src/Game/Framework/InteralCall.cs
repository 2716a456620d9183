namespace Vorlane;

/// What can be felt of the game. No machine here has a motor for it, so it only stands in the journal.
public sealed class InteralCall
{
    public enum ImpactFeedback { Light, Medium, Heavy }

    public static InteralCall Instance => App.Current.Shared<InteralCall>();

    public bool HasVibrate() => false;

    public void Vibrate(ImpactFeedback strength)
    {
        var (duration, amplitude) = strength switch
        {
            ImpactFeedback.Light => (45, 25),
            ImpactFeedback.Medium => (58, 90),
            _ => (100, 130),
        };
        Vibrate(duration, amplitude);
    }

    /// In thousandths of a second; the strongest amplitude is 255.
    public void Vibrate(long duration, int amplitude) => App.Current.Journal.Info($"vibrate {duration} ms, amplitude {amplitude}");
}
