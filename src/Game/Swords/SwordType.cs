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

    /// How strongly the ground draws one that nobody leads or has shot, and how fast it may fly.
    public float weight = 1, looseMaxSpeed = 8;

    /// How heavily one falls that was knocked away, and how fast it turns over.
    public float reboundWeight = 1, reboundTurn = 1;

    /// Seconds that a sword may drift or fall before it is given up as lost.
    public float lostAfter = 3;
}
