namespace Vorlane;

/// All that cuts like a sword. Swords themselves are light, heavy or virtual ones.
public enum SwordType
{
    lightSword, heavySword, virtualSword, lightWaveSword, heavyWaveSword, lightUltimaSword, heavyUltimaSword, none = 999, swordEnergy = 1000,
}

/// What one kind of sword deals out.
public sealed class SwordData : WeaponData
{
    public SwordType swordType;

    /// Seconds that a sword may drift or fall before it is given up as lost.
    public float lostAfter = 6;
}
