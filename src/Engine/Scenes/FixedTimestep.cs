namespace Vorlane.Engine;

/// How many logic frames are due: sixty a second, whatever the display does, and none while nobody looks.
public sealed class FixedTimestep
{
    /// How many frames are made up for after a hitch; time beyond that is dropped.
    const int MaxFramesAtOnce = 5;

    double accumulated;
    bool wasPaused;

    /// The app is told when its rest begins and ends.
    public int Advance(double seconds, bool isPaused)
    {
        if (isPaused != wasPaused) App.Current.SetPaused(wasPaused = isPaused);
        accumulated = isPaused ? 0 : Math.Min(accumulated + seconds * Clock.FramesPerSecond, MaxFramesAtOnce);
        int due = (int)accumulated;
        accumulated -= due;
        return due;
    }
}
