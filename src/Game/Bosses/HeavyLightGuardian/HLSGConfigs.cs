namespace Vorlane;

/// <summary>An attack pattern for one arm of the ancient guardian: the left arm uses the list of chops, the right one the list of skills.</summary>
public sealed class HLSGActionConfig : DataAsset
{
    /// <summary>Chops of the left arm.</summary>
    public LChopType[] actionNodesL = [];

    /// <summary>Skills of the right arm.</summary>
    public HLSActionNodeR[] actionNodesR = [];
}

/// <summary>
/// Chops of the left arm: a high or a low sweep, or both in this order. While the guardian is in the ground, all of them look the same.
/// </summary>
public enum LChopType { none, up, low, up_low, low_up }

/// <summary>A skill of the right arm: the levels of its volley and of its gravity fields. -1: not used.</summary>
public sealed class HLSActionNodeR
{
    /// <summary>The right arm does nothing.</summary>
    public static readonly HLSActionNodeR none = new();

    /// <summary>Level of the volley, and level of the gravity fields. -1: not used.</summary>
    public int RShootLevel = -1, RGravityLevel = -1;

    /// <summary>True if the right arm does nothing.</summary>
    public bool isNone => RShootLevel < 0 && RGravityLevel < 0;
}

/// <summary>What both arms do in one attack.</summary>
public readonly record struct FSMActionNode(LChopType LACTNode, HLSActionNodeR RACTNode);

/// <summary>Event for the state machine of the ancient guardian.</summary>
public readonly record struct HLSGEvent(HLSGEvent.ID eventID) : IGuardianEvent<HLSGEvent>
{
    public enum ID { onTurn, onStand, onBroken, onDie }

    public static HLSGEvent turn => new(ID.onTurn);
}
