namespace Vorlane;

/// <summary>The kinds of mechanisms in levels, by which GearFactory finds a prefab. Several classes can share a kind.</summary>
public enum GearRootType
{
    nothing, bridge, defense, instableGround, movementGround, slate, underAttackGround, treadSword, mazeStone, fallDamage, treadMove, endlessMove,
    screenDanmaku, getSwordSoul, yujianField,
}

/// <summary>
/// Base class for the mechanisms of a level, such as bridges, gates and moving platforms. The level's script activates a
/// mechanism, waits until it is completed, and then deactivates it.
/// </summary>
public abstract class BaseGearRoot : BaseActor
{
    /// <summary>Raised when the mechanism is completed. The level's script continues on this event.</summary>
    public event Action<BaseGearRoot>? onGearCompleteEvent;

    /// <summary>The kind of this mechanism, under which GearFactory finds its prefab.</summary>
    public abstract GearRootType gearRootType { get; }

    /// <summary>True once the mechanism has done its work, for example when a bridge has risen. Never becomes false again.</summary>
    public bool isCompleted { get; private set; }

    /// <summary>
    /// Marks the mechanism as completed and raises onGearCompleteEvent, on which the level's script continues. Overrides must
    /// call this.
    /// </summary>
    public virtual void complete()
    {
        isCompleted = true;
        onGearCompleteEvent?.Invoke(this);
    }

    /// <summary>
    /// Lets the player use the mechanism. Called by the level's script. Does nothing by default, for mechanisms that work from
    /// the start.
    /// </summary>
    public virtual void activateGear() { }

    /// <summary>Ends the use of the mechanism. Called by the level's script after the mechanism was completed. Does nothing by default.</summary>
    public virtual void deactivateGear() { }

    /// <summary>Operates the mechanism without the player, so that it is completed. Does nothing by default.</summary>
    public virtual void doGearAuto() { }
}
