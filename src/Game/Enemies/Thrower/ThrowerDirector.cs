namespace Vorlane;

/// <summary>
/// Lets a level's script control a <see cref="Thrower"/>: it throws weapons at one point, once or at regular intervals, not on
/// the beat.
/// </summary>
public sealed class ThrowerDirector : Component
{
    [Authored] readonly Thrower thrower = null!;
    [Authored] readonly SceneObject shootAim = null!;

    // Seconds before the first throw, and between throws. An interval of 0 means a single throw.
    [Authored] readonly float waitTime, loopShootTime;

    /// <summary>Step of a level's script: starts the throws. From now on the enemy ignores the beat. The script continues immediately.</summary>
    public void shootTask(DirectorTask task)
    {
        if (thrower.hasInit && Object.ActiveInHierarchy)
        {
            thrower.setOnTurnEnable(false);
            thrower.setInsideSceneVoice(true);
            announceThrow(waitTime);
            StartRoutine(waitShoot());
        }
        task.onSubTaskComplete();
    }

    IEnumerator<Wait> waitShoot()
    {
        yield return Wait.Seconds(waitTime);
        while (thrower.isControlledByDirector)
        {
            thrower.DoAttack(shootAim, shootScaleEffect: false);
            if (loopShootTime <= 0) yield break;
            yield return Wait.Seconds(loopShootTime / 2); // the arm can't be drawn back before the last throw has ended
            if (thrower.isControlledByDirector) announceThrow(loopShootTime / 2);
            yield return Wait.Seconds(loopShootTime / 2);
        }
    }

    void announceThrow(float seconds)
    {
        thrower.DoPrepare();
        thrower.telegraphAttack(seconds);
    }
}
