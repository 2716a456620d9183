namespace Vorlane;

/// What is seen where it strikes.
public sealed partial class Sword
{
    VFXActor? spawn(VFXType type, Vector3 at, Vector2 dir) => game.vfxManager.generateVFX(type, null, at, dir);

    void throwUpDust() =>
        spawn(type == SwordType.lightSword ? VFXType.swordHitGround_Smoke_LS : VFXType.swordHitGround_Smoke_HS, tip.Position, default)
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
        var sparkle = spawn(isHeavy ? VFXType.swordHitSparkle_HS : VFXType.swordHitSparkle_LS, getBodyPos() + .2f * right - Vector3.UnitZ, default);
        sparkle?.Rotate(dir.Length() < .0001f ? Vector2.UnitY : dir);
        sparkle?.playOnce(1, null, true);
    }

    void playClash(Vector3 at, Vector2 dir, SwordType otherType)
    {
        if (isHeavy || otherType == SwordType.heavySword) spawn(VFXType.swordHitCircle_HS, at, dir)?.playOnce(0, null, true);
        else if (isVirtual && otherType == SwordType.virtualSword) spawn(VFXType.swordVirtualHit, at, dir)?.playOnce(1, null, true);
        else spawn(VFXType.swordHitCircle_LS, at, dir)?.playOnce(0, null, true);
    }

    /// Where several strike the same at once only the first leaves a stroke, and others less. It is jade on enemies, and larger with stronger skills.
    void showHit(BaseActor? target)
    {
        var (less, stroke, skill) = isHeavy
            ? (VFXType.swordHit_HS, VFXType.swordHit_Hard_HS_1, HeroSkillType.heavySwordStream)
            : (VFXType.swordHit_LS, VFXType.swordHit_Hard_LS_1, HeroSkillType.lightSwordStream);
        bool isShot = isInState<ShootState>();
        bool isFirst = target is null ? isShot : game.oneTimeJudgeHelper.isFirstReport(target.Object, target.Object);
        var enemy = target as BaseEnemy;
        bool isTorn = isShot && enemy is { isGiant: true }, isCut = enemy is { isGiant: false } && !enemy.fallsTo(damage); // who falls is cut in two
        var look = isFirst && (isTorn || isCut) ? stroke + (isShot ? stepsAbove(skill) : 0)
            : !isFirst || enemy is not null || isHeavy || target is DanmakuBullet ? less : VFXType.RemoteAttackHit; // a shot bursts by itself
        var way = enemy?.clearOfHer(swordHead.Velocity) ?? swordHead.Velocity;
        spawn(look, tip.Position + intoBody(target), way)?.playOnce(1.5f, null, true);
        if (isCut) enemy!.slashThrough(way, isHeavy);
    }

    /// It has touched only the border of whom it strikes.
    Vector3 intoBody(BaseActor? target)
    {
        const float deepest = 1.4f;
        if (target is null) return default;
        var way = target.getAimPos().AsVector2() - tip.Position2D;
        return new(way * (deepest / Math.Max(way.Length(), deepest)), 0);
    }

    int stepsAbove(HeroSkillType skill) => CurHolder switch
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
        if (spawn(first + stepsAbove(skill), from.Position, default) is not { } burst) return;
        burst.Object.Right = destPos - Object.Position2D;
        burst.playOnce(time, null, true);
    }
}
