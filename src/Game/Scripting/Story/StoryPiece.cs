using static Vorlane.SoundController;

namespace Vorlane;

/// <summary>Base class for components with steps for a DirectorTask. Each step calls the task's onSubTaskComplete once.</summary>
public abstract class StoryPiece : Component
{
    protected static void play(SoundEvents sound) => SoundController.Instance.PlaySoundEvent(sound);

    /// <summary>Completes the step after some seconds. If an object is given, it is activated or deactivated then.</summary>
    protected void finishAfter(DirectorTask task, float waitTime, SceneObject? shown = null, bool active = true) =>
        StartRoutine(waitTimeDone(task, waitTime, shown, active));

    static IEnumerator<Wait> waitTimeDone(DirectorTask task, float waitTime, SceneObject? shown, bool active)
    {
        yield return Wait.Seconds(waitTime);
        if (shown is not null) shown.Active = active;
        task.onSubTaskComplete();
    }
}
