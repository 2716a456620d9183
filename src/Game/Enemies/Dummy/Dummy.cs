namespace Vorlane;

/// <summary>A straw figure for practice. It reports every hit.</summary>
public sealed class Dummy : BaseEnemy
{
    // The balance at which the bar has its normal width.
    const float UsualResilience = 150;

    /// <summary>Raised with the damage of each hit.</summary>
    public event Action<float>? hurtEvent;
    public event Action? dieEvent;

    public override void init()
    {
        base.init();
        if (mainConfig.useResilience) resilience!.setProgressWidthScale(resilience.curResilience / UsualResilience);
    }

    public override void Appear()
    {
        base.Appear();
        animation?.Form(AppearTime);
    }

    /// <summary>Takes the damage as it is, from health or balance. The difficulty doesn't change it.</summary>
    public override void onGameCollisionEnter(CollideAbility other)
    {
        if (!hasInit || other.curTeam == curTeam) return;
        var sword = other.owner as ISword;
        if (sword?.canHurtObject(Object.Id, true) == false || other.owner is not IDamageProvider provider) return;
        int real = 0;
        if (mainConfig.useHealth)
        {
            real = myHealth!.minus(provider.getDamage(float.MaxValue).damage);
            App.Current.Journal.Info("Dummy hurt " + real);
        }
        if (mainConfig.useResilience) real = resilience!.minus(provider.getDamage(resilience.curResilience).damage);
        if (real <= 0) return;
        onHurt(real, calcHurtPos(Object.Position2D, other.Object.Position2D, faceDirection));
        sword?.afterHurtObject(Object.Id);
    }

    public override void onHurt(int realDamage, HurtPos pos)
    {
        FlashWhite();
        if (animation is { } figure)
        {
            figure.Play(pos == HurtPos.front ? "hurt" : "hurtBack", loops: false);
            figure.Queue("idle");
        }
        hurtEvent?.Invoke(realDamage);
        if ((!mainConfig.useHealth || myHealth! > 0) && (!mainConfig.useResilience || resilience!.curResilience > 0)) return;
        activeCollision(false);
        StartRoutine(CoDie());
    }

    IEnumerator<Wait> CoDie()
    {
        playDeathEffect(VFXType.EnemyDeath);
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_Monster_Sfx_Die);
        dieEvent?.Invoke();
        yield return Wait.Seconds(.01f);
        dispose();
    }
}
