namespace Vorlane;

/// <summary>
/// An attack pattern for one arm of the ancient guardian, a boss: the left arm uses the list of chops, the right one the list of
/// skills.
/// </summary>
public sealed class HLSGActionConfig : DataAsset
{
    /// <summary>Chops of the left arm, one for each attack. Not used by patterns of the right arm.</summary>
    public LChopType[] actionNodesL = [];

    /// <summary>Skills of the right arm, one for each attack. Not used by patterns of the left arm.</summary>
    public HLSActionNodeR[] actionNodesR = [];
}

/// <summary>
/// Chops of the ancient guardian's left arm: a high or a low sweep, or both in this order. While the guardian is in the ground,
/// all of them look the same.
/// </summary>
public enum LChopType { none, up, low, up_low, low_up }

/// <summary>A skill of the ancient guardian's right arm: the levels of its volley and of its gravity fields.</summary>
public sealed class HLSActionNodeR
{
    /// <summary>The right arm does nothing.</summary>
    public static readonly HLSActionNodeR none = new();

    /// <summary>Level of the volley, and level of the gravity fields. -1: not used.</summary>
    public int RShootLevel = -1, RGravityLevel = -1;

    /// <summary>True if the right arm does nothing.</summary>
    public bool isNone => RShootLevel < 0 && RGravityLevel < 0;
}

/// <summary>What both arms of the ancient guardian do in one attack: the chop of the left arm and the skill of the right one.</summary>
public readonly record struct FSMActionNode(LChopType LACTNode, HLSActionNodeR RACTNode);

/// <summary>Event for the state machine of the ancient guardian.</summary>
public readonly record struct HLSGEvent(HLSGEvent.ID eventID) : IGuardianEvent<HLSGEvent>
{
    /// <summary>The beat; the order to stand up; the loss of the first arm; the loss of the second.</summary>
    public enum ID { onTurn, onStand, onBroken, onDie }

    public static HLSGEvent beat => new(ID.onTurn);
}
