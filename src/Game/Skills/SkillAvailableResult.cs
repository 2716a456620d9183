namespace Vorlane;

/// <summary>
/// Tells whether a skill can be used now, or why not. NonSwordSoul means that the soul disk isn't full,
/// NoInScene that the hero is outside of the view.
/// </summary>
public enum SkillAvailableResult { Usable, NonEnergy, NonSwordSoul, NonFightState, InGuideScene, NoInScene }
