using static Vorlane.CommonEvent;

namespace Vorlane;

/// Shows a lesson again when the player goes on hitting things and none of them falls. The beat waits meanwhile.
public sealed class RecallGuide : BaseSkillGuide
{
    float hurtBoundary, curHurtDamage;

    protected override bool keepsInstruction => true;

    public void detectRecallGuide(Template<KeyframePlayer>? vedio, string videoText, string doText, float boundary)
    {
        (guideVedio, guideVideoText, guideDoText) = (vedio, videoText, doText);
        (hurtBoundary, curHurtDamage) = (boundary, 0);
    }

    public void setDummyArray(Dummy[] dummies)
    {
        foreach (var dummy in dummies)
        {
            dummy.hurtEvent += onHurt;
            dummy.dieEvent += onDie;
        }
    }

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
