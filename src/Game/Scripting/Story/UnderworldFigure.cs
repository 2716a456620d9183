namespace Vorlane;

/// <summary>Base class for Ox-Head and Horse-Face before they fight. An animator moves their limbs, and clips move them in and out.</summary>
public abstract class UnderworldFigure : StoryPiece
{
    protected const string T_IDLE = "Idle", T_XUNLUO = "Xunluo";

    [Authored] protected readonly KeyframePlayer _MoveAni = null!;
    [Authored] readonly Animator animator = null!;

    string curTriName = "";

    /// <summary>Plays his first clip where the level has placed him.</summary>
    public virtual void tempEnter(DirectorTask task)
    {
        _MoveAni.Play();
        task.onSubTaskComplete();
    }

    /// <summary>
    /// Plays a clip and completes the step after some seconds. With 0 the script continues in the next frame, while the clip is still playing.
    /// </summary>
    protected void doAni(DirectorTask task, string aniName, float doneTime = 0)
    {
        _MoveAni.Play(aniName);
        finishAfter(task, doneTime);
    }

    /// <summary>Sets a trigger of the animator. The previous trigger is reset, in case no transition has used it yet.</summary>
    protected void setAniTri(string trigger)
    {
        if (curTriName.Length > 0) animator.ResetTrigger(curTriName);
        animator.SetTrigger(curTriName = trigger);
    }
}
