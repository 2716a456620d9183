namespace Vorlane;

/// Chops in a row. Only those of the stage it stands for are read.
public sealed class HSGActionConfig : DataAsset
{
    public HSGuardian.SkillTypeOne[] actionNodes = [];
    public HSGuardian.SkillTypeTwo[] actionTwoNodes = [];
}

/// What is seen and heard of a chop, one after the other.
public sealed class HSGVFXDelayConfig : DataAsset
{
    public VFXDelayNode[] vfxNodes = [];

    public sealed class VFXDelayNode
    {
        public HSGuardian.VFXType vfxtype;

        /// Seconds after the one before.
        public float delay;
    }
}

public readonly record struct HSGEvent(HSGEvent.ID eventID) : IGuardianEvent<HSGEvent>
{
    public enum ID { onTurn, onChangeStage, onDie }

    public static HSGEvent turn => new(ID.onTurn);
}
