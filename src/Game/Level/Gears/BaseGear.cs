namespace Vorlane;

/// <summary>
/// How a part of a mechanism reacts to contact: a trigger is opened by the player's swords, a damagable part loses health, a
/// detection zone notices actors inside it.
/// </summary>
public enum GearType { none, trigger, damagable, detection }

/// <summary>Base class for the parts of a mechanism that react to contact: switches, breakable parts and detection zones.</summary>
public abstract class BaseGear : BaseActor
{
    /// <summary>Added to the distance at which a stroke aims at the part, in world units.</summary>
    [Authored] readonly float _PreciseAimRadius = 1;

    /// <summary>True while the part reacts to contact.</summary>
    protected bool isEnable;

    /// <summary>The collider that is touching the part. Null except while the part handles that contact.</summary>
    public CollideAbility? otherCollideAbility { get; private set; }

    /// <summary>How the part reacts to contact.</summary>
    public abstract GearType gearType { get; }
    /// <summary>
    /// World units added to the distance from which a single stroke of the player selects this part as its only target, as set in
    /// content.
    /// </summary>
    public override float GetPreciseAimRadius() => _PreciseAimRadius;

    /// <summary>Returns the health that is left. 0 for parts that can't be damaged.</summary>
    public virtual int getHealth() => 0;

    /// <summary>Decides whether the part reacts to contact.</summary>
    public virtual void setEnable(bool enable) => isEnable = enable;

    /// <summary>Called when a sword of the player hits the part, if that is a trigger. Disables the part.</summary>
    public virtual void onGearTrigger() => setEnable(false);

    /// <summary>Called when the part breaks, not at each hit. Disables the part.</summary>
    public virtual void onGearDamaged() => setEnable(false);
    /// <summary>
    /// Called for detection zones when the hero, an enemy, ground or a wall enters. otherCollideAbility tells which. Does nothing
    /// by default.
    /// </summary>
    public virtual void onDetectionEnter() { }
    /// <summary>
    /// Called for detection zones when the hero, an enemy, ground or a wall leaves. otherCollideAbility tells which. Does nothing
    /// by default.
    /// </summary>
    public virtual void onDetectionExit() { }

    /// <summary>Handles a contact as gearType says: calls onDetectionEnter, takes the damage of a hit, or calls onGearTrigger.</summary>
    public override void onGameCollisionEnter(CollideAbility other)
    {
        if (!hasInit || !isEnable) return;
        otherCollideAbility = other;
        switch (gearType)
        {
            case GearType.detection when isNoticed(other): onDetectionEnter(); break;
            case GearType.damagable: takeHit(other); break;
            case GearType.trigger when other.owner is ISword { curTeam: Team.playerSide }: onGearTrigger(); break;
            case GearType.none: ZLog.error("none Gear Type!"); break;
        }
        otherCollideAbility = null;
    }

    /// <summary>Calls onDetectionExit if the part is a detection zone.</summary>
    public override void onGameCollisionExit(CollideAbility other)
    {
        if (!hasInit || !isEnable || gearType != GearType.detection || !isNoticed(other)) return;
        otherCollideAbility = other;
        onDetectionExit();
        otherCollideAbility = null;
    }

    static bool isNoticed(CollideAbility other) => other.type is ColliderType.hero or ColliderType.enemy or ColliderType.terrain or ColliderType.wall;

    void takeHit(CollideAbility other)
    {
        var sword = other.owner as ISword;
        if (sword?.canHurtObject(Object.Id, true) == false) return;
        if (this is not IDamageHandler handler) ZLog.warn("damagable gear not implement IDamageHandler");
        else if (other.owner is IDamageProvider provider && handler.filterDamage(provider.getDamage(getHealth())) > 0)
            sword?.afterHurtObject(Object.Id);
    }
}
