namespace Vorlane;

/// <summary>Settings of the light wave skill at one of its levels.</summary>
public sealed class LightSwordWaveConfig : DataAsset
{
    /// <summary>Seconds until the blade reaches its next level while the finger is held.</summary>
    public float itemChargeSecond = .5f;

    /// <summary>
    /// The levels that the blade can reach, the lowest first. In flight, the blade loses one level with each target that it
    /// passes through.
    /// </summary>
    public waveItemInfo[] waveItemLevelInfo = [];

    /// <summary>Speed of the flying blade, in units per second.</summary>
    public float shootSpeed = 20;

    /// <summary>One level of the flying blade, with the damage of a hit.</summary>
    public sealed class waveItemInfo
    {
        /// <summary>Damage of a hit while the blade has this level.</summary>
        public int damage;
    }
}
