namespace Vorlane;

/// <summary>
/// Data of the event OnEnergyEnable. Enable: true when a fight or a parkour section begins, false when it ends. Also false when
/// the hero dies, and true when she is revived in a fight. ExpEnergyNum: number of energy balls that the hero gets in addition to
/// the usual ones.
/// </summary>
public sealed record EnergyParam(bool Enable, int ExpEnergyNum = 0);
