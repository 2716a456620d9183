namespace Vorlane;

/// A fight begins (Enable) or ends; it may begin with more energy balls than usual.
public sealed record EnergyParam(bool Enable, int ExpEnergyNum = 0);
