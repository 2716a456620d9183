using SoundEvents = Vorlane.SoundController.SoundEvents;

namespace Vorlane;

/// One of many. It flies through the place it was shot at and far beyond, and bursts on whatever stops it but the border.
public sealed class DanmakuBullet : BaseWeapon
{
    const float FarBeyond = 1920;

    [Authored] readonly VFXType _HitVFXType = VFXType.RemoteAttackHit;
    [Authored] readonly Trail? trail;

    Vector2 _MoveDir;
    bool _NeedPlayExplodeVFX;

    public override void Fire(Vector2 startPos, Vector2 targetPos, bool shootScaleEffect)
    {
        begin(targetPos - startPos);
        base.Fire(startPos, targetPos + _MoveDir * FarBeyond, shootScaleEffect: true);
    }

    public override void Fire(Vector2 targetPos, float speed)
    {
        begin(targetPos - Object.Place);
        base.Fire(targetPos + _MoveDir * FarBeyond, speed);
    }

    void begin(Vector2 way)
    {
        (_MoveDir, _NeedPlayExplodeVFX) = (Utils.Direction(default, way), true);
        Object.Right = _MoveDir;
        trail?.Clear();
    }

    public override void onMoveEnd(string callerInfo)
    {
        base.onMoveEnd(callerInfo);
        dispose();
    }

    public override void onGameCollisionEnter(CollideAbility other)
    {
        if (other.type == ColliderType.wall) _NeedPlayExplodeVFX = false;
        base.onGameCollisionEnter(other);
    }

    public override void DestroySelf()
    {
        if (!hasInit) return;
        var ahead = Object.Position + new Vector3(_MoveDir * .5f, 0);
        if (_NeedPlayExplodeVFX && _HitVFXType != VFXType.none)
            GamePlay.instance!.vfxManager.generateVFX(_HitVFXType, null, ahead, _MoveDir)?.playOnce(.8f, null, true);
        if (weaponType == WeaponType.MonkSprint) SoundController.Instance.PlaySoundEvent(SoundEvents.Play_WuSeng_Skill02_Hands_Hit);
        else if (weaponType is WeaponType.OxHorseBullet or WeaponType.JudgeDanmaku) burstOnStruck();
        base.DestroySelf();
    }
}
