namespace Vorlane;

/// <summary>Settings of the heavy wave skill at one of its levels.</summary>
public sealed class HeavySwordWaveConfig : DataAsset
{
    /// <summary>Level of the skill, counted from 0. It selects the appearance of the effects.</summary>
    public int level;

    /// <summary>Energy balls that one use costs.</summary>
    public int energyConsume = 1;

    /// <summary>Seconds until the skill is fully charged.</summary>
    public float gatherDuration = 4;

    /// <summary>Damage of each blade.</summary>
    public int damage = 100;

    /// <summary>
    /// healthRatio: damage that a fully charged shield withstands, as a fraction of the hero's maximum health. shieldLifeTime:
    /// seconds for which the shield stands.
    /// </summary>
    public float healthRatio = .5f, shieldLifeTime = 5;

    /// <summary>For this many seconds after the shield was raised, it strikes back at the first enemy that hits it.</summary>
    public float triggerReboundTime = 1;

    /// <summary>Damage of each shot with which the shield strikes back at an enemy that has hit it.</summary>
    public int reboundWeaponDamage = 50;
}
