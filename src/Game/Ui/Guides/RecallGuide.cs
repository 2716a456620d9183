using static Vorlane.CommonEvent;

namespace Vorlane;

/// <summary>
/// Repeats a lesson when the player keeps hitting targets without destroying any. The beat, at which enemies act, is paused
/// during the lesson.
/// </summary>
public sealed class RecallGuide : BaseSkillGuide
{
    float hurtBoundary, curHurtDamage;

    /// <summary>The instruction always stays after the demonstration.</summary>
    protected override bool keepsInstruction => true;

    /// <summary>
    /// Sets which lesson is repeated, and when. video, videoText: its demonstration, and the text below. doText: the instruction
    /// after it. boundary: the lesson is shown when the player has dealt this much damage to targets without destroying one.
    /// </summary>
    public void detectRecallGuide(Prefab<KeyframePlayer>? video, string videoText, string doText, float boundary)
    {
        (guideVedio, guideVideoText, guideDoText) = (video, videoText, doText);
        (hurtBoundary, curHurtDamage) = (boundary, 0);
    }

    /// <summary>From now on also counts the damage that these targets take. Pass each target only once, otherwise its damage counts twice.</summary>
    public void setDummyArray(Dummy[] dummies)
    {
        foreach (var dummy in dummies)
        {
            dummy.hurtEvent += onHurt;
            dummy.dieEvent += onDie;
        }
    }

    /// <summary>From now on also counts the damage that these targets take. Pass each target only once, otherwise its damage counts twice.</summary>
    public void setFieldCoreArray(FieldCore[] cores)
    {
        foreach (var core in cores)
        {
            core.hurtEvent += onHurt;
            core.dieEvent += onDie;
        }
    }

    void onHurt(float damage)
    {
        curHurtDamage += damage;
        if (curHurtDamage < hurtBoundary) return;
        curHurtDamage = 0;
        showGuide();
    }

    void onDie() => curHurtDamage = 0;

    /// <summary>
    /// Pauses the beat, on which enemies act, and shows the lesson. Returns false while callers have to wait for the end of the
    /// lesson. If lessons are switched off, does nothing and returns true: callers needn't wait.
    /// </summary>
    public override bool showGuide()
    {
        if (areLessonsOn) eventHelper.fireEvent(ID.onPauseMetronome);
        return base.showGuide();
    }

    /// <summary>Resumes the beat, at which enemies act, after the demonstration.</summary>
    protected override void onClosed() => eventHelper.fireEvent(ID.onResumeMetronome);
}
