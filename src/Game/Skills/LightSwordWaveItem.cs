namespace Vorlane;

/// One blade of the hero's light sword wave.
public sealed class LightSwordWaveItem : BaseActor;
