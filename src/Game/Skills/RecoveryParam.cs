namespace Vorlane;

/// <summary>
/// Data of the event onHeroRecovery, in which the hero regains health. RecoverNum: how much. ByHealthProps: true if a potion
/// heals her. Level: level of the talisman that has created the potion, counted from 0. Without this data, the event restores all
/// her health.
/// </summary>
public readonly record struct RecoveryParam(bool ByHealthProps, int Level, int RecoverNum);
