namespace Vorlane;

/// <summary>
/// A lesson that level scripts show and hide. It can be repeated by a RecallGuide if the player keeps hitting targets without
/// destroying one.
/// </summary>
public sealed class HeroSkillGuide : BaseSkillGuide
{
    /// <summary>Repeats the lesson when the player keeps hitting targets without destroying one. Null for no repetition.</summary>
    [Authored] readonly RecallGuide? recallGuide;

    [Authored] readonly Dummy[] recallDummyArray = [];
    [Authored] readonly FieldCore[] recallCoreArray = [];

    /// <summary>The lesson is repeated after the player has dealt this much damage without destroying a target.</summary>
    [Authored] readonly float recallHurtBoundary;

    // The step of the level's script that waits for the lesson.
    DirectorTask? direTask;

    /// <summary>If true, the instruction stays on the screen after the demonstration. True until the player has the skill lightSwordStream.</summary>
    protected override bool keepsInstruction => HeroSkillManager.Instance.GetSkillLatestLevel(HeroSkillType.lightSwordStream) == 0;

    // ---- steps of level scripts

    /// <summary>
    /// Shows the lesson. The task, a step of the level's script, is completed when the player has closed the demonstration, or at
    /// once if lessons are switched off. If content has set a RecallGuide, the lesson is shown again when the player keeps
    /// hitting targets without destroying any.
    /// </summary>
    public void showGuide(DirectorTask task)
    {
        if (showGuide()) task.onSubTaskComplete();
        else direTask = task;
        recallGuide?.detectRecallGuide(guideVedio, guideVideoText, guideDoText, recallHurtBoundary);
        recallGuide?.setDummyArray(recallDummyArray);
        recallGuide?.setFieldCoreArray(recallCoreArray);
    }

    /// <summary>Completes the step of the level's script that has shown the lesson.</summary>
    protected override void onClosed()
    {
        direTask?.onSubTaskComplete();
        direTask = null;
    }

    /// <summary>
    /// Hides the instruction and the guide window, then completes the task, a step of the level's script. If lessons are switched
    /// off, only completes the task.
    /// </summary>
    public void hide(DirectorTask task)
    {
        if (areLessonsOn) StartRoutine(CoHide(task));
        else task.onSubTaskComplete();
    }

    static IEnumerator<Wait> CoHide(DirectorTask task)
    {
        if (window is { haveBottomText: true } open)
        {
            open.hideBottomText();
            yield return Wait.Seconds(CloseTime);
        }
        UIPanelManager.Instance.Close(UIPanelType.StreamGuide);
        task.onSubTaskComplete();
    }
}
