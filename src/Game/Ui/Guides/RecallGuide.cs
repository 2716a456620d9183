using static Vorlane.CommonEvent;

namespace Vorlane;

/// <summary>Repeats a lesson when the player keeps hitting targets without destroying any. The beat is paused during the lesson.</summary>
public sealed class RecallGuide : BaseSkillGuide
{
    float hurtBoundary, curHurtDamage;

    protected override bool keepsInstruction => true;

    /// <summary>Sets the lesson to repeat, and the damage after which it is repeated if the player hasn't destroyed a target.</summary>
    public void detectRecallGuide(Prefab<KeyframePlayer>? vedio, string videoText, string doText, float boundary)
    {
        (guideVedio, guideVideoText, guideDoText) = (vedio, videoText, doText);
        (hurtBoundary, curHurtDamage) = (boundary, 0);
    }

    /// <summary>Adds targets whose damage is counted.</summary>
    public void setDummyArray(Dummy[] dummies)
    {
        foreach (var dummy in dummies)
        {
            dummy.hurtEvent += onHurt;
            dummy.dieEvent += onDie;
        }
    }

    /// <inheritdoc cref="setDummyArray"/>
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

    public override bool showGuide()
    {
        if (isTeaching) eventHelper.fireEvent(ID.onPauseMetronome);
        return base.showGuide();
    }

    protected override void closed() => eventHelper.fireEvent(ID.onResumeMetronome);
}
