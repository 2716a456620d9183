using SoundEvents = Vorlane.SoundController.SoundEvents;

namespace Vorlane;

/// <summary>
/// A bullet of a bullet pattern. It flies through the point it was shot at and far beyond, and bursts on everything that stops it
/// except the level's border.
/// </summary>
public sealed class DanmakuBullet : BaseWeapon
{
    const float FarBeyond = 1920;

    [Authored] readonly VFXType _HitVFXType = VFXType.RemoteAttackHit;
    [Authored] readonly Trail? trail;

    Vector2 moveDir;
    bool needPlayExplodeVFX;

    /// <summary>
    /// Shoots the bullet through targetPos and far beyond. The speed is always adapted to the difficulty, whatever
    /// shootScaleEffect says.
    /// </summary>
    public override void Fire(Vector2 startPos, Vector2 targetPos, bool shootScaleEffect)
    {
        begin(targetPos - startPos);
        base.Fire(startPos, targetPos + moveDir * FarBeyond, shootScaleEffect: true);
    }

    /// <summary>
    /// Shoots the bullet through a point and far beyond. speed is in world units per second, before it is adapted to the
    /// difficulty.
    /// </summary>
    public override void Fire(Vector2 targetPos, float speed)
    {
        begin(targetPos - Object.Position2D);
        base.Fire(targetPos + moveDir * FarBeyond, speed);
    }

    void begin(Vector2 direction)
    {
        (moveDir, needPlayExplodeVFX) = (Utils.Direction(default, direction), true);
        Object.Right = moveDir;
        trail?.Clear();
    }

    /// <summary>Removes the bullet at the end of its flight, without a burst.</summary>
    public override void onMoveEnd(string callerInfo)
    {
        base.onMoveEnd(callerInfo);
        dispose();
    }

    /// <summary>Handles the contact like any weapon. If it is the level's border, the bullet then ends without a burst.</summary>
    public override void onGameCollisionEnter(CollideAbility other)
    {
        if (other.type == ColliderType.wall) needPlayExplodeVFX = false;
        base.onGameCollisionEnter(other);
    }

    /// <summary>Destroys the bullet with a burst just ahead of it, and the sound of its kind.</summary>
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
