namespace Vorlane;

/// Makes the mechanisms that are not laid out in a level.
public sealed class GearFactory : Component;
