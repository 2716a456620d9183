namespace Vorlane;

/// <summary>Settings of the heavy ultimate skill at one of its levels.</summary>
public sealed class HeavySwordUltimaConfig : DataAsset
{
    /// <summary>Rotation of the sword in degrees per second.</summary>
    public float rotateSpeed = 540;

    /// <summary>shadowGap: seconds between two afterimages of the sword. prepareDuration: seconds for which the player can draw.</summary>
    public float shadowGap = .15f, prepareDuration = 2.5f;

    /// <summary>
    /// Damage of the first hit on an enemy, if the hero uses one energy ball. More balls increase the damage. Later hits on the
    /// same enemy do less.
    /// </summary>
    public int damage = 100;
}
