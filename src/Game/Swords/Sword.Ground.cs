using static Vorlane.SoundController;

namespace Vorlane;

// The part of Sword that lets it get stuck in the ground and come loose again.
public sealed partial class Sword
{
    /// <summary>Direction in which the sword comes out of the ground.</summary>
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

    // A sword that circles may dip down although its target is above. It glides over the ground then, instead of getting stuck again.
    bool shouldGlideOver(TerrainBlock ground) =>
        isFlyingToTarget && Vector2.Dot(swordHead.Velocity, ground.upperDir) < 0 && Vector2.Dot(targetPoint - headPos, ground.upperDir) > 0;

    // A fast sword is deep in the ground before the contact is reported, where no stroke could catch it.
    void limitPenetration(TerrainBlock ground)
    {
        const float maxDepth = .7f, lookBack = 2;
        exitDirection = ground.upperDir;
        var motion = headPos - preHeadPos;
        if (motion == default || landing.IsFalling) return; // a falling sword is already in its place
        var dir = Vector2.Normalize(motion);
        var from = preHeadPos - dir * lookBack;
        if (App.Current.Physics.RayCast(from, dir, Vector2.Distance(from, tip.Position2D),
            App.Current.Layers.Mask("TerrainBlock")) is not { Distance: > 0 } hit) return;
        exitDirection = -dir;
        Object.Position2D += exitDirection * Math.Max(0, Vector2.Dot(tip.Position2D - hit.Point, dir) - maxDepth);
    }

    // A stroke or a hit may have left the sword inside the ground, where nobody could catch it.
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

    // A sword that was knocked away may land flat or with its hilt in the ground. It is turned so that it stands on its tip.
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

    // Of several random angles, takes an upright one that differs enough from those of the swords nearby: none are parallel, and
    // no hilts cross.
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

    /// <summary>
    /// Returns how far beside x the sword is shown, so that it doesn't cover others. Takes the smallest offset with enough room,
    /// or else the one with the most.
    /// </summary>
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

    void spawnEffectFacing(VFXType type, Vector3 position, Vector2 direction)
    {
        if (spawnEffect(type, position, default) is not { } effect) return;
        if (direction != default) effect.Object.Up = direction;
        effect.playOnce(1, null, true);
    }

    // Stops loose swords that would sink through the ground, because their first contact was missed or a hit has pushed them in.
    void onGameCollisionStay(CollideAbility other)
    {
        if (other.type != ColliderType.terrain || !(isInState<FreeState>() || isInState<ReboundState>() || isInState<ShootState>())) return;
        if (isSolidGround(other) && other.owner is TerrainBlock ground && Vector2.Dot(swordHead.Velocity, ground.upperDir) < 0) hitGround(ground);
    }

    /// <summary>
    /// Frees the sword from the ground that it has left, or that has moved away. If it still touches other ground, it is stuck
    /// there.
    /// </summary>
    public override void onGameCollisionExit(CollideAbility other)
    {
        if (other.type == ColliderType.terrain && !isVirtual && other.owner is TerrainBlock) updateGround();
    }

    void updateGround()
    {
        stuckIn = findOverlappingGround();
        if (stuckIn is null) send(SwordEvent.ID.exitFreezeSub);
    }

    // Ground that is disabled or removed doesn't report the end of the contact.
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
