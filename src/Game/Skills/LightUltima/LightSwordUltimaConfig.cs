namespace Vorlane;

/// <summary>Settings of the light ultimate skill at one of its levels.</summary>
public sealed class LightSwordUltimaConfig : DataAsset
{
    /// <summary>
    /// The charge levels that the player can reach, in order. At the first one there is only the line through the hero. Each
    /// further one adds two lines at every end.
    /// </summary>
    public LightSwordUltimaLevelConfig[] allLevelData = [];
}

/// <summary>A charge level of the light ultimate skill, and the layer of lines that it adds.</summary>
public sealed class LightSwordUltimaLevelConfig
{
    /// <summary>Seconds after the press at which the next charge level is reached.</summary>
    public float levelUpTime;

    /// <summary>
    /// intervalInsideLayer: seconds before each blade of this layer. intervalBetweenLayer: additional seconds before its first
    /// blade.
    /// </summary>
    public float intervalBetweenLayer, intervalInsideLayer;

    /// <summary>
    /// Damage of the first hit on an enemy, if the skill was used with one energy ball. Each further hit on the same enemy does
    /// half as much as the one before.
    /// </summary>
    public int damage;
}
