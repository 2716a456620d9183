namespace Vorlane.Engine;

/// <summary>Converts real time into a number of frames, 60 per second, at any refresh rate of the display.</summary>
public sealed class FixedTimestep
{
    // After a hitch at most this many frames are caught up. The rest of the time is dropped.
    const int MaxFramesAtOnce = 5;

    double accumulated;
    bool wasPaused;

    /// <summary>
    /// Returns how many frames to run now: none while paused, at most 5 after a hitch. seconds: real time since the last call.
    /// isPaused: true while the game is paused. When it changes, <see cref="App.PauseChanged"/> is raised.
    /// </summary>
    public int Advance(double seconds, bool isPaused)
    {
        if (isPaused != wasPaused) App.Current.SetPaused(wasPaused = isPaused);
        accumulated = isPaused ? 0 : Math.Min(accumulated + seconds * Clock.FramesPerSecond, MaxFramesAtOnce);
        int due = (int)accumulated;
        accumulated -= due;
        return due;
    }
}
