namespace Vorlane;

/// Takes a thrower out of the beat: from now on it throws at one place, in a time of its own.
public sealed class ThrowerDirector : Component
{
    [Authored] readonly Thrower thrower = null!;
    [Authored] readonly SceneObject shootAim = null!;

    /// Seconds before the first throw, and between throws; 0 for a single one.
    [Authored] readonly float waitTime, loopShootTime;

    /// A step of a level's script, which goes on meanwhile.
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
        while (thrower.isLed)
        {
            thrower.DoAttack(shootAim, shootScaleEffect: false);
            if (loopShootTime <= 0) yield break;
            yield return Wait.Seconds(loopShootTime / 2); // it has to finish its throw before it draws back its arm
            if (thrower.isLed) announceThrow(loopShootTime / 2);
            yield return Wait.Seconds(loopShootTime / 2);
        }
    }

    void announceThrow(float seconds)
    {
        thrower.DoPrepare();
        thrower.announceBlow(seconds);
    }
}
