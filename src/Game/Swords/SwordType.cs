namespace Vorlane;

/// <summary>
/// Everything that cuts like a sword. Flying swords are light, heavy or virtual (ghosts, which fly through terrain). The wave and
/// ultima swords are the blades of skills, swordEnergy is an energy ball.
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
    /// weight: gravity on a sword without a holder, relative to normal gravity. looseMaxSpeed: its maximum speed, in units per
    /// second.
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
