namespace Vorlane;

public enum GearType { none, trigger, damagable, detection }

/// A part of a mechanism that reacts to touch: a switch, something that breaks, or a zone that notices who stands in it.
public abstract class BaseGear : BaseActor
{
    [Authored] readonly float _PreciseAimRadius = 1;

    protected bool isEnable;

    /// Who touches it, while its handlers run.
    public CollideAbility? otherCollideAbility { get; private set; }

    public abstract GearType gearType { get; }
    public override float GetPreciseAimRadius() => _PreciseAimRadius;
    public virtual int getHealth() => 0;

    public virtual void setEnable(bool enable) => isEnable = enable;
    public virtual void onGearTrigger() => setEnable(false);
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
