using static Vorlane.SoundController;

namespace Vorlane;

/// <summary>Component with script steps for Horse-Face, a boss who fetches the dead, in the scenes before his fight.</summary>
public sealed class BossMa : UnderworldFigure
{
    const string Appearance = "MaAppearAni";

    /// <summary>Script step: lets him appear. The script continues while he does.</summary>
    public void appear(DirectorTask task)
    {
        play(SoundEvents.Play_MaMian_Appear);
        doAni(task, Appearance);
    }

    /// <summary>Script step: starts the animation in which he patrols, and continues at once.</summary>
    public void xunluo(DirectorTask task)
    {
        setAniTri(T_XUNLUO);
        task.onSubTaskComplete();
    }

    /// <summary>Script step: lets him disappear.</summary>
    public void disAppear(DirectorTask task)
    {
        setAniTri(T_IDLE);
        play(SoundEvents.Play_NiuTouMaMian_Disappear);
        doAni(task, "MaDisAppearAni", _MoveAni.LengthOf(Appearance));
    }

    /// <summary>Script step: lets him come in with a sound, and continues at once.</summary>
    public override void tempEnter(DirectorTask task)
    {
        play(SoundEvents.Play_NiuTouMaMian_Appear);
        base.tempEnter(task);
    }
}
