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
    /// Sets the lesson to repeat: its demonstration, the text below that, and the instruction after it. boundary: how much damage
    /// the player has to deal without destroying a target before the lesson is shown again. Set the targets next.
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
    /// Pauses the beat, at which enemies act, shows the lesson and returns false. If lessons are switched off, does nothing and
    /// returns true.
    /// </summary>
    public override bool showGuide()
    {
        if (areLessonsOn) eventHelper.fireEvent(ID.onPauseMetronome);
        return base.showGuide();
    }

    /// <summary>Resumes the beat, at which enemies act, after the demonstration.</summary>
    protected override void onClosed() => eventHelper.fireEvent(ID.onResumeMetronome);
}
