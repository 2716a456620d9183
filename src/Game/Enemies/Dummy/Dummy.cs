namespace Vorlane;

/// <summary>A straw figure for practice. It doesn't attack, and reports every hit.</summary>
public sealed class Dummy : BaseEnemy
{
    // The balance at which the bar has its normal width.
    const float UsualResilience = 150;

    /// <summary>Raised after each hit, with its damage.</summary>
    public event Action<float>? hurtEvent;

    /// <summary>Raised when the dummy breaks, before it is removed.</summary>
    public event Action? dieEvent;

    /// <summary>
    /// Puts the dummy into play. Also sets the width of its second bar, which shows its balance: the more balance, the wider the
    /// bar.
    /// </summary>
    public override void init()
    {
        base.init();
        if (mainConfig.useResilience) resilience!.setProgressWidthScale(resilience.curResilience / UsualResilience);
    }

    /// <summary>Lets the dummy appear gradually, also if content defines no effects for that.</summary>
    public override void Appear()
    {
        base.Appear();
        animation?.Form(AppearTime);
    }

    /// <summary>
    /// Subtracts the damage of the sword or weapon that touches the dummy from its health or balance. Neither the hero's power
    /// nor the difficulty changes that damage.
    /// </summary>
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

    /// <summary>Plays the hit motion and reports the damage. Breaks the dummy if its health or balance is used up.</summary>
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
