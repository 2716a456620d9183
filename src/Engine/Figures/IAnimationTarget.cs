namespace Vorlane.Engine;

/// <summary>
/// What an animator can move: a figure, or an object with keyframe clips. In each frame the animator calls
/// <see cref="BeginPose"/>, and then <see cref="AddMotion"/> for each motion. Motions that are added later cover the earlier
/// ones.
/// </summary>
public interface IAnimationTarget
{
    /// <summary>
    /// Returns the duration of a motion in seconds, or 0 if there is none of this name. x and y: select the mix if the motion is
    /// a blend; the figure's file sets their range.
    /// </summary>
    float LengthOf(string motion, float x = 0, float y = 0);

    /// <summary>Returns whether the motion repeats.</summary>
    bool Loops(string motion);

    /// <summary>Resets the pose. Called once a frame, before the motions are added.</summary>
    void BeginPose();

    /// <summary>
    /// Adds a motion to the pose, over those added before. time: in seconds, may exceed the motion's length. weight: from 0 to 1.
    /// layer: name of the group of joints to move, null moves the whole figure. x and y: select the mix if the motion is a blend;
    /// the figure's file sets their range.
    /// </summary>
    void AddMotion(string motion, float time, float weight, string? layer = null, float x = 0, float y = 0);

    /// <summary>
    /// Calls the listener with the name of each event of a motion between two times in seconds, the first included, the second
    /// not. x and y: select the mix if the motion is a blend; the figure's file sets their range.
    /// </summary>
    void RaiseEvents(string motion, float start, float end, Action<string> listener, float x = 0, float y = 0);
}
