namespace Vorlane;

/// Sits on a glaive thrower and holds it against the hero. The machine hears of its end.
public sealed class GlaiveThrowerEnemy : BaseEnemy
{
    /// It looks where its machine does.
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
        burst(VFXType.EnemyDeath);
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_Monster_Sfx_Die);
        yield return Wait.EndOfFrame;
        dispose();
    }
}
