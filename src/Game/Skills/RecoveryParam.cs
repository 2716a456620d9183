namespace Vorlane;

/// <summary>
/// Data of the event onHeroRecovery: health that the hero regains. If ByHealthProps is true, it comes from a potion, and Level is
/// the level of its talisman.
/// </summary>
public readonly record struct RecoveryParam(bool ByHealthProps, int Level, int RecoverNum);
