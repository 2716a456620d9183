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
/// Chops of the ancient guardian's left arm: none, a high sweep (up), a low one, or both in either order. While the guardian is
/// in the ground, all sweeps look the same.
/// </summary>
public enum LChopType { none, up, low, up_low, low_up }

/// <summary>
/// What the ancient guardian's right arm does in one attack: the level of its volley of swords and that of its gravity fields, or
/// -1 for none.
/// </summary>
public sealed class HLSActionNodeR
{
    /// <summary>Means that the right arm doesn't attack. All who use this share one object, so its fields must not be changed.</summary>
    public static readonly HLSActionNodeR none = new();

    /// <summary>RShootLevel: level of the volley of swords. RGravityLevel: level of the gravity fields. Both count from 0; -1 means none.</summary>
    public int RShootLevel = -1, RGravityLevel = -1;

    /// <summary>True if the right arm doesn't attack.</summary>
    public bool isNone => RShootLevel < 0 && RGravityLevel < 0;
}

/// <summary>
/// What both arms of the ancient guardian do in one attack. LACTNode: the chop of the left arm. RACTNode: the skills of the right
/// arm.
/// </summary>
public readonly record struct FSMActionNode(LChopType LACTNode, HLSActionNodeR RACTNode);

/// <summary>Event for the state machine of the ancient guardian.</summary>
public readonly record struct HLSGEvent(HLSGEvent.ID eventID) : IGuardianEvent<HLSGEvent>
{
    /// <summary>Kinds of events: the beat; the order to stand up; the loss of the first arm; the loss of the second.</summary>
    public enum ID { onTurn, onStand, onBroken, onDie }

    public static HLSGEvent beat => new(ID.onTurn);
}
