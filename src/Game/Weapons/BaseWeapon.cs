namespace Vorlane;

/// Something that hurts whom it touches.
public class BaseWeapon : BaseActor;

public class WeaponRollingStone : BaseWeapon;
