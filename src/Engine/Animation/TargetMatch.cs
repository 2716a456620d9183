namespace Vorlane.Engine;

/// <summary>
/// Moves an object to a position in the world while its animator plays one state, for example so that a leap ends on a stone.
/// state: name of that state. begin and end: when the object starts and arrives, as fractions of the motion's length.
/// </summary>
sealed class TargetMatch(SceneObject matched, string? state, Vector2 position, float begin, float end)
{
    Vector2? start;

    /// <summary>
    /// Called in each frame to move the object a step further. Returns false once it has arrived, or if the animator plays
    /// another state. <paramref name="currentState"/>: name of the state that plays. <paramref name="progress"/>: how far its
    /// motion has played, from 0 to 1.
    /// </summary>
    public bool Update(string? currentState, float progress)
    {
        if (currentState != state) return false;
        if (progress < begin) return true;
        start ??= matched.Position2D;
        matched.Position2D = Vector2.Lerp(start.Value, position, end > begin ? Math.Min((progress - begin) / (end - begin), 1) : 1);
        return progress < end;
    }
}
