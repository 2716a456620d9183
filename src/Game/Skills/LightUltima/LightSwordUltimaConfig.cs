namespace Vorlane;

/// <summary>Settings of the light ultimate skill at one of its levels.</summary>
public sealed class LightSwordUltimaConfig : DataAsset
{
    /// <summary>
    /// What the player can charge, in order. At the first of these levels there is only the line through the
    /// hero; each further one splits all ends once more.
    /// </summary>
    public LightSwordUltimaLevelConfig[] allLevelData = [];
}

/// <summary>A charge level of the light ultimate skill, and the layer of lines that it adds.</summary>
public sealed class LightSwordUltimaLevelConfig
{
    /// <summary>Seconds after the press at which the next charge level is reached.</summary>
    public float levelUpTime;

    /// <summary>
    /// Seconds before each blade of this layer (intervalInsideLayer), and the additional seconds before its first one (intervalBetweenLayer).
    /// </summary>
    public float intervalBetweenLayer, intervalInsideLayer;

    /// <summary>Damage of one hit if the skill was used with one energy ball.</summary>
    public int damage;
}
