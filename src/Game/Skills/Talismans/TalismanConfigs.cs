namespace Vorlane;

/// <summary>The talisman that creates healing potions. One may appear on each beat (every few seconds), unless there is one already.</summary>
public sealed class CureMedicineConfig : TalismanBase
{
    /// <summary>Values at each level, the lowest first.</summary>
    public CureMedicineLevelConfig[] CureMedicineLevelConfigs = [];
    protected override TalismanLvConfig[] levels => CureMedicineLevelConfigs;
}

/// <summary>Values of the talisman that creates potions, at one of its levels.</summary>
public sealed class CureMedicineLevelConfig : TalismanLvConfig
{
    /// <summary>
    /// AppearProbability: chance on each beat (every few seconds) that a potion appears, in percent. CureHPNum: health that a
    /// potion restores.
    /// </summary>
    public int AppearProbability, CureHPNum;

    /// <summary>Seconds for which a potion stays.</summary>
    public double StayDuration;

    /// <summary>Chance on each beat (every few seconds) that a potion appears, in percent.</summary>
    public override int Chance => AppearProbability;

    /// <summary>The numbers in the text that players see: chance in percent, health that a potion restores, and seconds for which it stays.</summary>
    public override object[] Figures => [AppearProbability, CureHPNum, StayDuration];
}

/// <summary>The talisman of critical hits, which do additional damage.</summary>
public sealed class CritConfig : TalismanBase
{
    /// <summary>Values at each level, the lowest first.</summary>
    public CritLvConfig[] CritLvConfigs = [];
    protected override TalismanLvConfig[] levels => CritLvConfigs;
}

/// <summary>Values of the talisman of critical hits at one of its levels.</summary>
public sealed class CritLvConfig : TalismanLvConfig
{
    /// <summary>Chance that a hit is critical, in percent.</summary>
    public int AppearProbability;

    /// <summary>Damage that a critical hit adds, as a fraction of its usual damage.</summary>
    public float DamageMutiplier;

    /// <summary>Chance that a hit is critical, in percent.</summary>
    public override int Chance => AppearProbability;

    /// <summary>The numbers in the text that players see: chance and additional damage, both in percent.</summary>
    public override object[] Figures => [AppearProbability, MathF.Round(100 * DamageMutiplier)];
}

/// <summary>The talisman that sets swords on fire. Burning swords explode when they hit, and set enemies on fire.</summary>
public sealed class FireMagicConfig : TalismanBase
{
    /// <summary>Values at each level, the lowest first.</summary>
    public FireMagicLvConfig[] FireMagicLvConfigs = [];
    protected override TalismanLvConfig[] levels => FireMagicLvConfigs;
}

/// <summary>
/// Values of the fire talisman at one of its levels. A burning enemy takes ContinueDamage every DamageInterval seconds, for
/// LifeTime seconds.
/// </summary>
public sealed class FireMagicLvConfig : TalismanLvConfig
{
    /// <summary>
    /// Probability: chance that a sword catches fire, in percent. ExplodeDamage: damage of its explosion. ContinueDamage: damage
    /// that a burning enemy takes every DamageInterval seconds.
    /// </summary>
    public int Probability, ExplodeDamage = NumberConst.ElementConst.FIRE_ON_DAMAGE, ContinueDamage = NumberConst.ElementConst.FIRE_UPDATE_DAMAGE;

    /// <summary>LifeTime: seconds for which an enemy burns. DamageInterval: seconds between two losses of health.</summary>
    public float LifeTime = NumberConst.ElementConst.DEFAULT_ENEMY_BURNED_TIME, DamageInterval = NumberConst.ElementConst.COOL_DOWN_DURATION;

    /// <summary>Chance that a sword or the blade of a skill catches fire, in percent.</summary>
    public override int Chance => Probability;

    /// <summary>The numbers in the text that players see: chance in percent, damage of the explosion, and damage of the whole burning.</summary>
    public override object[] Figures => [Probability, ExplodeDamage, MathF.Floor(LifeTime / DamageInterval) * ContinueDamage];
}

/// <summary>
/// The talisman that creates disks, which send out swords when a sword hits them. One may appear on each beat (every few
/// seconds), unless there is one already.
/// </summary>
public sealed class BaGuaConfig : TalismanBase
{
    /// <summary>Values at each level, the lowest first.</summary>
    public BaGuaLvConfig[] BaGuaLvConfigs = [];
    protected override TalismanLvConfig[] levels => BaGuaLvConfigs;
}

/// <summary>Values of the talisman whose disks send out swords, at one of its levels.</summary>
public sealed class BaGuaLvConfig : TalismanLvConfig
{
    /// <summary>Chance on each beat (every few seconds) that a disk appears, in percent.</summary>
    public int Probability;

    /// <summary>
    /// StayDuration: seconds for which a disk stays. Power: maximum force that accelerates the swords of the disk. Speed: maximum
    /// speed of these swords, in world units per second.
    /// </summary>
    public float StayDuration, Power, Speed;

    /// <summary>Damage of each sword if the player has no light stream. Otherwise, the swords do as much damage as a shot of that stream.</summary>
    public int Damage;

    /// <summary>The swords that the disk sends out, in order.</summary>
    public ShootConfigItem[] Items = [];

    /// <summary>Chance on each beat (every few seconds) that a disk appears, in percent.</summary>
    public override int Chance => Probability;

    /// <summary>The numbers in the text that players see: chance in percent, number of swords, and seconds for which a disk stays.</summary>
    public override object[] Figures => [Probability, Items.Length, StayDuration];

    /// <summary>A sword that the disk sends out.</summary>
    public sealed class ShootConfigItem
    {
        /// <summary>True if the sword is a ghost, which flies through terrain.</summary>
        public bool IsVirtual;

        /// <summary>Seconds after the previous sword.</summary>
        public float DelayTime;

        /// <summary>
        /// Bends the path of the sword. Each value moves one point of the path up, in units. The points are evenly spaced. Empty
        /// for a straight path.
        /// </summary>
        public float[] TrackPoint = [];
    }
}

/// <summary>The talisman that revives the hero when she dies, once between two rests.</summary>
public sealed class QingsuiConfig : TalismanBase
{
    /// <summary>Values at each level, the lowest first.</summary>
    public QingsuiLvConfig[] QingsuiLvConfigs = [];
    protected override TalismanLvConfig[] levels => QingsuiLvConfigs;
}

/// <summary>Values of the reviving talisman at one of its levels.</summary>
public sealed class QingsuiLvConfig : TalismanLvConfig
{
    /// <summary>Fraction of her health that the revived hero has, from 0 to 1.</summary>
    public float Percentage;

    /// <summary>The number in the text that players see: health of the revived hero, in percent.</summary>
    public override object[] Figures => [MathF.Round(100 * Percentage)];
}

/// <summary>The talisman that gives the hero more health.</summary>
public sealed class GourdConfig : TalismanBase
{
    /// <summary>Values at each level, the lowest first.</summary>
    public GourdLvConfig[] GourdLvConfigs = [];
    protected override TalismanLvConfig[] levels => GourdLvConfigs;
}

/// <summary>Values of the talisman that gives the hero more health, at one of its levels.</summary>
public sealed class GourdLvConfig : TalismanLvConfig
{
    /// <summary>Health that is added to the hero's maximum.</summary>
    public int ExtraHealthLimit;

    /// <summary>The number in the text that players see: the additional health.</summary>
    public override object[] Figures => [ExtraHealthLimit];
}
