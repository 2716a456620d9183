namespace Vorlane.Engine;

/// What an animator moves: the clips of a figure, or the keyframe clips of an object and its parts.
/// Each frame the animator begins a new pose and lays motions over each other, the lowest first.
/// Everywhere x and y choose within a blend of motions; a single clip does not mind them.
public interface IMotions
{
    /// In seconds; 0 for a name that nothing is called by.
    float LengthOf(string motion, float x = 0, float y = 0);
    bool Loops(string motion);

    void BeginPose();

    /// time counts from the start of the motion and may run past its end. layer: the named part of the figure, or null for all of it.
    void Lay(string motion, float time, float weight, string? layer = null, float x = 0, float y = 0);

    /// Tells of the named events of a motion that lie in the stretch of time just played.
    void TellEvents(string motion, float from, float to, Action<string> listener, float x = 0, float y = 0);
}
