namespace Vorlane;

/// <summary>
/// The types of swords. lightSword, heavySword and virtualSword are flying swords. A virtual one is a ghost, which flies through
/// terrain. The next four are the blades with which skills attack. swordEnergy is an energy ball, which a stroke turns into a
/// sword.
/// </summary>
public enum SwordType
{
    lightSword, heavySword, virtualSword, lightWaveSword, heavyWaveSword, lightUltimaSword, heavyUltimaSword, none = 999, swordEnergy = 1000,
}

/// <summary>Settings of one type of sword.</summary>
public sealed class SwordData : WeaponData
{
    public SwordType swordType;

    /// <summary>
    /// Values for a sword without a holder. weight: its gravity, where 1 is normal. looseMaxSpeed: its maximum speed, in units
    /// per second.
    /// </summary>
    public float weight = 1, looseMaxSpeed = 8;

    /// <summary>
    /// How strongly a sword that was knocked away is pulled down (reboundWeight), and how strongly it spins (reboundTurn). Both
    /// are factors, where 1 is normal.
    /// </summary>
    public float reboundWeight = 1, reboundTurn = 1;

    /// <summary>Seconds for which a sword may fly or fall freely before it is removed.</summary>
    public float lostAfter = 3;
}
