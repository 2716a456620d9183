namespace Vorlane.Engine;

/// <summary>
/// Moves an object during one state of its animator so that the motion ends at a target, as a leap does on its stone, however far
/// away that is. from and to: fractions of the motion between which the object moves.
/// </summary>
sealed class TargetMatch(SceneObject matched, string? state, Vector2 position, float from, float to)
{
    Vector2? start;

    /// <summary>
    /// Moves the object to where it belongs at this progress of the motion, from 0 to 1. Returns false after arrival, or if
    /// another state plays. now: name of the state that plays.
    /// </summary>
    public bool Update(string? now, float part)
    {
        if (now != state) return false;
        if (part < from) return true;
        start ??= matched.Position2D;
        matched.Position2D = Vector2.Lerp(start.Value, position, to > from ? Math.Min((part - from) / (to - from), 1) : 1);
        return part < to;
    }
}
