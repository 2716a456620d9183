namespace Vorlane;

/// One of the two who fetch the dead, as he is seen before they fight: an animator moves his limbs, clips bring him in and out.
public abstract class UnderworldFigure : StoryPiece
{
    protected const string T_IDLE = "Idle", T_XUNLUO = "Xunluo";

    [Authored] protected readonly KeyframePlayer _MoveAni = null!;
    [Authored] readonly Animator animator = null!;

    string curTriName = "";

    /// He stands where the level has put him.
    public virtual void tempEnter(DirectorTask task)
    {
        _MoveAni.Play();
        task.onSubTaskComplete();
    }

    /// Without a time the step ends with the next frame, and the clip goes on.
    protected void doAni(DirectorTask task, string aniName, float doneTime = 0)
    {
        _MoveAni.Play(aniName);
        finishAfter(task, doneTime);
    }

    /// One that was not followed yet is forgotten.
    protected void setAniTri(string trigger)
    {
        if (curTriName.Length > 0) animator.ResetTrigger(curTriName);
        animator.SetTrigger(curTriName = trigger);
    }
}
