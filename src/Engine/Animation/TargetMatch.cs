namespace Vorlane.Engine;

/// Leads an object while it moves, so that the motion ends where it should: a leap on its stone, however far that is.
sealed class TargetMatch(SceneObject led, string? state, Vector2 place, float from, float to)
{
    Vector2? start;

    /// False once it has arrived, or when something else than that motion plays.
    public bool Lead(string? now, float part)
    {
        if (now != state) return false;
        if (part < from) return true;
        start ??= led.Position2D;
        led.Position2D = Vector2.Lerp(start.Value, place, to > from ? Math.Min((part - from) / (to - from), 1) : 1);
        return part < to;
    }
}
