namespace Vorlane;

/// What is seen where it strikes.
public sealed partial class Sword
{
    VFXActor? spawnEffect(VFXType type, Vector3 at, Vector2 dir) => game.vfxManager.generateVFX(type, null, at, dir);

    void throwUpDust() =>
        spawnEffect(type == SwordType.lightSword ? VFXType.swordHitGround_Smoke_LS : VFXType.swordHitGround_Smoke_HS, tip.Position, default)
            ?.playOnce(1, null, true);

    static void shakeCamera() => CameraManager.instance?.ShakeCamera();

    /// The ring is seen once, the sparks of each sword.
    void PlayCollideVFX(SceneObject otherObj, Vector2 dir, SwordToSwordCollision? otherSword)
    {
        if (!hasInit || isInState<ReboundState>()) return;
        var right = new Vector3(Object.Right, 0);
        bool isAlone = otherSword is not null || game.oneTimeJudgeHelper.isFirstReport(otherObj, otherObj); // many may meet one shield at once
        if (isAlone && game.oneTimeJudgeHelper.isFirstReport(Object, otherObj))
            playClash(Object.Position + .3f * right - Vector3.UnitZ, dir, otherSword?.type ?? SwordType.none);
        if (isVirtual) return;
        var sparkle = spawnEffect(isHeavy ? VFXType.swordHitSparkle_HS : VFXType.swordHitSparkle_LS, getBodyPos() + .2f * right - Vector3.UnitZ, default);
        sparkle?.Rotate(dir.Length() < .0001f ? Vector2.UnitY : dir);
        sparkle?.playOnce(1, null, true);
    }

    void playClash(Vector3 at, Vector2 dir, SwordType otherType)
    {
        if (isHeavy || otherType == SwordType.heavySword) spawnEffect(VFXType.swordHitCircle_HS, at, dir)?.playOnce(0, null, true);
        else if (isVirtual && otherType == SwordType.virtualSword) spawnEffect(VFXType.swordVirtualHit, at, dir)?.playOnce(1, null, true);
        else spawnEffect(VFXType.swordHitCircle_LS, at, dir)?.playOnce(0, null, true);
    }

    /// Where several strike the same at once only the first leaves a stroke, and others less. It is jade on enemies, and larger with stronger skills.
    void showHit(BaseActor? target)
    {
        var (smallEffect, fullEffect, skill) = isHeavy
            ? (VFXType.swordHit_HS, VFXType.swordHit_Hard_HS_1, HeroSkillType.heavySwordStream)
            : (VFXType.swordHit_LS, VFXType.swordHit_Hard_LS_1, HeroSkillType.lightSwordStream);
        bool isShot = isInState<ShootState>();
        bool isFirst = target is null ? isShot : game.oneTimeJudgeHelper.isFirstReport(target.Object, target.Object);
        var enemy = target as BaseEnemy;
        bool isTorn = isShot && enemy is { isGiant: true }, isCut = enemy is { isGiant: false } && !enemy.fallsTo(damage); // who falls is cut in two
        var effect = isFirst && (isTorn || isCut) ? fullEffect + (isShot ? effectVariant(skill) : 0)
            : !isFirst || enemy is not null || isHeavy || target is DanmakuBullet ? smallEffect : VFXType.RemoteAttackHit; // a shot bursts by itself
        var direction = enemy?.clearOfHer(swordHead.Velocity) ?? swordHead.Velocity;
        spawnEffect(effect, tip.Position + offsetIntoTarget(target), direction)?.playOnce(1.5f, null, true);
        if (isCut) enemy!.slashThrough(direction, isHeavy);
    }

    /// It has touched only the border of whom it strikes.
    Vector3 offsetIntoTarget(BaseActor? target)
    {
        const float maxDepth = 1.4f;
        if (target is null) return default;
        var offset = target.getAimPos().AsVector2() - tip.Position2D;
        return new(offset * (maxDepth / Math.Max(offset.Length(), maxDepth)), 0);
    }

    int effectVariant(HeroSkillType skill) => CurHolder switch
    {
        Holder.Hero => Math.Max(skillLevel(skill) - 1, 0),
        Holder.Boss => 3,
        _ => 0,
    };

    /// When a shot leaves.
    void shootVFX(Vector2 destPos)
    {
        var (first, skill, from, time) = isHeavy
            ? (VFXType.heroHeavySwordShootBurst01, HeroSkillType.heavySwordStream, _ShootBurstEffectPoint ?? Object, .8f)
            : (VFXType.heroSwordShootBurst01, HeroSkillType.lightSwordStream, Object, .5f);
        if (spawnEffect(first + effectVariant(skill), from.Position, default) is not { } burst) return;
        burst.Object.Right = destPos - Object.Position2D;
        burst.playOnce(time, null, true);
    }
}
