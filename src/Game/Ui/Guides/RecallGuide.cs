using static Vorlane.CommonEvent;

namespace Vorlane;

/// <summary>Repeats a lesson when the player keeps hitting targets without destroying any. The beat is paused during the lesson.</summary>
public sealed class RecallGuide : BaseSkillGuide
{
    float hurtBoundary, curHurtDamage;

    /// <summary>The instruction always stays after the demonstration.</summary>
    protected override bool keepsInstruction => true;

    /// <summary>
    /// Sets the lesson to repeat: its demonstration (vedio), the text below it, and the instruction after it (doText). It is shown
    /// whenever the player has dealt boundary damage without destroying a target.
    /// </summary>
    public void detectRecallGuide(Prefab<KeyframePlayer>? vedio, string videoText, string doText, float boundary)
    {
        (guideVedio, guideVideoText, guideDoText) = (vedio, videoText, doText);
        (hurtBoundary, curHurtDamage) = (boundary, 0);
    }

    /// <summary>Counts the damage that the player deals to these targets from now on, in addition to those of earlier calls.</summary>
    public void setDummyArray(Dummy[] dummies)
    {
        foreach (var dummy in dummies)
        {
            dummy.hurtEvent += onHurt;
            dummy.dieEvent += onDie;
        }
    }

    /// <summary>Counts the damage that the player deals to these targets from now on, in addition to those of earlier calls.</summary>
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

    /// <summary>Pauses the beat, shows the lesson and returns false. If lessons are switched off, does nothing and returns true.</summary>
    public override bool showGuide()
    {
        if (areLessonsOn) eventHelper.fireEvent(ID.onPauseMetronome);
        return base.showGuide();
    }

    /// <summary>Resumes the beat after the demonstration.</summary>
    protected override void onClosed() => eventHelper.fireEvent(ID.onResumeMetronome);
}
