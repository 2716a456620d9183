namespace Vorlane;

/// <summary>Lets a level's script control a lurking enemy instead of the beat: it attacks one place when the script demands it.</summary>
public class LurkerDirector : Component
{
    [Authored] protected readonly LurkingEnemy lurker = null!;

    /// <summary>The place to attack. If null, possessed generals mark the hero and follow her.</summary>
    [Authored] protected readonly SceneObject? shootAim;

    /// <summary>Seconds from the mark to the attack.</summary>
    [Authored] protected readonly float waitTime = 2;

    /// <summary>Seconds for which the mark is shown before an attack.</summary>
    protected virtual float markTime => waitTime;

    /// <summary>Marks the place and attacks it later. Called as a step of a level's script, which continues immediately.</summary>
    public void shootTask(DirectorTask task)
    {
        if (!lurker.isDead())
        {
            lurker.lead(shootAim, markTime);
            StartRoutine(CoShoot());
        }
        task.onSubTaskComplete();
    }

    /// <summary>Attacks the marked place after waitTime.</summary>
    protected virtual IEnumerator<Wait> CoShoot()
    {
        yield return Wait.Seconds(waitTime);
        if (lurker.isControlledByDirector) lurker.doAttack(staggered: false);
    }
}

/// <summary>Like LurkerDirector, but can repeat the attack until the enemy dies.</summary>
public sealed class LurkerDemonizeDirect : LurkerDirector
{
    // Seconds from an attack to the next mark.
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
            if (!lurker.isControlledByDirector) yield break;
            lurker.doAttack(staggered: false);
            yield return Wait.Seconds(RestTime);
            if (!lurker.isControlledByDirector) yield break;
            lurker.lead(shootAim, markTime);
        }
    }
}
