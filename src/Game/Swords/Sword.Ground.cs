using static Vorlane.SoundController;

namespace Vorlane;

/// How it sticks in the ground, and comes loose again.
public sealed partial class Sword
{
    /// The way out of the ground from where it sticks.
    Vector2 exitDirection = Vector2.UnitY;

    TerrainBlock? stuckIn;

    bool isSolidGround(CollideAbility other) => !isVirtual && other.owner is TerrainBlock ground && ground.getTerrainBodyEnable();

    void hitGround(TerrainBlock ground)
    {
        if (!hasInit) return;
        if (shouldGlideOver(ground))
        {
            setSpeed(swordHead.Velocity - ground.upperDir * Vector2.Dot(swordHead.Velocity, ground.upperDir));
            return;
        }
        bool wasShot = isInState<ShootState>();
        if (isHeavy && !isInState<FreeState>()) shakeCamera();
        ExplodeFire();
        setDivideDegree(0);
        var speed = swordHead.Velocity;
        bool isNeutral = curTeam == Team.neutral;
        stuckIn = ground;
        limitPenetration(ground);
        send(SwordEvent.ID.freeze);
        landing.WhenLanded(() => showGroundHit(ground, -speed, isNeutral, wasShot));
    }

    /// It circled down as it was sent at something above: it glides over the ground, or it would stick where it has just come from.
    bool shouldGlideOver(TerrainBlock ground) =>
        isAimed && Vector2.Dot(swordHead.Velocity, ground.upperDir) < 0 && Vector2.Dot(targetPoint - headPos, ground.upperDir) > 0;

    /// A quick one is deep in the ground before anybody hears of it, and no stroke would reach it there.
    void limitPenetration(TerrainBlock ground)
    {
        const float maxDepth = .7f, lookBack = 2;
        exitDirection = ground.upperDir;
        var motion = headPos - preHeadPos;
        if (motion == default || landing.IsFalling) return; // a new one stands in its place, and only trembles
        var dir = Vector2.Normalize(motion);
        var from = preHeadPos - dir * lookBack;
        if (App.Current.Physics.RayCast(from, dir, Vector2.Distance(from, tip.Position2D),
            App.Current.Layers.Mask("TerrainBlock")) is not { Distance: > 0 } hit) return;
        exitDirection = -dir;
        Object.Position2D += exitDirection * Math.Max(0, Vector2.Dot(tip.Position2D - hit.Point, dir) - maxDepth);
    }

    /// Where a stroke has left it inside the ground, or a blow has driven it in, it comes to the surface: nobody could take it there.
    void raiseToSurface()
    {
        const float minHeight = .4f, probeDepth = .05f;
        Span<Collider> found = new Collider[4];
        int count = isVirtual ? 0
            : App.Current.Physics.OverlapPoint(Object.Position2D - new Vector2(0, probeDepth), App.Current.Layers.Mask("TerrainBlock"), found);
        foreach (var collider in found[..count])
            if (collider.Get<CollideAbility>() is { } around && isSolidGround(around) && around.owner is TerrainBlock ground)
                Object.Position2D += ground.upperDir * Math.Max(0, minHeight - heightAbove(ground, Object.Position2D));
    }

    /// One that was knocked away comes down flat, or hilt first with its tassel in the earth: it turns over and stands.
    void turnUpright()
    {
        const float maxTilt = 70, newTilt = 35, maxHeight = 1.5f, depth = .2f;
        if (isVirtual || stuckIn is not { } ground) return;
        var position = Object.Position2D;
        bool isOnTop = position.X > ground.leftSurfacePointPos.X && position.X < ground.rightSurfacePointPos.X
            && Math.Abs(heightAbove(ground, position)) < maxHeight;
        float upright = MathUtil.calculRotation(-ground.upperDir, Object.Rotation), tilt = Object.Rotation - upright;
        if (!isOnTop || Math.Abs(tilt) < maxTilt) return;
        bodies.stop();
        Object.Rotation = upright + MathF.CopySign(newTilt, tilt);
        Object.Position2D -= ground.upperDir * (heightAbove(ground, tip.Position2D) + depth);
    }

    static float heightAbove(TerrainBlock ground, Vector2 point) => Vector2.Dot(point - ground.leftSurfacePointPos, ground.upperDir);

    void showGroundHit(TerrainBlock ground, Vector2 away, bool isNeutral, bool wasShot)
    {
        throwUpDust();
        bool isLight = type == SwordType.lightSword;
        var point = bodies.pulledBody.Object.Position - Vector3.UnitZ;
        if (!isNeutral) spawnEffectFacing(isLight ? VFXType.swordHitGround_LS : VFXType.swordHitGround_HS, point, away);
        if (wasShot) spawnEffectFacing(isLight ? VFXType.swordHitGround_Hard_LS : VFXType.swordHitGround_Hard_HS, point, away);
        if (isInState<FreezeState>())
        {
            landing.Quiver();
            if (Vector2.Dot(Object.Right, ground.upperDir) < 0 && ground.upperDir.Y > .5f) showStanding(ground);
            swordEffect.setFreezeGlow(true);
        }
        playStuckSound();
    }

    void playStuckSound() => sound.PlaySoundEvent(isHeavy ? SoundEvents.Play_ZhongJian_Luodi : SoundEvents.Play_Sword_Luodi, Object);

    void showStanding(TerrainBlock ground)
    {
        float x = tip.Position2D.X + offsetToFreeGround(ground, tip.Position2D.X);
        landing.Stand(new(x, ground.getSurfacePosYByX(x)), chooseLean(x));
    }

    /// Of a few draws the most upright one that differs enough from those beside it: no two are parallel, and no hilts cross.
    float chooseLean(float x)
    {
        const float minDifference = 20, preferredLean = 28;
        float maxLean = isHeavy ? 9 : 42, best = 0, bestScore = float.NegativeInfinity;
        var swords = game.swordManager.getSwordsSet();
        for (int attempt = 0; attempt < 20; attempt++)
        {
            float lean = App.Current.CosmeticRandom.Range(-maxLean, maxLean), difference = minDifference;
            for (int i = 0; i < swords.Count; i++)
                if (swords[i] is Sword other && other != this) difference = Math.Min(difference, other.landing.LeanDifferenceTo(x, lean));
            float score = difference - Math.Max(Math.Abs(lean) - preferredLean, 0) / 2;
            if (score > bestScore) (best, bestScore) = (lean, score);
        }
        return best;
    }

    /// How far beside x it is seen, or two would look like one: as little as gives it a place of its own, else where there is most.
    float offsetToFreeGround(TerrainBlock ground, float x)
    {
        const float enoughGap = 1.3f, maxOffset = 1.5f, step = .25f;
        float bestOffset = 0, bestGap = -1;
        var swords = game.swordManager.getSwordsSet();
        for (float offset = 0; offset <= maxOffset; offset = offset > 0 ? -offset : step - offset)
        {
            var above = new Vector2(x + offset, ground.getSurfacePosYByX(x + offset) + step);
            if (TerrainBlockManager.blockBelow(above, 2 * step, out _) is null) continue; // beside a cliff
            float gap = enoughGap;
            for (int i = 0; i < swords.Count; i++)
                if (swords[i] is Sword other && other != this && other.isInState<FreezeState>())
                    gap = Math.Min(gap, Math.Abs(x + offset - other.landing.GroundX));
            if (gap > bestGap) (bestOffset, bestGap) = (offset, gap);
        }
        return bestOffset;
    }

    void spawnEffectFacing(VFXType type, Vector3 at, Vector2 direction)
    {
        if (spawnEffect(type, at, default) is not { } effect) return;
        if (direction != default) effect.Object.Up = direction;
        effect.playOnce(1, null, true);
    }

    /// Loose ones that slip past the moment of touching, or are knocked about inside, don't sink through the ground.
    void onGameCollisionStay(CollideAbility other)
    {
        if (other.type != ColliderType.terrain || !(isInState<FreeState>() || isInState<ReboundState>() || isInState<ShootState>())) return;
        if (isSolidGround(other) && other.owner is TerrainBlock ground && Vector2.Dot(swordHead.Velocity, ground.upperDir) < 0) hitGround(ground);
    }

    /// It has left the ground, or the ground it. Where there is more of it, the sword sticks in that.
    public override void onGameCollisionExit(CollideAbility other)
    {
        if (other.type == ColliderType.terrain && !isVirtual && other.owner is TerrainBlock) updateGround();
    }

    void updateGround()
    {
        stuckIn = findOverlappingGround();
        if (stuckIn is null) send(SwordEvent.ID.exitFreezeSub);
    }

    /// Ground that is taken away doesn't tell of it.
    bool hasLostGround => stuckIn is not null && !(stuckIn.IsRunning && stuckIn.getTerrainBodyEnable());

    TerrainBlock? findOverlappingGround()
    {
        Span<Collider> found = new Collider[4];
        int count = App.Current.Physics.Overlap(Get<Collider>()!, App.Current.Layers.Mask("TerrainBlock"), found);
        foreach (var collider in found[..count])
            if (collider.Get<CollideAbility>() is { } ground && isSolidGround(ground)) return (TerrainBlock)ground.owner!;
        return null;
    }
}
