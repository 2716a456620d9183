namespace Vorlane;

/// A lesson that level scripts show and put away. It may leave somebody behind who repeats it.
public sealed class HeroSkillGuide : BaseSkillGuide
{
    [Authored] readonly RecallGuide? recallGuide;
    [Authored] readonly Dummy[] recallDummyArray = [];
    [Authored] readonly FieldCore[] recallCoreArray = [];

    /// How much damage without an end calls for the lesson again.
    [Authored] readonly float recallHurtBoundary;

    DirectorTask? direTask;

    /// Who has a level of the light stream knows what to do.
    protected override bool keepsInstruction => HeroSkillManager.Instance.GetSkillLatestLevel(HeroSkillType.lightSwordStream) == 0;

    // ---- steps of level scripts

    /// Goes on when the player has seen enough.
    public void showGuide(DirectorTask task)
    {
        if (showGuide()) task.onSubTaskComplete();
        else direTask = task;
        recallGuide?.detectRecallGuide(guideVedio, guideVideoText, guideDoText, recallHurtBoundary);
        recallGuide?.setDummyArray(recallDummyArray);
        recallGuide?.setFieldCoreArray(recallCoreArray);
    }

    protected override void closed()
    {
        direTask?.onSubTaskComplete();
        direTask = null;
    }

    public void hide(DirectorTask task)
    {
        if (isTeaching) StartRoutine(CoHide(task));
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
