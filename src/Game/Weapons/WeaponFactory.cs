namespace Vorlane;

/// Makes the enemies' weapons.
public sealed class WeaponFactory : Component;
