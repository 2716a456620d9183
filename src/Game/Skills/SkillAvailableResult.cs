namespace Vorlane;

/// <summary>
/// Tells whether a skill can be used now, or why not. NonEnergy: too few energy balls. NonSwordSoul: the soul disk isn't full.
/// NonFightState: there is no fight. InGuideScene: another skill is being taught. NoInScene: the hero is out of view.
/// </summary>
public enum SkillAvailableResult { Usable, NonEnergy, NonSwordSoul, NonFightState, InGuideScene, NoInScene }
