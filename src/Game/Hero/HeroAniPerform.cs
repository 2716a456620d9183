using static Vorlane.CommonEvent;

namespace Vorlane;

/// <summary>
/// A step of a level's script: the hero answers, handles an object, or gets ready to fight. The script continues after waitTime
/// seconds.
/// </summary>
public sealed class HeroAniPerform : Component
{
    /// <summary>
    /// What the hero does: nods or shakes her head, takes an object (getOb), puts one down (setOb), or changes between standing
    /// and readiness to fight. Back ends the handling of an object.
    /// </summary>
    public enum PerformType { yes, no, getOb, getObBack, setOb, setObBack, idleToFight, fightToIdle }

    [Authored(Main = true)] readonly PerformType perform;
    [Authored] readonly float waitTime;

    readonly EventHelper eventHelper = new();

    /// <summary>Plays the animation, and completes the step after waitTime seconds.</summary>
    public void doAni(DirectorTask task)
    {
        var (id, begins) = perform switch
        {
            PerformType.yes => (ID.onHeroResponseAni, true),
            PerformType.no => (ID.onHeroResponseAni, false),
            PerformType.getOb => (ID.onHeroGetAni, true),
            PerformType.getObBack => (ID.onHeroGetAni, false),
            PerformType.setOb => (ID.onHeroSetAni, true),
            PerformType.setObBack => (ID.onHeroSetAni, false),
            PerformType.idleToFight => (ID.fightTrans, true),
            _ => (ID.fightTrans, false),
        };
        eventHelper.fireEvent(id, begins);
        StartRoutine(goOn(task));
    }

    IEnumerator<Wait> goOn(DirectorTask task)
    {
        yield return Wait.Seconds(waitTime);
        task.onSubTaskComplete();
    }
}
