using static Vorlane.SoundController;

namespace Vorlane;

/// What happens when it touches something.
public sealed partial class Sword
{
    /// What it meets first on its way through this frame.
    CollideAbility? getFirstColliderInOneFrame(string layerName)
    {
        var way = headPos - _preHeadPos;
        return way == default ? null
            : App.Current.Physics.RayCast(_preHeadPos, way, way.Length() + 1, App.Current.Layers.Mask(layerName))?.Collider.Get<CollideAbility>();
    }

    /// Only heavy swords go through one thing to the next.
    bool isBehindAnother(CollideAbility other) => !isHeavy
        && (getFirstColliderInOneFrame("Common") ?? getFirstColliderInOneFrame("TerrainBlock")) is { } first
        && first != other && first.curTeam != curTeam;

    public override void onGameCollisionEnter(CollideAbility other)
    {
        if (isBehindAnother(other)) return;
        switch (other.type)
        {
            case ColliderType.hero when curTeam == Team.enemySide:
            case ColliderType.enemy when curTeam == Team.playerSide && (isVirtual || other.owner is BaseEnemy enemy && enemy.getCanHurtByNormalSword()):
            case ColliderType.gear when curTeam == Team.playerSide && other.owner is IDamageHandler:
                hurt(other);
                break;
            case ColliderType.enemyWeapon when curTeam != Team.enemySide && other.owner is BaseWeapon { ConfigData.isInvincible: false } weapon:
                meetWeapon(other, weapon);
                break;
            case ColliderType.terrain when isSolidGround(other):
                hitGround((TerrainBlock)other.owner!);
                break;
            case ColliderType.shield when other.curTeam != curTeam:
                meetShield(other);
                break;
            case ColliderType.wall:
                send(SwordEvent.ID.dead);
                break;
        }
    }

    void hurt(CollideAbility other) => reduceLife(true, other.owner?.MatType ?? MaterialType.None);

    void meetWeapon(CollideAbility other, BaseWeapon weapon)
    {
        if (weapon is InkLaserWeapon && type != SwordType.lightSword) return; // only light swords mind a beam
        if (!weapon.IsBounce() || isVirtual)
        {
            if (!isHeavy) hurt(other);
            return;
        }
        var dir = weapon.getReboundDirection(headPos, swordHead.Velocity);
        PlayCollideVFX(weapon.Object, dir, null);
        if (isHeavy) hurt(other);
        else rebound(weapon.Object, dir, 1, 1, weapon.MatType);
    }

    void meetShield(CollideAbility other)
    {
        if (other.owner is not Shield shield)
        {
            App.Current.Journal.Error($"{other.owner} is not EnemyShield, but ColliderType = shield");
            return;
        }
        if (curTeam == Team.neutral) return;
        PlayCollideVFX(shield.Object, -swordHead.Velocity, null);
        if (type == SwordType.lightSword) rebound(shield.Object, -swordHead.Velocity, 1, 1, shield.MatType);
        else reduceLife(false, shield.MatType);
    }

    // ---- the ground

    /// From where it sticks.
    Vector2 wayOut = Vector2.UnitY;

    TerrainBlock? stuckIn;

    bool isSolidGround(CollideAbility other) => !isVirtual && other.owner is TerrainBlock ground && ground.getTerrainBodyEnable();

    void hitGround(TerrainBlock ground)
    {
        if (!hasInit) return;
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

    /// A quick one is deep in the ground before anybody hears of it, and no stroke would reach it there.
    void pullOut(TerrainBlock ground)
    {
        const float deepest = .7f, lookBack = 2;
        wayOut = ground.upperDir;
        var way = headPos - _preHeadPos;
        if (way == default) return;
        var dir = Vector2.Normalize(way);
        var from = _preHeadPos - dir * lookBack;
        if (App.Current.Physics.RayCast(from, dir, Vector2.Distance(from, tip.Place), App.Current.Layers.Mask("TerrainBlock")) is not { Distance: > 0 } surface) return;
        wayOut = -dir;
        Object.Place += wayOut * Math.Max(0, Vector2.Dot(tip.Place - surface.Point, dir) - deepest);
    }

    /// Where a stroke has left it inside the ground, or a blow has driven it in, it comes to the surface: nobody could take it there.
    void surface()
    {
        const float over = .4f;
        Span<Collider> found = new Collider[4];
        int count = isVirtual ? 0 : App.Current.Physics.OverlapPoint(Object.Place, App.Current.Layers.Mask("TerrainBlock"), found);
        foreach (var collider in found[..count])
            if (collider.Get<CollideAbility>() is { } around && isSolidGround(around) && around.owner is TerrainBlock ground)
                Object.Place += ground.upperDir * Math.Max(0, over + Vector2.Dot(ground.leftSurfacePointPos - Object.Place, ground.upperDir));
    }

    void showGroundHit(TerrainBlock ground, Vector2 away, bool isNeutral, bool wasShot)
    {
        throwUpDust();
        bool isLight = type == SwordType.lightSword;
        var point = bodies.pulled.Object.Position - Vector3.UnitZ;
        if (!isNeutral) spawnUp(isLight ? VFXType.swordHitGround_LS : VFXType.swordHitGround_HS, point, away);
        if (wasShot) spawnUp(isLight ? VFXType.swordHitGround_Hard_LS : VFXType.swordHitGround_Hard_HS, point, away);
        if (isInState<FreezeState>())
        {
            landing.Stick(new(tip.Place.X, ground.getSurfacePosYByX(tip.Place.X)));
            _swordEffect.setFreezeGlow(true);
        }
        sound.PlaySoundEvent(isHeavy ? SoundEvents.Play_ZhongJian_Luodi : SoundEvents.Play_Sword_Luodi, Object);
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

    // ---- bouncing

    /// Bounces begin at the end of the frame: nothing changes its state while contacts are being told.
    public void rebound(SceneObject? obj, Vector2 dir, float normalizedForce, float normalizedTorqueForce, MaterialType materialType)
    {
        if (!hasInit || isInState<ReboundState>()) return;
        if (!isHeavy) ExplodeFire();
        bool wasShot = isInState<ShootState>();
        sound.PlaySwordHit(materialType, type, wasShot, Object);
        sound.PlaySwordHit(MaterialType.Metal, type, wasShot, Object);
        StartRoutine(CoRebound(new(dir, Math.Clamp(normalizedForce, 0, 1), Math.Clamp(normalizedTorqueForce, 0, 1))));
    }

    IEnumerator<Wait> CoRebound(ReboundParam param)
    {
        yield return Wait.EndOfFrame;
        send(SwordEvent.ID.rebound, param);
    }

    public void collideAndRebound(SceneObject? obj)
    {
        if (hasInit) StartRoutine(CoCollideAndRebound(obj));
    }

    IEnumerator<Wait> CoCollideAndRebound(SceneObject? obj)
    {
        yield return Wait.EndOfFrame;
        rebound(obj, -swordHead.Velocity, 1, 1, MaterialType.Sword);
    }
}
