namespace Vorlane;

/// Whether a skill may be used now, or why not.
public enum SkillAvailableResult { Usable, NonEnergy, NonSwordSoul, NonFightState, InGuideScene, NoInScene }
