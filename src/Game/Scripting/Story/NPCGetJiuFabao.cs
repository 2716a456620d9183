using static Vorlane.SoundController;

namespace Vorlane;

/// <summary>
/// Component with script steps that show the talisman of the spirit of wine, and let it fly to the hero. They don't add it to the
/// save.
/// </summary>
public sealed class NPCGetJiuFabao : StoryPiece
{
    [Authored] readonly SceneObject root = null!, getVFX = null!;
    [Authored] readonly TweenAnimation[] disAppearAnis = [];

    /// <summary>Script step: shows the talisman.</summary>
    public void appear(DirectorTask task)
    {
        root.Active = true;
        task.onSubTaskComplete();
    }

    /// <summary>Script step: lets the talisman fly to the hero and vanish. Takes six seconds. Doesn't add it to the save.</summary>
    public void getAniAndDisappear(DirectorTask task) => StartRoutine(fly(task));

    /// <summary>Script step: lets the talisman fly to the hero and vanish, while the script continues at once.</summary>
    public void getAniMeanwhile(DirectorTask task)
    {
        StartRoutine(fly());
        task.onSubTaskComplete();
    }

    IEnumerator<Wait> fly(DirectorTask task)
    {
        yield return StartRoutine(fly());
        yield return Wait.Seconds(4);
        task.onSubTaskComplete();
    }

    IEnumerator<Wait> fly()
    {
        getVFX.Active = true;
        foreach (var ani in disAppearAnis) ani.PlayForward();
        yield return Wait.Seconds(2);
        play(SoundEvents.Play_Warn_FuWen);
    }
}
