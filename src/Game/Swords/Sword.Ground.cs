using static Vorlane.SoundController;

namespace Vorlane;

/// How it sticks in the ground, and comes loose again.
public sealed partial class Sword
{
    /// The way out of the ground from where it sticks.
    Vector2 wayOut = Vector2.UnitY;

    TerrainBlock? stuckIn;

    bool isSolidGround(CollideAbility other) => !isVirtual && other.owner is TerrainBlock ground && ground.getTerrainBodyEnable();

    void hitGround(TerrainBlock ground)
    {
        if (!hasInit) return;
        if (swingsLow(ground))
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
        pullOut(ground);
        send(SwordEvent.ID.freeze);
        landing.WhenLanded(() => showGroundHit(ground, -speed, isNeutral, wasShot));
    }

    /// It circled down as it was sent at something above: it glides over the ground, or it would stick where it has just come from.
    bool swingsLow(TerrainBlock ground) =>
        isAimed && Vector2.Dot(swordHead.Velocity, ground.upperDir) < 0 && Vector2.Dot(aimedAt - headPos, ground.upperDir) > 0;

    /// A quick one is deep in the ground before anybody hears of it, and no stroke would reach it there.
    void pullOut(TerrainBlock ground)
    {
        const float deepest = .7f, lookBack = 2;
        wayOut = ground.upperDir;
        var way = headPos - preHeadPos;
        if (way == default || landing.IsFalling) return; // a new one stands in its place, and only trembles
        var dir = Vector2.Normalize(way);
        var from = preHeadPos - dir * lookBack;
        if (App.Current.Physics.RayCast(from, dir, Vector2.Distance(from, tip.Position2D),
            App.Current.Layers.Mask("TerrainBlock")) is not { Distance: > 0 } surface) return;
        wayOut = -dir;
        Object.Position2D += wayOut * Math.Max(0, Vector2.Dot(tip.Position2D - surface.Point, dir) - deepest);
    }

    /// Where a stroke has left it inside the ground, or a blow has driven it in, it comes to the surface: nobody could take it there.
    void surface()
    {
        const float over = .4f, close = .05f;
        Span<Collider> found = new Collider[4];
        int count = isVirtual ? 0
            : App.Current.Physics.OverlapPoint(Object.Position2D - new Vector2(0, close), App.Current.Layers.Mask("TerrainBlock"), found);
        foreach (var collider in found[..count])
            if (collider.Get<CollideAbility>() is { } around && isSolidGround(around) && around.owner is TerrainBlock ground)
                Object.Position2D += ground.upperDir * Math.Max(0, over - heightOver(ground, Object.Position2D));
    }

    /// One that was knocked away comes down flat, or hilt first with its tassel in the earth: it turns over and stands.
    void standUp()
    {
        const float flattest = 70, lean = 35, near = 1.5f, depth = .2f;
        if (isVirtual || stuckIn is not { } ground) return;
        var place = Object.Position2D;
        bool isOnTop = place.X > ground.leftSurfacePointPos.X && place.X < ground.rightSurfacePointPos.X
            && Math.Abs(heightOver(ground, place)) < near;
        float upright = MathUtil.calculRotation(-ground.upperDir, Object.Rotation), leans = Object.Rotation - upright;
        if (!isOnTop || Math.Abs(leans) < flattest) return;
        bodies.stop();
        Object.Rotation = upright + MathF.CopySign(lean, leans);
        Object.Position2D -= ground.upperDir * (heightOver(ground, tip.Position2D) + depth);
    }

    static float heightOver(TerrainBlock ground, Vector2 place) => Vector2.Dot(place - ground.leftSurfacePointPos, ground.upperDir);

    void showGroundHit(TerrainBlock ground, Vector2 away, bool isNeutral, bool wasShot)
    {
        throwUpDust();
        bool isLight = type == SwordType.lightSword;
        var point = bodies.pulled.Object.Position - Vector3.UnitZ;
        if (!isNeutral) spawnUp(isLight ? VFXType.swordHitGround_LS : VFXType.swordHitGround_HS, point, away);
        if (wasShot) spawnUp(isLight ? VFXType.swordHitGround_Hard_LS : VFXType.swordHitGround_Hard_HS, point, away);
        if (isInState<FreezeState>())
        {
            landing.Quiver();
            if (Vector2.Dot(Object.Right, ground.upperDir) < 0 && ground.upperDir.Y > .5f) stand(ground);
            swordEffect.setFreezeGlow(true);
        }
        soundStuck();
    }

    void soundStuck() => sound.PlaySoundEvent(isHeavy ? SoundEvents.Play_ZhongJian_Luodi : SoundEvents.Play_Sword_Luodi, Object);

    void stand(TerrainBlock ground)
    {
        float x = tip.Position2D.X + toFreeGround(ground, tip.Position2D.X);
        landing.Stand(new(x, ground.getSurfacePosYByX(x)), leanAt(x));
    }

    /// Of a few draws the most upright one that differs enough from those beside it: no two are parallel, and no hilts cross.
    float leanAt(float x)
    {
        const float enough = 20, upright = 28;
        float most = isHeavy ? 9 : 42, best = 0, highest = float.NegativeInfinity;
        var swords = game.swordManager.getSwordsSet();
        for (int draws = 0; draws < 20; draws++)
        {
            float lean = App.Current.CosmeticRandom.Range(-most, most), difference = enough;
            for (int i = 0; i < swords.Count; i++)
                if (swords[i] is Sword other && other != this) difference = Math.Min(difference, other.landing.DifferenceTo(x, lean));
            float worth = difference - Math.Max(Math.Abs(lean) - upright, 0) / 2;
            if (worth > highest) (best, highest) = (lean, worth);
        }
        return best;
    }

    /// How far beside x it is seen, or two would look like one: as little as gives it a place of its own, else where there is most.
    float toFreeGround(TerrainBlock ground, float x)
    {
        const float room = 1.3f, farthest = 1.5f, step = .25f;
        float best = 0, most = -1;
        var swords = game.swordManager.getSwordsSet();
        for (float aside = 0; aside <= farthest; aside = aside > 0 ? -aside : step - aside)
        {
            var above = new Vector2(x + aside, ground.getSurfacePosYByX(x + aside) + step);
            if (TerrainBlockManager.blockBelow(above, 2 * step, out _) is null) continue; // beside a cliff
            float found = room;
            for (int i = 0; i < swords.Count; i++)
                if (swords[i] is Sword other && other != this && other.isInState<FreezeState>())
                    found = Math.Min(found, Math.Abs(x + aside - other.landing.SeenX));
            if (found > most) (best, most) = (aside, found);
        }
        return best;
    }

    void spawnUp(VFXType type, Vector3 at, Vector2 up)
    {
        if (spawn(type, at, default) is not { } effect) return;
        if (up != default) effect.Object.Up = up;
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
        if (other.type == ColliderType.terrain && !isVirtual && other.owner is TerrainBlock) comeLoose();
    }

    void comeLoose()
    {
        stuckIn = groundAround();
        if (stuckIn is null) send(SwordEvent.ID.exitFreezeSub);
    }

    /// Ground that is taken away doesn't tell of it.
    bool hasLostGround => stuckIn is not null && !(stuckIn.IsRunning && stuckIn.getTerrainBodyEnable());

    TerrainBlock? groundAround()
    {
        Span<Collider> found = new Collider[4];
        int count = App.Current.Physics.Overlap(Get<Collider>()!, App.Current.Layers.Mask("TerrainBlock"), found);
        foreach (var collider in found[..count])
            if (collider.Get<CollideAbility>() is { } ground && isSolidGround(ground)) return (TerrainBlock)ground.owner!;
        return null;
    }
}
