namespace Vorlane;

/// <summary>
/// Data of the event onHeroRecovery: the hero regains RecoverNum health. If ByHealthProps is true, it comes from a potion, and
/// Level is the level of the talisman that creates potions, counted from 0. Without this data, the event restores all her health.
/// </summary>
public readonly record struct RecoveryParam(bool ByHealthProps, int Level, int RecoverNum);
