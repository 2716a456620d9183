namespace Vorlane;

/// The light wave at one level of the skill.
public sealed class LightSwordWaveConfig : DataAsset
{
    /// Seconds to the next level of a wave.
    public float itemChargeSecond = .5f;

    /// One for each level that a wave can reach, the lowest first. Whom it goes through takes one from it.
    public waveItemInfo[] waveItemLevelInfo = [];

    /// Units a second.
    public float shootSpeed = 20;

    public sealed class waveItemInfo { public int damage; }
}
