using static Vorlane.SoundController;

namespace Vorlane;

/// The swordsman who takes the disk of souls out of the air. The script goes on while he does.
public sealed class BossSwordMan : StoryPiece
{
    [Authored(Main = true)] readonly KeyframePlayer _SoulDiskAni = null!;

    public void soulGrab(DirectorTask task)
    {
        _SoulDiskAni.Object.Active = true;
        _SoulDiskAni.Play("SoulDiskPlotAni");
        StartRoutine(sounds());
        task.onSubTaskComplete();
    }

    static IEnumerator<Wait> sounds()
    {
        yield return Wait.Seconds(9.5f);
        play(SoundEvents.Play_UI_Get_Ob_Fly);
        yield return Wait.Seconds(2.5f);
        play(SoundEvents.Play_UI_Get_SoulPlate);
        yield return Wait.Seconds(3);
        play(SoundEvents.Play_Warn_FuWen);
    }
}
