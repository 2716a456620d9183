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

    /// <summary>Whether the part reacts to contact.</summary>
    protected bool isEnable;

    /// <summary>The collider that touches the part. Set only while the part handles that contact.</summary>
    public CollideAbility? otherCollideAbility { get; private set; }

    public abstract GearType gearType { get; }
    public override float GetPreciseAimRadius() => _PreciseAimRadius;

    /// <summary>Returns the health that is left. 0 for parts that can't be damaged.</summary>
    public virtual int getHealth() => 0;

    public virtual void setEnable(bool enable) => isEnable = enable;

    /// <summary>Called when a sword of the player hits a trigger. Disables the part.</summary>
    public virtual void onGearTrigger() => setEnable(false);

    /// <summary>Called when the part breaks, not at each hit.</summary>
    public virtual void onGearDamaged() => setEnable(false);
    public virtual void onDetectionEnter() { }
    public virtual void onDetectionExit() { }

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
