namespace Vorlane;

/// <summary>
/// An attack pattern of the colossus: chops, one after the other. It uses actionNodes while it has both arms, actionTwoNodes with one arm.
/// </summary>
public sealed class HSGActionConfig : DataAsset
{
    /// <summary>Chops while the colossus has both arms.</summary>
    public HSGuardian.SkillTypeOne[] actionNodes = [];

    /// <summary>Chops while the colossus has only one arm.</summary>
    public HSGuardian.SkillTypeTwo[] actionTwoNodes = [];
}

/// <summary>Schedule for the effects and sounds of one chop.</summary>
public sealed class HSGVFXDelayConfig : DataAsset
{
    public VFXDelayNode[] vfxNodes = [];

    /// <summary>An effect or a sound, and when it starts.</summary>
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
