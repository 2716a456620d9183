using static Vorlane.SoundController;

namespace Vorlane;

// The part of YuJianSword about the damage that it deals and takes.
public sealed partial class YuJianSword
{
    const float LostControllerDuration = .3f, ReboundImpulse = 5;

    int dataDamage, yjDamage;

    /// <summary>Seconds until the sword can be steered again after a collision.</summary>
    float reboundTime;

    bool isFull => health.curResilience >= health.maxResilience;

    // ---- damage to others

    /// <summary>
    /// Returns true if the player steers the sword, and the target isn't a ghost. extraData: false for a ghost, true for other
    /// targets. instanceID has no effect.
    /// </summary>
    public bool canHurtObject(int instanceID, object? extraData) => curTeam != Team.neutral && extraData is true && CanAttack;

    /// <summary>Called after the sword has hit something. Does nothing. instanceID: Id of the object that was hit.</summary>
    public void afterHurtObject(int instanceID) { }

    /// <summary>
    /// Returns the damage of a hit, which is doubled while the sword has all its lives. Call it once for each hit, because
    /// critical hits are random. selfLife has no effect.
    /// </summary>
    public DamageInfo getDamage(float selfLife) => DamageInfo.FromSword(curTeam, yjDamage) with { OtherPos = Object.Position2D };

    // ---- collisions

    /// <summary>
    /// Throws the sword back and takes one of its lives, if it touches an enemy (except ghosts), the ground, a shield, a thrown
    /// weapon or a mechanism that can be hit. Without lives the sword breaks, and the hero falls. Does nothing while she is dead.
    /// </summary>
    public override void onGameCollisionEnter(CollideAbility other)
    {
        if (other.curTeam == Team.playerSide || game.hero is not { curHealth: > 0 }) return;
        if (other.owner is { } target) sound.PlaySwordHit(target.MatType, type, shootHit: true, Object);
        switch (other.type)
        {
            case ColliderType.enemyWeapon when other.owner is BaseWeapon weapon && weapon.IsBounce():
            case ColliderType.shield when other.owner is Shield:
                PlayCollideVFX(other.Object, -moveBody.Velocity);
                reduceLife(other);
                break;
            case ColliderType.shield:
                App.Current.Journal.Error($"{other.owner} is not EnemyShield, but ColliderType = shield");
                break;
            case ColliderType.enemy when other.owner is not BaseEnemy enemy || enemy.getCanHurtByNormalSword(): // the sword passes through ghosts
            case ColliderType.terrain:
            case ColliderType.gear when other.owner is IDamageHandler:
                reduceLife(other);
                break;
        }
    }

    void reduceLife(CollideAbility other)
    {
        if (CanAttack) playHitEffect(isFull ? VFXType.HeavySword_Crit : VFXType.swordHit_Hard_HS_1 + Math.Min(skillLevel, 4) - 1, moveBody.Velocity);
        rebound(getReboundSource(other));
        health.setResilience(health.curResilience - 1);
        CameraManager.instance?.ShakeCamera();
        ExplodeFire();
        if (health.curResilience > 0) return;
        var position = Object.Position;
        unInit();
        eventHelper.fireEvent(CommonEvent.ID.onHeroDieReq, HeroDeathType.Fall);
        game.vfxManager.generateVFX(VFXType.HeavySword_Broken, null, position, swordTrans.Right)?.playOnce(1.5f, null, true);
        sound.PlaySoundEvent(SoundEvents.Play_HeavySowrdBroken);
    }

    void playHitEffect(VFXType type, Vector2 dir)
    {
        var hit = game.vfxManager.generateVFX(type, null, _HitEffectPoint.Position, dir);
        hit?.playOnce(1.5f, null, true);
    }

    /// <summary>
    /// Returns the point from which the sword is thrown back. The centre of long terrain may be anywhere, so there it is thrown
    /// back along the surface normal or its own path.
    /// </summary>
    Vector2 getReboundSource(CollideAbility other)
    {
        if (other.owner is not TerrainBlock ground) return other.getCollisionCenter().AsVector2();
        bool isAbove = Vector2.Dot(Object.Position2D - ground.leftSurfacePointPos, ground.upperDir) > 0;
        return Object.Position2D + (isAbove ? -ground.upperDir : moveDir == default ? -Vector2.UnitY : moveDir);
    }

    void rebound(Vector2 from)
    {
        reboundTime = LostControllerDuration;
        colliJudgeAbility!.canReceiveCollision = false;
        var away = Object.Position2D - from;
        moveBody.Velocity = default;
        if (away != default) moveBody.AddImpulse(Vector2.Normalize(away) * ReboundImpulse);
    }

    void PlayCollideVFX(SceneObject otherObj, Vector2 dir)
    {
        if (!hasInit) return;
        if (game.oneTimeJudgeHelper.isFirstReport(Object, otherObj))
            game.vfxManager.generateVFX(VFXType.swordHitCircle_HS, null, _HitEffectPoint.Position - Vector3.UnitZ, default)?.playOnce(0, null, true);
        game.vfxManager.generateVFX(VFXType.swordHitSparkle_HS, null, _HitEffectPoint.Position, dir)?.playOnce(1, null, true);
    }

    /// <summary>
    /// Called when the ridden sword collides with an enemy's sword. A heavy one throws the ridden sword back, which costs no
    /// life. A light one only causes sparks. Nothing happens while the player doesn't steer. other: collision detector of the
    /// enemy's sword. me: that of this sword.
    /// </summary>
    public void performSwordCollision(SwordToSwordCollision other, SwordToSwordCollision me)
    {
        if (other.team == curTeam || other.team == Team.neutral || curTeam == Team.neutral) return;
        if (other.type is not (SwordType.lightSword or SwordType.heavySword or SwordType.heavyWaveSword)) return;
        PlayCollideVFX(other.Object, -moveBody.Velocity);
        if (other.type is not SwordType.lightSword) rebound(other.Object.Position2D);
    }

    // ---- fire of the talisman, renewed each time the player starts to steer

    VFXActor? fireVFX;

    /// <summary>True while the sword is on fire. The fire ends when the player stops steering.</summary>
    public bool IsBurning => fireVFX is not null;

    /// <summary>Sets the sword on fire, so that it explodes at each hit.</summary>
    public void GenerateFire() =>
        (fireVFX ??= game.vfxManager.generateVFX(VFXType.swordFire, modelRoot, modelRoot.Position, default))?.playLoop(0, null, true);

    /// <summary>Triggers an explosion that hurts enemies, if the sword is on fire. The fire continues.</summary>
    public void ExplodeFire()
    {
        if (IsBurning) game.enemyWeaponManager.GenerateExplodeBullet(Object.Position2D, 0, Team.playerSide);
    }

    public void DisponseFire()
    {
        fireVFX?.die();
        fireVFX = null;
    }
}
