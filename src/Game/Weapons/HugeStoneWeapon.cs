namespace Vorlane;

/// <summary>A rock as large as a house, thrown by a boss. It forms out of debris, hovers, and flies.</summary>
public sealed class HugeStoneWeapon : BaseWeapon
{
    const float BurstTime = 1.2f;

    [Authored] readonly Figure _Stone = null!;
    [Authored] readonly VFXActor _StoneExplodeInGather = null!, _StoneExplode = null!;

    bool isBursting;

    /// <summary>Puts the rock into play: it forms out of debris, then hovers.</summary>
    public override void init()
    {
        if (hasInit) return;
        base.init();
        isBursting = false;
        _Stone.Object.Active = true;
        _Stone.Play("gather", loops: false).MixTime = 0;
        _Stone.Queue("hover");
    }

    /// <summary>Throws the rock at a point. speed is in world units per second, before it is adapted to the difficulty.</summary>
    public override void Fire(Vector2 targetPos, float speed)
    {
        _Stone.Play("fly");
        base.Fire(targetPos, speed);
    }

    /// <summary>Makes the rock flash after each hit that dealt damage, and destroys it if no health is left.</summary>
    public override void OnHurt(int realDamage)
    {
        base.OnHurt(realDamage);
        _Stone.FlashWhite();
    }

    /// <summary>
    /// Destroys the rock, with one effect while it forms or hovers, and another after it was thrown. It is removed when the
    /// effect has ended.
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
