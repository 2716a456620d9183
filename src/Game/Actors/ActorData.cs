namespace Vorlane;

/// <summary>Base class of the data records of enemies, weapons and swords.</summary>
public abstract class ActorData : DataAsset
{
    /// <summary>Name and description for content authors and the log. Players never see them.</summary>
    public string name = "", description = "";

    /// <summary>The weakest power that can catch this actor. Set in content, but never read: swords have their own rules for it.</summary>
    public ControlPower controlPower = ControlPower.low;

    /// <summary>World units added to the radius within which a stroke picks this actor out as its only target.</summary>
    public float PreciseAimRadius = 1;
}
