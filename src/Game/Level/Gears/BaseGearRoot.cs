namespace Vorlane;

/// <summary>The kinds of mechanisms in levels. GearFactory finds the prefab of a mechanism by its kind.</summary>
public enum GearRootType
{
    nothing, bridge, defense, instableGround, movementGround, slate, underAttackGround, treadSword, mazeStone, fallDamage, treadMove, endlessMove,
    screenDanmaku, getSwordSoul, yujianField,
}

/// <summary>
/// Base class for the mechanisms of a level, such as bridges, gates and moving platforms. The level's script activates a
/// mechanism, waits until it is completed and then deactivates it.
/// </summary>
public abstract class BaseGearRoot : BaseActor
{
    /// <summary>Raised when the mechanism is completed.</summary>
    public event Action<BaseGearRoot>? onGearCompleteEvent;

    /// <summary>The kind of this mechanism, by which GearFactory finds its prefab.</summary>
    public abstract GearRootType gearRootType { get; }
    /// <summary>True once the mechanism has done its work, for example when a bridge has risen.</summary>
    public bool isCompleted { get; private set; }

    /// <summary>Marks the mechanism as completed and notifies the level's script, which then continues.</summary>
    public virtual void complete()
    {
        isCompleted = true;
        onGearCompleteEvent?.Invoke(this);
    }

    /// <summary>Called by the level's script when the player may use the mechanism. Does nothing by default.</summary>
    public virtual void activateGear() { }

    /// <summary>Called by the level's script after the mechanism has been completed. Does nothing by default.</summary>
    public virtual void deactivateGear() { }

    /// <summary>Operates the mechanism as if the player had done it. Does nothing by default.</summary>
    public virtual void doGearAuto() { }
}
