namespace Vorlane;

// The part of Sword that handles contacts with everything except other swords.
public sealed partial class Sword
{
    /// <summary>Returns what the sword has met first on its way in this frame, or null.</summary>
    CollideAbility? getFirstColliderInOneFrame(string layerName)
    {
        var motion = headPos - preHeadPos;
        return motion == default ? null
            : App.Current.Physics.RayCast(preHeadPos, motion, motion.Length() + 1, App.Current.Layers.Mask(layerName))
                ?.Collider.Get<CollideAbility>();
    }

    /// <summary>True if the sword meets something else first. Heavy swords pass through it.</summary>
    bool isCovered(CollideAbility other) => !isHeavy
        && (getFirstColliderInOneFrame("Common") ?? getFirstColliderInOneFrame("TerrainBlock")) is { } first
        && first != other && first.curTeam != curTeam;

    /// <summary>
    /// Handles a contact with everything except swords: the sword loses a life at a target, bounces off shields and weapons,
    /// sticks in the ground, and breaks at walls. Doesn't deal the sword's damage: the target takes it by itself.
    /// </summary>
    public override void onGameCollisionEnter(CollideAbility other)
    {
        if (isCovered(other)) return;
        switch (other.type)
        {
            case ColliderType.hero when curTeam == Team.enemySide:
            case ColliderType.enemy when curTeam == Team.playerSide
                && (isVirtual || other.owner is BaseEnemy enemy && enemy.getCanHurtByNormalSword()):
            case ColliderType.gear when curTeam == Team.playerSide && other.owner is DefenseCore or UnderAttackTrigger or Slate:
                hitTarget(other);
                break;
            case ColliderType.enemyWeapon when curTeam != Team.enemySide && other.owner is BaseWeapon { ConfigData.isInvincible: false } weapon:
                hitWeapon(other, weapon);
                break;
            case ColliderType.terrain when isSolidGround(other):
                hitGround((TerrainBlock)other.owner!);
                break;
            case ColliderType.shield when other.curTeam != curTeam:
                hitShield(other);
                break;
            case ColliderType.wall when !isInState<StepState>(): // it may carry the hero over a gap beyond the wall
                send(SwordEvent.ID.dead);
                break;
        }
    }

    void hitTarget(CollideAbility other) => reduceLife(true, other.owner?.MatType ?? MaterialType.None, other.owner);

    void hitWeapon(CollideAbility other, BaseWeapon weapon)
    {
        if (weapon is InkLaserWeapon && type != SwordType.lightSword) return; // lasers only affect light swords
        if (!weapon.IsBounce() || isVirtual)
        {
            if (!isHeavy) hitTarget(other);
            return;
        }
        var dir = weapon.getReboundDirection(headPos, swordHead.Velocity);
        PlayCollideVFX(weapon.Object, dir, null);
        if (isHeavy) hitTarget(other);
        else rebound(weapon.Object, dir, 1, 1, weapon.MatType);
    }

    void hitShield(CollideAbility other)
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

    // ---- bouncing off

    /// <summary>
    /// Knocks the sword away at the end of the frame, so that it spins and its holder loses it. Does nothing if the sword still
    /// spins from the last time. dir: direction of the push. normalizedForce: strength of the push, from 0 to 1, the maximum.
    /// normalizedTorqueForce: the same for the spin, whose direction is random. materialType: what the sword has hit, for the
    /// sound. obj has no effect.
    /// </summary>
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

    /// <summary>Knocks the sword back along its path at the end of the frame, with the sound of clashing swords. obj has no effect.</summary>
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
