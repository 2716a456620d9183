namespace Vorlane;

public enum GearRootType
{
    nothing, bridge, defense, instableGround, movementGround, slate, underAttackGround, treadSword, mazeStone, fallDamage, treadMove, endlessMove,
    screenDanmaku, getSwordSoul, yujianField,
}

/// One mechanism as a whole. The level's script activates it, waits until it is complete, and switches it off.
public abstract class BaseGearRoot : BaseActor
{
    public event Action<BaseGearRoot>? onGearCompleteEvent;

    public abstract GearRootType gearRootType { get; }
    public bool isCompleted { get; private set; }

    public virtual void complete()
    {
        isCompleted = true;
        onGearCompleteEvent?.Invoke(this);
    }

    public virtual void activateGear() { }
    public virtual void deactivateGear() { }

    /// Does its work without the player.
    public virtual void doGearAuto() { }
}
