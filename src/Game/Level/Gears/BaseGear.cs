namespace Vorlane;

/// <summary>
/// How a part of a mechanism reacts to contact. trigger: the player's swords trigger it. damagable: hits reduce its health.
/// detection: it notices when the hero, an enemy, ground or a wall touches it. none: not at all, which is logged as an error.
/// </summary>
public enum GearType { none, trigger, damagable, detection }

/// <summary>Base class for the parts of a mechanism that react to contact: switches, breakable parts and detection zones.</summary>
public abstract class BaseGear : BaseActor
{
    /// <summary>Added to the distance at which a stroke aims at the part, in world units.</summary>
    [Authored] readonly float _PreciseAimRadius = 1;

    /// <summary>True while the part reacts to contact. False until setEnable(true) is called.</summary>
    protected bool isEnable;

    /// <summary>The collider that touches the part, while the part handles that contact. Null at all other times.</summary>
    public CollideAbility? otherCollideAbility { get; private set; }

    /// <summary>How the part reacts to contact.</summary>
    public abstract GearType gearType { get; }

    /// <summary>
    /// Returns how close the player's finger must come to this part to select it as the stroke's only target, in world units.
    /// Callers add the radius of the finger to this.
    /// </summary>
    public override float GetPreciseAimRadius() => _PreciseAimRadius;

    /// <summary>Returns the health that the part has left. Always 0 for parts that can't be damaged.</summary>
    public virtual int getHealth() => 0;

    /// <summary>Lets the part react to contact (true) or not. At first it doesn't, so call setEnable(true) after init.</summary>
    public virtual void setEnable(bool enable) => isEnable = enable;

    /// <summary>Called when a sword of the player hits this part, if its gearType is trigger. Disables the part.</summary>
    public virtual void onGearTrigger() => setEnable(false);

    /// <summary>Breaks the part, for example when it has no health left. Here it only disables the part; overrides add what else happens.</summary>
    public virtual void onGearDamaged() => setEnable(false);

    /// <summary>
    /// Called when the hero, an enemy, ground or a wall begins to touch this part, if its gearType is detection. The property
    /// otherCollideAbility says what touches the part. Does nothing by default.
    /// </summary>
    public virtual void onDetectionEnter() { }

    /// <summary>
    /// Called when the hero, an enemy, ground or a wall no longer touches this part, if its gearType is detection. The property
    /// otherCollideAbility says what has touched the part. Does nothing by default.
    /// </summary>
    public virtual void onDetectionExit() { }

    /// <summary>
    /// Handles a contact as gearType says: calls onGearTrigger or onDetectionEnter, or takes the damage of a hit. Does nothing
    /// while the part is disabled.
    /// </summary>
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

    /// <summary>Calls onDetectionExit if gearType is detection. Does nothing while the part is disabled.</summary>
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
