namespace Vorlane.Engine;

/// How many logic frames are due: sixty a second, whatever the display does, and none while nobody looks.
public sealed class Pace
{
    /// How many frames are made up for after a hitch; time beyond that is dropped.
    const int MostFramesAtOnce = 5;

    double owed;
    bool rested;

    /// The app is told when its rest begins and ends.
    public int Due(double seconds, bool rests)
    {
        if (rests != rested) App.Current.Pause(rested = rests);
        owed = rests ? 0 : Math.Min(owed + seconds * Clock.FramesPerSecond, MostFramesAtOnce);
        int due = (int)owed;
        owed -= due;
        return due;
    }
}
