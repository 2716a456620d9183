using static Vorlane.CommonEvent;

namespace Vorlane;

/// A step of a level script in which the hero answers, handles something or changes her stance. The script goes on after a while.
public sealed class HeroAniPerform : Component
{
    public enum PerformType { yes, no, getOb, getObBack, setOb, setObBack, idleToFight, fightToIdle }

    [Authored(Main = true)] readonly PerformType perform;
    [Authored] readonly float waitTime;

    readonly EventHelper eventHelper = new();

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
