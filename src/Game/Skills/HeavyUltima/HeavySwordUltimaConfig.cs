namespace Vorlane;

/// <summary>Settings of the heavy ultimate skill at one of its levels.</summary>
public sealed class HeavySwordUltimaConfig : DataAsset
{
    /// <summary>Rotation of the sword in degrees per second.</summary>
    public float rotateSpeed = 540;

    /// <summary>Seconds between two afterimages of the sword (shadowGap), and seconds for which the player can draw (prepareDuration).</summary>
    public float shadowGap = .15f, prepareDuration = 2.5f;

    /// <summary>
    /// Damage of the first hit on an enemy, if the skill was used with one energy ball. Each further hit on the same enemy does
    /// half as much as the one before.
    /// </summary>
    public int damage = 100;
}
