namespace Vorlane;

/// <summary>Base class of the data records of enemies, weapons and swords.</summary>
public abstract class ActorData : DataAsset
{
    /// <summary>Name and description for content authors and the log. Players never see them.</summary>
    public string name = "", description = "";

    /// <summary>Has no effect: never read. Meant as the weakest power that can catch this actor, but swords have their own rules for that.</summary>
    public ControlPower controlPower = ControlPower.low;

    /// <summary>
    /// How close to this actor the player's finger must be to select it as the stroke's only target, in world units. The radius
    /// of the finger is added to that.
    /// </summary>
    public float PreciseAimRadius = 1;
}
