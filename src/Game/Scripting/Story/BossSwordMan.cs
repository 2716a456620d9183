using static Vorlane.SoundController;

namespace Vorlane;

/// <summary>Script step for the swordsman who takes the soul disk out of the air. The script continues in the meantime.</summary>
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
