namespace Vorlane;

/// Shows at whom the hero aims.
public sealed class ActorCrosshairManager : Component;
