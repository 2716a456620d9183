using static Vorlane.CommonEvent;

namespace Vorlane;

/// <summary>Repeats a lesson when the player keeps hitting targets without destroying any. The beat is paused during the lesson.</summary>
public sealed class RecallGuide : BaseSkillGuide
{
    float hurtBoundary, curHurtDamage;

    /// <summary>The instruction always stays after the film.</summary>
    protected override bool keepsInstruction => true;

    /// <summary>
    /// Sets the lesson to repeat: its film, the text below it and the instruction after it. It is repeated after boundary damage,
    /// if the player hasn't destroyed a target.
    /// </summary>
    public void detectRecallGuide(Prefab<KeyframePlayer>? vedio, string videoText, string doText, float boundary)
    {
        (guideVedio, guideVideoText, guideDoText) = (vedio, videoText, doText);
        (hurtBoundary, curHurtDamage) = (boundary, 0);
    }

    /// <summary>Begins to count the damage that the player deals to these targets, beside those that were added before.</summary>
    public void setDummyArray(Dummy[] dummies)
    {
        foreach (var dummy in dummies)
        {
            dummy.hurtEvent += onHurt;
            dummy.dieEvent += onDie;
        }
    }

    /// <summary>Begins to count the damage that the player deals to these targets, beside those that were added before.</summary>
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

    /// <summary>Pauses the beat and shows the lesson. Returns true if lessons are switched off and nothing is shown.</summary>
    public override bool showGuide()
    {
        if (isTeaching) eventHelper.fireEvent(ID.onPauseMetronome);
        return base.showGuide();
    }

    /// <summary>Resumes the beat.</summary>
    protected override void closed() => eventHelper.fireEvent(ID.onResumeMetronome);
}
