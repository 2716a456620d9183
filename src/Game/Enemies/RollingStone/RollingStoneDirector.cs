namespace Vorlane;

/// <summary>
/// Lets a level's script control a <see cref="RollingStoneEnemy"/>: it throws its boulder when the script demands it, not on the
/// beat.
/// </summary>
public sealed class RollingStoneDirector : Component
{
    [Authored] readonly RollingStoneEnemy rolling = null!;

    // Seconds from the telegraph to the throw.
    [Authored] readonly float waitTime = 1;

    /// <summary>Stops the enemy from acting on the beat. From now on it only throws when shootTask is called.</summary>
    protected override void Start() => rolling.setOnTurnEnable(false);

    /// <summary>
    /// Step of a level's script: lets the enemy lift its boulder and throw it once, after a warning. The script continues
    /// immediately.
    /// </summary>
    public void shootTask(DirectorTask task)
    {
        if (rolling.isControlledByDirector)
        {
            rolling.DoPrepare();
            rolling.telegraphAttack(waitTime);
            StartRoutine(waitShoot());
        }
        task.onSubTaskComplete();
    }

    IEnumerator<Wait> waitShoot()
    {
        yield return Wait.Seconds(waitTime);
        if (rolling.isControlledByDirector && rolling.HasShield()) rolling.DoAttack(shootScaleEffect: false);
    }
}
