namespace Vorlane;

/// <summary>
/// An attack pattern of the colossus: chops, one after the other. It uses actionNodes while it has both arms, actionTwoNodes with one arm.
/// </summary>
public sealed class HSGActionConfig : DataAsset
{
    public HSGuardian.SkillTypeOne[] actionNodes = [];
    public HSGuardian.SkillTypeTwo[] actionTwoNodes = [];
}

/// <summary>Schedule for the effects and sounds of one chop.</summary>
public sealed class HSGVFXDelayConfig : DataAsset
{
    public VFXDelayNode[] vfxNodes = [];

    public sealed class VFXDelayNode
    {
        public HSGuardian.VFXType vfxtype;

        /// <summary>Seconds after the effect before.</summary>
        public float delay;
    }
}

/// <summary>Event for the state machine of the colossus.</summary>
public readonly record struct HSGEvent(HSGEvent.ID eventID) : IGuardianEvent<HSGEvent>
{
    public enum ID { onTurn, onChangeStage, onDie }

    public static HSGEvent turn => new(ID.onTurn);
}
