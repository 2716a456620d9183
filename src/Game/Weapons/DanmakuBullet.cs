using SoundEvents = Vorlane.SoundController.SoundEvents;

namespace Vorlane;

/// <summary>
/// A bullet of a barrage. It flies through the point it was shot at and far beyond, and bursts on everything that stops it except the
/// level's border.
/// </summary>
public sealed class DanmakuBullet : BaseWeapon
{
    const float FarBeyond = 1920;

    [Authored] readonly VFXType _HitVFXType = VFXType.RemoteAttackHit;
    [Authored] readonly Trail? trail;

    Vector2 moveDir;
    bool needPlayExplodeVFX;

    public override void Fire(Vector2 startPos, Vector2 targetPos, bool shootScaleEffect)
    {
        begin(targetPos - startPos);
        base.Fire(startPos, targetPos + moveDir * FarBeyond, shootScaleEffect: true);
    }

    public override void Fire(Vector2 targetPos, float speed)
    {
        begin(targetPos - Object.Position2D);
        base.Fire(targetPos + moveDir * FarBeyond, speed);
    }

    void begin(Vector2 way)
    {
        (moveDir, needPlayExplodeVFX) = (Utils.Direction(default, way), true);
        Object.Right = moveDir;
        trail?.Clear();
    }

    public override void onMoveEnd(string callerInfo)
    {
        base.onMoveEnd(callerInfo);
        dispose();
    }

    public override void onGameCollisionEnter(CollideAbility other)
    {
        if (other.type == ColliderType.wall) needPlayExplodeVFX = false;
        base.onGameCollisionEnter(other);
    }

    public override void DestroySelf()
    {
        if (!hasInit) return;
        var ahead = Object.Position + new Vector3(moveDir * .5f, 0);
        if (needPlayExplodeVFX && _HitVFXType != VFXType.none)
            GamePlay.instance!.vfxManager.generateVFX(_HitVFXType, null, ahead, moveDir)?.playOnce(.8f, null, true);
        if (weaponType == WeaponType.MonkSprint) SoundController.Instance.PlaySoundEvent(SoundEvents.Play_WuSeng_Skill02_Hands_Hit);
        else if (weaponType is WeaponType.OxHorseBullet or WeaponType.JudgeDanmaku) playBreakSound();
        base.DestroySelf();
    }
}
