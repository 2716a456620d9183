namespace Vorlane;

/// <summary>A weapon that is thrown in an arc. Some kinds explode at the end.</summary>
public sealed class WeaponParabolic : BaseWeapon
{
    [Authored] readonly VFXActor? _TailEffect;
    [Authored] readonly bool _CanExplode;

    bool alreadyExplode;

    public override void init()
    {
        base.init();
        alreadyExplode = false;
        _TailEffect?.init();
        _TailEffect?.playLoop(0, null, true);
        _TailEffect?.ClearTrail();
    }

    public override void unInit()
    {
        base.unInit();
        _TailEffect?.stop();
        _TailEffect?.unInit();
    }

    // After a curved move, the weapon flies straight on.
    protected override void moveCallBack(string callerInfo)
    {
        moveAbility!.setSpaceMoveParam(new(PureMoveAbility.moveMethod.polyLine, configData.moveEase));
        flyOn(moveAbility.tangentVec);
    }

    public override void DestroySelf()
    {
        burst();
        base.DestroySelf();
    }

    /// <summary>Removes the weapon immediately, with all effects of its end.</summary>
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
