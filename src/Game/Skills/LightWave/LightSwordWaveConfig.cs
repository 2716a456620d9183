namespace Vorlane;

/// <summary>Settings of the light wave skill at one of its levels.</summary>
public sealed class LightSwordWaveConfig : DataAsset
{
    /// <summary>Seconds until a wave reaches its next level.</summary>
    public float itemChargeSecond = .5f;

    /// <summary>The levels that a wave can reach, the lowest first. A wave loses one with each target that it passes through.</summary>
    public waveItemInfo[] waveItemLevelInfo = [];

    /// <summary>Speed in units per second.</summary>
    public float shootSpeed = 20;

    public sealed class waveItemInfo { public int damage; }
}
