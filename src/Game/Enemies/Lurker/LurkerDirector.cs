namespace Vorlane;

/// <summary>Lets a level's script control a <see cref="LurkingEnemy"/>: it attacks one place when the script demands it, not on the beat.</summary>
public class LurkerDirector : Component
{
    /// <summary>The enemy that the script controls.</summary>
    [Authored] protected readonly LurkingEnemy lurker = null!;

    /// <summary>
    /// The object to attack. If null, the enemy attacks the hero: a <see cref="LurkerDemonize"/> where she is at the moment of
    /// the attack, all others where she was when the warning began.
    /// </summary>
    [Authored] protected readonly SceneObject? shootAim;

    /// <summary>Seconds from the appearance of the mark to the attack. For an attack that is repeated, seconds between two attacks.</summary>
    [Authored] protected readonly float waitTime = 2;

    /// <summary>Seconds for which the mark is shown before an attack.</summary>
    protected virtual float markTime => waitTime;

    /// <summary>
    /// Step of a level's script: marks the place, and attacks it after waitTime seconds. From now on the enemy ignores the beat.
    /// The script continues immediately.
    /// </summary>
    public void shootTask(DirectorTask task)
    {
        if (!lurker.isDead())
        {
            lurker.prepareForDirector(shootAim, markTime);
            StartRoutine(CoShoot());
        }
        task.onSubTaskComplete();
    }

    /// <summary>Routine that waits for waitTime seconds and then attacks the marked place, unless the enemy has died.</summary>
    protected virtual IEnumerator<Wait> CoShoot()
    {
        yield return Wait.Seconds(waitTime);
        if (lurker.isControlledByDirector) lurker.doAttack(staggered: false);
    }
}

/// <summary>
/// Lets a level's script control a <see cref="LurkingEnemy"/>, which attacks once, or again and again until it dies. Extends
/// LurkerDirector, which only allows a single attack.
/// </summary>
public sealed class LurkerDemonizeDirect : LurkerDirector
{
    // Seconds from an attack to the next mark.
    const float RestTime = 2;

    [Authored] readonly bool isLoop;

    /// <summary>Seconds for which the mark is shown before an attack: waitTime, less two seconds of rest if the attack is repeated.</summary>
    protected override float markTime => isLoop ? waitTime - RestTime : waitTime;

    /// <summary>Routine that attacks the marked place, once or again and again until the enemy dies, as content says.</summary>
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
            if (!lurker.isControlledByDirector) yield break;
            lurker.doAttack(staggered: false);
            yield return Wait.Seconds(RestTime);
            if (!lurker.isControlledByDirector) yield break;
            lurker.prepareForDirector(shootAim, markTime);
        }
    }
}
