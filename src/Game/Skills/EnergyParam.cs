namespace Vorlane;

/// <summary>
/// Data of the event OnEnergyEnable. Enable is true when a fight begins, and false when it ends. ExpEnergyNum is the number of
/// energy balls that the hero gets in addition to the usual ones.
/// </summary>
public sealed record EnergyParam(bool Enable, int ExpEnergyNum = 0);
