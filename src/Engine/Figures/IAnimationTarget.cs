namespace Vorlane.Engine;

/// <summary>
/// What an animator can move: a figure, or an object with keyframe clips. In each frame the animator calls <see cref="BeginPose"/>, and then
/// <see cref="AddMotion"/> for each motion, the lowest first.
/// </summary>
public interface IAnimationTarget
{
    /// <summary>Returns the duration of a motion in seconds, or 0 if there is none of this name. x and y choose within a blend of motions.</summary>
    float LengthOf(string motion, float x = 0, float y = 0);

    /// <summary>Returns whether the motion repeats.</summary>
    bool Loops(string motion);

    /// <summary>Resets the pose. Called once a frame, before the motions are added.</summary>
    void BeginPose();

    /// <summary>
    /// Blends a motion over those added before, with a weight from 0 to 1. time is in seconds and may exceed the motion's length. layer names the
    /// part of the figure to move, null moves all of it. x and y choose within a blend of motions.
    /// </summary>
    void AddMotion(string motion, float time, float weight, string? layer = null, float x = 0, float y = 0);

    /// <summary>
    /// Calls the listener with the name of each event of a motion from one time up to, but not including, another one. Times are
    /// in seconds. x and y choose within a blend of motions.
    /// </summary>
    void RaiseEvents(string motion, float from, float to, Action<string> listener, float x = 0, float y = 0);
}
