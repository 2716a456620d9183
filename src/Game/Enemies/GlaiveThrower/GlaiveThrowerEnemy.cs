namespace Vorlane;

/// <summary>The rider of a <see cref="GlaiveThrower"/>, a great bow on wheels. While the rider lives, the bow fires at the hero.</summary>
public sealed class GlaiveThrowerEnemy : BaseEnemy
{
    /// <summary>Puts the rider into play. He faces the same way as the bow, not his target.</summary>
    public override void init()
    {
        base.init();
        stopLookAt();
    }

    /// <summary>Plays the rider's death if he has no health left. Other hits have no effect that can be seen.</summary>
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
