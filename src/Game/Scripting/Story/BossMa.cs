using static Vorlane.SoundController;

namespace Vorlane;

/// <summary>Script steps for Horse-Face, who fetches the dead, before he fights. The hero sees him from afar before she meets him.</summary>
public sealed class BossMa : UnderworldFigure
{
    const string Appearance = "MaAppearAni";

    public void appear(DirectorTask task)
    {
        play(SoundEvents.Play_MaMian_Appear);
        doAni(task, Appearance);
    }

    /// <summary>Lets him patrol.</summary>
    public void xunluo(DirectorTask task)
    {
        setAniTri(T_XUNLUO);
        task.onSubTaskComplete();
    }

    // This takes as long as his appearance did.
    public void disAppear(DirectorTask task)
    {
        setAniTri(T_IDLE);
        play(SoundEvents.Play_NiuTouMaMian_Disappear);
        doAni(task, "MaDisAppearAni", _MoveAni.LengthOf(Appearance));
    }

    public override void tempEnter(DirectorTask task)
    {
        play(SoundEvents.Play_NiuTouMaMian_Appear);
        base.tempEnter(task);
    }
}
