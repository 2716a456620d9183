namespace Vorlane;

/// What the records of enemies, weapons and swords begin with.
public abstract class ActorData : DataAsset
{
    /// For those who write content, and for the log.
    public string name = "", description = "";

    /// The least power that takes hold of it.
    public ControlPower controlPower = ControlPower.low;

    /// How near a stroke has to come to single it out.
    public float PreciseAimRadius = 1;
}
