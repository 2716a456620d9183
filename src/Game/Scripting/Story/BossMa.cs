using static Vorlane.SoundController;

namespace Vorlane;

/// The horse-face. She sees him once, far off, before she meets him.
public sealed class BossMa : UnderworldFigure
{
    const string Appearance = "MaAppearAni";

    public void appear(DirectorTask task)
    {
        play(SoundEvents.Play_MaMian_Appear);
        doAni(task, Appearance);
    }

    public void xunluo(DirectorTask task)
    {
        setAniTri(T_XUNLUO);
        task.onSubTaskComplete();
    }

    /// Takes as long as he took to come.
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
