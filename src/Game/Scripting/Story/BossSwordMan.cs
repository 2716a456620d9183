using static Vorlane.SoundController;

namespace Vorlane;

/// <summary>Component with a script step for a scene in which a swordsman takes the soul disk out of the air.</summary>
public sealed class BossSwordMan : StoryPiece
{
    [Authored(Main = true)] readonly KeyframePlayer _SoulDiskAni = null!;

    /// <summary>Script step: plays the flight of the soul disk with its sounds. The script continues at once.</summary>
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
