namespace Vorlane;

/// <summary>Lets a level's script control a RollingStoneEnemy instead of the beat: it throws when the script demands it.</summary>
public sealed class RollingStoneDirector : Component
{
    [Authored] readonly RollingStoneEnemy rolling = null!;

    // Seconds from the telegraph to the throw.
    [Authored] readonly float waitTime = 1;

    protected override void Start() => rolling.setOnTurnEnable(false);

    /// <summary>Lets the enemy throw once. Called as a step of a level's script, which continues immediately.</summary>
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
