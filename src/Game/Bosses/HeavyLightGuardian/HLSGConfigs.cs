namespace Vorlane;

/// What an arm of the ancient guardian does, one node after the other. The left arm reads its chops, the right one its skills.
public sealed class HLSGActionConfig : DataAsset
{
    public LChopType[] actionNodesL = [];
    public HLSActionNodeR[] actionNodesR = [];
}

public enum LChopType { none, up, low, up_low, low_up }

/// Levels of its volley and of its gravity fields; -1: not used.
public sealed class HLSActionNodeR
{
    public static readonly HLSActionNodeR none = new();

    public int RShootLevel = -1, RGravityLevel = -1;

    public bool isNone => RShootLevel < 0 && RGravityLevel < 0;
}

/// What both arms do in one turn.
public readonly record struct FSMActionNode(LChopType LACTNode, HLSActionNodeR RACTNode);

public readonly record struct HLSGEvent(HLSGEvent.ID eventID) : IGuardianEvent<HLSGEvent>
{
    public enum ID { onTurn, onStand, onBroken, onDie }

    public static HLSGEvent turn => new(ID.onTurn);
}
