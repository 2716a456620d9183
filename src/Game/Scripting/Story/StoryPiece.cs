using static Vorlane.SoundController;

namespace Vorlane;

/// <summary>
/// Base class for components of story scenes, whose methods are steps for a DirectorTask. Each step calls the task's
/// onSubTaskComplete when it is done.
/// </summary>
public abstract class StoryPiece : Component
{
    /// <summary>Plays a sound once.</summary>
    protected static void play(SoundEvents sound) => SoundController.Instance.PlaySoundEvent(sound);

    /// <summary>
    /// Completes the script step after waitTime seconds. shown: an object that is then activated or, if active is false,
    /// deactivated. Null for none.
    /// </summary>
    protected void finishAfter(DirectorTask task, float waitTime, SceneObject? shown = null, bool active = true) =>
        StartRoutine(waitTimeDone(task, waitTime, shown, active));

    static IEnumerator<Wait> waitTimeDone(DirectorTask task, float waitTime, SceneObject? shown, bool active)
    {
        yield return Wait.Seconds(waitTime);
        if (shown is not null) shown.Active = active;
        task.onSubTaskComplete();
    }
}
