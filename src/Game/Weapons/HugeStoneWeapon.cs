namespace Vorlane;

/// <summary>A rock as large as a house that a boss throws. It forms out of debris and hovers until it is thrown.</summary>
public sealed class HugeStoneWeapon : BaseWeapon
{
    const float BurstTime = 1.2f;

    [Authored] readonly Figure _Stone = null!;
    [Authored] readonly VFXActor _StoneExplodeInGather = null!, _StoneExplode = null!;

    bool isBursting;

    /// <summary>Puts the rock into play. It forms out of debris, then hovers until Fire is called.</summary>
    public override void init()
    {
        if (hasInit) return;
        base.init();
        isBursting = false;
        _Stone.Object.Active = true;
        _Stone.Play("gather", loops: false).MixTime = 0;
        _Stone.Queue("hover");
    }

    /// <summary>Throws the rock at targetPos. speed: in world units per second, before it is adapted to the difficulty.</summary>
    public override void Fire(Vector2 targetPos, float speed)
    {
        _Stone.Play("fly");
        base.Fire(targetPos, speed);
    }

    /// <summary>Called after a hit that dealt damage. Makes the rock flash, and destroys it if it has no health left.</summary>
    public override void OnHurt(int realDamage)
    {
        base.OnHurt(realDamage);
        _Stone.FlashWhite();
    }

    /// <summary>
    /// Destroys the rock with an effect. The rock is harmless at once, but removed only when the effect has ended, after 1.2
    /// seconds.
    /// </summary>
    public override void DestroySelf()
    {
        if (!hasInit || isBursting) return;
        isBursting = true;
        App.Current.Journal.Info("HugeStoneWeapon DestroySelf");
        colliJudgeAbility!.canReceiveCollision = false;
        canBeAimingAt = false;
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_WuSeng_Skill03_Stone_hit);
        if (Object.ActiveInHierarchy) StartRoutine(CoBurst());
        else dispose();
    }

    IEnumerator<Wait> CoBurst()
    {
        _Stone.Object.Active = false;
        moveAbility!.stop();
        var burst = IsFired ? _StoneExplode : _StoneExplodeInGather;
        burst.init();
        burst.playOnce(BurstTime, null, false);
        yield return Wait.Seconds(BurstTime);
        burst.unInit();
        dispose();
    }
}
