namespace Vorlane;

/// <summary>The rider of a GlaiveThrower, who makes it fire at the hero. The bow is notified of his death.</summary>
public sealed class GlaiveThrowerEnemy : BaseEnemy
{
    // The rider faces the same way as the bow, not his target.
    public override void init()
    {
        base.init();
        stopLookAt();
    }

    public override void onHurt(int realDamage, HurtPos pos)
    {
        if (myHealth is not { curHealth: <= 0 }) return;
        StopRoutines();
        StartRoutine(CoDie());
    }

    IEnumerator<Wait> CoDie()
    {
        playDeathEffect(VFXType.EnemyDeath);
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_Monster_Sfx_Die);
        yield return Wait.EndOfFrame;
        dispose();
    }
}
