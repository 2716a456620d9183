namespace Vorlane;

/// The heavy wave at one level of the skill.
public sealed class HeavySwordWaveConfig : DataAsset
{
    /// From 0 on: chooses the looks.
    public int level;

    public int energyConsume = 1;

    /// Seconds until it is gathered in full.
    public float gatherDuration = 4;

    /// Of each blade.
    public int damage = 100;

    /// What the shield bears, as a part of the hero's health, and the seconds that it stands.
    public float healthRatio = .5f, shieldLifeTime = 5;

    /// Hits in the first seconds of the shield are answered by a cannon.
    public float triggerReboundTime = 1;
    public int reboundWeaponDamage = 50;
}
