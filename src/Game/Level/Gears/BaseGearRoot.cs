namespace Vorlane;

/// <summary>The kinds of mechanisms. GearFactory finds the prefab of a mechanism by its kind.</summary>
public enum GearRootType
{
    nothing, bridge, defense, instableGround, movementGround, slate, underAttackGround, treadSword, mazeStone, fallDamage, treadMove, endlessMove,
    screenDanmaku, getSwordSoul, yujianField,
}

/// <summary>
/// Base class for a whole mechanism of a level. The level's script activates it, waits until it is completed and then deactivates
/// it.
/// </summary>
public abstract class BaseGearRoot : BaseActor
{
    public event Action<BaseGearRoot>? onGearCompleteEvent;

    public abstract GearRootType gearRootType { get; }
    public bool isCompleted { get; private set; }

    /// <summary>Marks the mechanism as completed and notifies the level's script.</summary>
    public virtual void complete()
    {
        isCompleted = true;
        onGearCompleteEvent?.Invoke(this);
    }

    /// <summary>Called by the level's script when the player may use the mechanism.</summary>
    public virtual void activateGear() { }

    /// <summary>Called by the level's script after the mechanism has been completed.</summary>
    public virtual void deactivateGear() { }

    /// <summary>Operates the mechanism without the player.</summary>
    public virtual void doGearAuto() { }
}
