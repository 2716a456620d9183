namespace Vorlane;

/// Takes a lurker out of the beat: it strikes one place, when the level wants it.
public class LurkerDirector : Component
{
    [Authored] protected readonly LurkingEnemy lurker = null!;

    /// Where it strikes. The dark ones can do without: then their mark follows the hero.
    [Authored] protected readonly SceneObject? shootAim;

    /// Seconds from the mark to the strike.
    [Authored] protected readonly float waitTime = 2;

    protected virtual float markTime => waitTime;

    /// A step of a level's script, which goes on meanwhile.
    public void shootTask(DirectorTask task)
    {
        if (!lurker.isDead())
        {
            lurker.lead(shootAim, markTime);
            StartRoutine(CoShoot());
        }
        task.onSubTaskComplete();
    }

    protected virtual IEnumerator<Wait> CoShoot()
    {
        yield return Wait.Seconds(waitTime);
        if (lurker.isLed) lurker.doAttack(staggered: false);
    }
}

/// The same, or again and again.
public sealed class LurkerDemonizeDirect : LurkerDirector
{
    /// Seconds from a strike to the next mark.
    const float RestTime = 2;

    [Authored] readonly bool isLoop;

    protected override float markTime => isLoop ? waitTime - RestTime : waitTime;

    protected override IEnumerator<Wait> CoShoot()
    {
        if (!isLoop)
        {
            yield return StartRoutine(base.CoShoot());
            yield break;
        }
        while (true)
        {
            yield return Wait.Seconds(markTime);
            if (!lurker.isLed) yield break;
            lurker.doAttack(staggered: false);
            yield return Wait.Seconds(RestTime);
            if (!lurker.isLed) yield break;
            lurker.lead(shootAim, markTime);
        }
    }
}
