using SoundEvents = Vorlane.SoundController.SoundEvents;

namespace Vorlane;

/// A boulder that rolls over friend and foe alike. What is marked for it turns it round, and two of them break each other.
public sealed class WeaponRollingStone : BaseWeapon
{
    const float STONE_RADIUS = 1;

    [Authored] readonly Body _Rigidbody2D = null!;

    /// As thrown by somebody who looks left.
    [Authored] readonly Vector2 _Velocity;
    [Authored] readonly float _AngularVelocity;

    float _InitGravityScale, _SpeedScale = 1;

    protected override void Wake() => _InitGravityScale = _Rigidbody2D.GravityScale;

    public override void unInit()
    {
        base.unInit();
        _Rigidbody2D.Velocity = default;
        stopLoop();
    }

    public override void Fire(Vector2 startPos, Vector2 targetPos, bool shootScaleEffect)
    {
        IsFired = true;
        curTeam = Team.neutral;
        float side = owner is BaseEnemy { faceDirection: PureMoveAbility.FaceDirection.right } ? -1 : 1;
        if (shootScaleEffect) _SpeedScale = UserDataManager.Instance.GetEnemyShootWeaponScale();
        _Rigidbody2D.Velocity = _Velocity * _SpeedScale * new Vector2(side, 1);
        _Rigidbody2D.GravityScale = _InitGravityScale * _SpeedScale * _SpeedScale;
        _Rigidbody2D.AngularVelocity = side * _AngularVelocity * _SpeedScale;
        play(SoundEvents.Play_Monster_GunShiGuai_Loop);
    }

    /// Neither hills nor time slow it down.
    protected override void Update()
    {
        if (IsFired && hasInit && _Rigidbody2D.Velocity != default) _Rigidbody2D.Velocity = Vector2.Normalize(_Rigidbody2D.Velocity) * _Velocity.Length() * _SpeedScale;
    }

    public override void onGameCollisionEnter(CollideAbility other)
    {
        base.onGameCollisionEnter(other);
        if (other.owner is IRollingStoneRebound) turnRound();
        else if (other.owner is WeaponRollingStone) DestroySelf();
        else if (other.type is ColliderType.enemy or ColliderType.hero) strike(other);
    }

    void turnRound()
    {
        _Rigidbody2D.Velocity *= new Vector2(-1, 1);
        _Rigidbody2D.AngularVelocity *= -1;
        play(SoundEvents.Play_Monster_GunShiGuai_ZhuangJi);
    }

    void strike(CollideAbility other)
    {
        if (other.type == ColliderType.hero) stopLoop();
        var (own, way) = (Object.Position, Vector3.Normalize(other.getCollisionCenter() - Object.Position));
        GamePlay.instance!.vfxManager.generateVFX(VFXType.RemoteAttackHit, null, own + way * STONE_RADIUS, default)?.playOnce(1, null, true);
        play(SoundEvents.Play_Monster_GunShiGuai_Hit);
    }

    public override void DestroySelf()
    {
        if (hasInit && isInView())
        {
            GamePlay.instance!.vfxManager.generateVFX(VFXType.rollStoneDDestory, null, Object.Position, default)?.playOnce(0, null, true);
            SoundController.Instance.PlaySoundEvent(SoundEvents.Play_Monster_GunShiGuai_RockBroke);
        }
        base.DestroySelf();
    }

    void stopLoop() => play(SoundEvents.Stop_Monster_GunShiGuai_Loop);
    void play(SoundEvents sound) => SoundController.Instance.PlaySoundEvent(sound, Object);
}
