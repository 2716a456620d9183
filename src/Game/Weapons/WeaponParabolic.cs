namespace Vorlane;

/// <summary>A weapon that is thrown in an arc. Some kinds explode where they are stopped.</summary>
public sealed class WeaponParabolic : BaseWeapon
{
    [Authored] readonly VFXActor? _TailEffect;
    [Authored] readonly bool _CanExplode;

    bool alreadyExplode;

    /// <summary>Puts the weapon into play, with a trail.</summary>
    public override void init()
    {
        base.init();
        alreadyExplode = false;
        _TailEffect?.init();
        _TailEffect?.playLoop(0, null, true);
        _TailEffect?.ClearTrail();
    }

    /// <summary>Takes the weapon out of play and ends its trail.</summary>
    public override void unInit()
    {
        base.unInit();
        _TailEffect?.stop();
        _TailEffect?.unInit();
    }

    /// <summary>
    /// Lets the weapon fly straight on when it has reached the end of a curved flight. Not called for arcs with gravity, which
    /// have no end.
    /// </summary>
    protected override void moveCallBack(string callerInfo)
    {
        moveAbility!.setSpaceMoveParam(new(PureMoveAbility.moveMethod.polyLine, configData.moveEase));
        flyOn(moveAbility.tangentVec);
    }

    /// <summary>Destroys the weapon with an explosion that hurts others, or only with an effect and a sound if its kind doesn't explode.</summary>
    public override void DestroySelf()
    {
        burst();
        base.DestroySelf();
    }

    /// <summary>Removes the weapon at once, with the same explosion or effect as <see cref="DestroySelf"/>.</summary>
    public void DoDie()
    {
        burst();
        dispose();
    }

    void burst()
    {
        if (_CanExplode) explode();
        else
        {
            GamePlay.instance!.vfxManager.generateVFX(VFXType.RemoteAttackHit, null, Object.Position, default)?.playOnce(1, null, true);
            playBreakSound();
        }
    }

    void explode()
    {
        if (alreadyExplode) return;
        alreadyExplode = true;
        GamePlay.instance!.enemyWeaponManager.GenerateWeapon(WeaponType.ExplodeBullet, Object.Position2D, 0, Team.enemySide, owner)
            ?.Fire(default, default, true);
        SoundController.Instance.PlaySoundEvent(SoundController.SoundEvents.Play_Monster_MoHua_hit);
    }
}
