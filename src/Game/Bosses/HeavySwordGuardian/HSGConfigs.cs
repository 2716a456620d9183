namespace Vorlane;

/// <summary>An attack pattern of the colossus, a boss: chops, one after the other.</summary>
public sealed class HSGActionConfig : DataAsset
{
    /// <summary>Attacks in the first stage of the fight, in which the colossus has both arms.</summary>
    public HSGuardian.SkillTypeOne[] actionNodes = [];

    /// <summary>Attacks in the second stage of the fight, in which the colossus has only one arm.</summary>
    public HSGuardian.SkillTypeTwo[] actionTwoNodes = [];
}

/// <summary>Schedule for the effects and sounds of one chop of the colossus.</summary>
public sealed class HSGVFXDelayConfig : DataAsset
{
    /// <summary>Effects and sounds, in the order in which they start.</summary>
    public VFXDelayNode[] vfxNodes = [];

    /// <summary>An effect or a sound, and when it starts.</summary>
    public sealed class VFXDelayNode
    {
        /// <summary>The effect or sound to start.</summary>
        public HSGuardian.VFXType vfxtype;

        /// <summary>
        /// Seconds between the start of the entry before and the start of this one. For the first entry: seconds after the start
        /// of the chop.
        /// </summary>
        public float delay;
    }
}

/// <summary>Event for the state machine of the colossus.</summary>
public readonly record struct HSGEvent(HSGEvent.ID eventID) : IGuardianEvent<HSGEvent>
{
    /// <summary>Kinds of events: the beat; the loss of the first arm; the loss of the second.</summary>
    public enum ID { onTurn, onChangeStage, onDie }

    public static HSGEvent beat => new(ID.onTurn);
}
