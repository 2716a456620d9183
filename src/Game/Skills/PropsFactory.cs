namespace Vorlane;

/// Makes what can be picked up.
public sealed class PropsFactory : Component;
