using static Vorlane.SoundController;

namespace Vorlane;

/// Has a part in the scenes of the story. A director calls its steps; each of them tells him once that it is done.
public abstract class StoryPiece : Component
{
    protected static void play(SoundEvents sound) => SoundController.Instance.PlaySoundEvent(sound);

    protected void finishAfter(DirectorTask task, float waitTime, SceneObject? shown = null, bool active = true) =>
        StartRoutine(waitTimeDone(task, waitTime, shown, active));

    static IEnumerator<Wait> waitTimeDone(DirectorTask task, float waitTime, SceneObject? shown, bool active)
    {
        yield return Wait.Seconds(waitTime);
        if (shown is not null) shown.Active = active;
        task.onSubTaskComplete();
    }
}
