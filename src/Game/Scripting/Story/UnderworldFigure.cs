namespace Vorlane;

/// <summary>
/// Base class for the bosses Ox-Head and Horse-Face in story scenes before their fight. An animator moves their limbs, and
/// keyframe clips move them in and out.
/// </summary>
public abstract class UnderworldFigure : StoryPiece
{
    /// <summary>Triggers of the animator: standing idle, and patrolling.</summary>
    protected const string T_IDLE = "Idle", T_XUNLUO = "Xunluo";

    /// <summary>Plays the clips that move the whole figure in and out.</summary>
    [Authored] protected readonly KeyframePlayer _MoveAni = null!;
    [Authored] readonly Animator animator = null!;

    string curTriName = "";

    /// <summary>Script step: starts the first clip of <see cref="_MoveAni"/>, in which he comes in, and continues at once.</summary>
    public virtual void tempEnter(DirectorTask task)
    {
        _MoveAni.Play();
        task.onSubTaskComplete();
    }

    /// <summary>Plays a clip and completes the script step after doneTime seconds, even if the clip still plays. 0 means in the next frame.</summary>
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
