using SoundEvents = Vorlane.SoundController.SoundEvents;

namespace Vorlane;

/// <summary>
/// A single bullet of a bullet pattern. It flies through its target point and far beyond, and bursts on whatever stops it, except
/// the level's border.
/// </summary>
public sealed class DanmakuBullet : BaseWeapon
{
    const float FarBeyond = 1920;

    [Authored] readonly VFXType _HitVFXType = VFXType.RemoteAttackHit;
    [Authored] readonly Trail? trail;

    Vector2 moveDir;
    bool needPlayExplodeVFX;

    /// <summary>
    /// Shoots the bullet from startPos, its current position, through targetPos and far beyond. Its speed is always adapted to
    /// the difficulty: shootScaleEffect is ignored.
    /// </summary>
    public override void Fire(Vector2 startPos, Vector2 targetPos, bool shootScaleEffect)
    {
        begin(targetPos - startPos);
        base.Fire(startPos, targetPos + moveDir * FarBeyond, shootScaleEffect: true);
    }

    /// <summary>
    /// Shoots the bullet from its current position through targetPos and far beyond. speed: in world units per second, before it
    /// is adapted to the difficulty.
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

    /// <summary>
    /// Called when the bullet has reached the end of its long flight. Removes it without a burst. callerInfo, the text given at
    /// the start of the flight, is only passed on to listeners.
    /// </summary>
    public override void onMoveEnd(string callerInfo)
    {
        base.onMoveEnd(callerInfo);
        dispose();
    }

    /// <summary>Handles the contact like any weapon. If it was the level's border, the bullet ends without a burst.</summary>
    public override void onGameCollisionEnter(CollideAbility other)
    {
        if (other.type == ColliderType.wall) needPlayExplodeVFX = false;
        base.onGameCollisionEnter(other);
    }

    /// <summary>Destroys the bullet, with the burst and the sound of its kind.</summary>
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
