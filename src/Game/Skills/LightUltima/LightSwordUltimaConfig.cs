namespace Vorlane;

/// The light ultimate at one level of the skill.
public sealed class LightSwordUltimaConfig : DataAsset
{
    /// What can be gathered, the first line alone first. Each further one splits all ends once more.
    public LightSwordUltimaLevelConfig[] allLevelData = [];
}

public sealed class LightSwordUltimaLevelConfig
{
    /// Seconds from the press after which the next level is reached.
    public float levelUpTime;

    /// Seconds before the first strike of this layer of lines, and before each of them.
    public float intervalBetweenLayer, intervalInsideLayer;

    /// What one strike costs whom it hits, with one ball of energy.
    public int damage;
}
