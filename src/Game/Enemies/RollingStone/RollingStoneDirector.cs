namespace Vorlane;

/// Takes one who rolls stones out of the beat: it throws when the script of the level says so.
public sealed class RollingStoneDirector : Component
{
    [Authored] readonly RollingStoneEnemy rolling = null!;

    /// Seconds from the warning to the throw.
    [Authored] readonly float waitTime = 1;

    protected override void Start() => rolling.setOnTurnEnable(false);

    /// A step of a level's script, which goes on meanwhile.
    public void shootTask(DirectorTask task)
    {
        if (rolling.isLed)
        {
            rolling.DoPrepare();
            rolling.announceBlow(waitTime);
            StartRoutine(waitShoot());
        }
        task.onSubTaskComplete();
    }

    IEnumerator<Wait> waitShoot()
    {
        yield return Wait.Seconds(waitTime);
        if (rolling.isLed && rolling.HasShield()) rolling.DoAttack(shootScaleEffect: false);
    }
}
