using static Vorlane.CommonEvent;

namespace Vorlane;

/// <summary>A step of a level's script: plays one animation of the hero, and lets the script continue after a set time.</summary>
public sealed class HeroAniPerform : Component
{
    /// <summary>
    /// What the hero does: nods (yes), shakes her head (no), takes an object (getOb) or puts one down (setOb). getObBack and
    /// setObBack end that. idleToFight and fightToIdle change between standing and readiness to fight.
    /// </summary>
    public enum PerformType { yes, no, getOb, getObBack, setOb, setObBack, idleToFight, fightToIdle }

    [Authored(Main = true)] readonly PerformType perform;
    [Authored] readonly float waitTime;

    readonly EventHelper eventHelper = new();

    /// <summary>Plays the animation, and completes the script's step after the time that the scene sets.</summary>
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
