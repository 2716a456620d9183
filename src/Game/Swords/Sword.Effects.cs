namespace Vorlane;

// The part of Sword that shows the effects of hits and shots.
public sealed partial class Sword
{
    VFXActor? spawnEffect(VFXType type, Vector3 position, Vector2 dir) => game.vfxManager.generateVFX(type, null, position, dir);

    void throwUpDust() =>
        spawnEffect(type == SwordType.lightSword ? VFXType.swordHitGround_Smoke_LS : VFXType.swordHitGround_Smoke_HS, tip.Position, default)
            ?.playOnce(1, null, true);

    static void shakeCamera() => CameraManager.instance?.ShakeCamera();

    // The ring is shown once per collision, the sparks for each of the two swords.
    void PlayCollideVFX(SceneObject otherObj, Vector2 dir, SwordToSwordCollision? otherSword)
    {
        if (!hasInit || isInState<ReboundState>()) return;
        var right = new Vector3(Object.Right, 0);
        bool isAlone = otherSword is not null || game.oneTimeJudgeHelper.isFirstReport(otherObj, otherObj); // once for several swords
        if (isAlone && game.oneTimeJudgeHelper.isFirstReport(Object, otherObj))
            playClash(Object.Position + .3f * right - Vector3.UnitZ, dir, otherSword?.type ?? SwordType.none);
        if (isVirtual) return;
        var sparkle = spawnEffect(
            isHeavy ? VFXType.swordHitSparkle_HS : VFXType.swordHitSparkle_LS, getBodyPos() + .2f * right - Vector3.UnitZ, default);
        sparkle?.Rotate(dir.Length() < .0001f ? Vector2.UnitY : dir);
        sparkle?.playOnce(1, null, true);
    }

    void playClash(Vector3 position, Vector2 dir, SwordType otherType)
    {
        if (isHeavy || otherType == SwordType.heavySword) spawnEffect(VFXType.swordHitCircle_HS, position, dir)?.playOnce(0, null, true);
        else if (isVirtual && otherType == SwordType.virtualSword) spawnEffect(VFXType.swordVirtualHit, position, dir)?.playOnce(1, null, true);
        else spawnEffect(VFXType.swordHitCircle_LS, position, dir)?.playOnce(0, null, true);
    }

    // Of several simultaneous hits, only the first has the full effect. That of a shot at an enemy becomes larger with the skill level.
    void showHit(BaseActor? target)
    {
        var (smallEffect, fullEffect, skill) = isHeavy
            ? (VFXType.swordHit_HS, VFXType.swordHit_Hard_HS_1, HeroSkillType.heavySwordStream)
            : (VFXType.swordHit_LS, VFXType.swordHit_Hard_LS_1, HeroSkillType.lightSwordStream);
        bool isShot = isInState<ShootState>();
        bool isFirst = target is null ? isShot : game.oneTimeJudgeHelper.isFirstReport(target.Object, target.Object);
        var enemy = target as BaseEnemy;
        // An enemy that this hit defeats is cut in two by an effect of its own.
        bool isCut = enemy is { isGiant: false } && !enemy.isDefeatedBy(damage), isGiantShot = isShot && enemy is { isGiant: true };
        var effect = isFirst && (isGiantShot || isCut) ? fullEffect + (isShot ? effectVariant(skill) : 0)
            : !isFirst || enemy is not null || isHeavy || target is DanmakuBullet ? smallEffect
            : VFXType.RemoteAttackHit; // danmaku bullets have their own effect
        var direction = enemy?.turnAwayFromHero(swordHead.Velocity) ?? swordHead.Velocity;
        spawnEffect(effect, tip.Position + offsetIntoTarget(target), direction)?.playOnce(1.5f, null, true);
        if (isCut) enemy!.slashThrough(direction, isHeavy);
    }

    // The tip has only touched the outline of the target, so the effect is moved towards its centre.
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

    /// <summary>Shows the effect at the beginning of a shot.</summary>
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
