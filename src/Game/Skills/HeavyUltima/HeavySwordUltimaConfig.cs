namespace Vorlane;

/// The heavy ultimate at one level of the skill.
public sealed class HeavySwordUltimaConfig : DataAsset
{
    /// Degrees a second.
    public float rotateSpeed = 540;

    /// Seconds between two shadows, and those for which it can be led.
    public float shadowGap = .15f, prepareDuration = 2.5f;

    /// What each blow costs whom it hits, with one ball of energy.
    public int damage = 100;
}
