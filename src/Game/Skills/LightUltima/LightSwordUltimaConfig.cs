namespace Vorlane;

/// <summary>Settings of the light ultimate skill at one of its levels.</summary>
public sealed class LightSwordUltimaConfig : DataAsset
{
    /// <summary>
    /// The charge levels that the player can reach, in order. At the first one, there is a single line, through the hero. With
    /// each further level, two new lines begin at the end of each line that was added last: 3 lines in all, then 7, and so on.
    /// </summary>
    public LightSwordUltimaLevelConfig[] allLevelData = [];
}

/// <summary>A charge level of the light ultimate skill, and the layer of lines that it adds.</summary>
public sealed class LightSwordUltimaLevelConfig
{
    /// <summary>Seconds after the press at which the next charge level is reached.</summary>
    public float levelUpTime;

    /// <summary>
    /// intervalInsideLayer: pause before each blade of this layer, in seconds. intervalBetweenLayer: additional pause between the
    /// previous layer and this one, in seconds.
    /// </summary>
    public float intervalBetweenLayer, intervalInsideLayer;

    /// <summary>
    /// Damage of the first hit on an enemy, if the hero uses one energy ball. More balls increase the damage. Later hits on the
    /// same enemy do less.
    /// </summary>
    public int damage;
}
