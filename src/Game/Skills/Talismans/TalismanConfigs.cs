namespace Vorlane;

/// <summary>The talisman that creates healing potions: one on a beat, unless there is one already.</summary>
public sealed class CureMedicineConfig : TalismanBase
{
    public CureMedicineLevelConfig[] CureMedicineLevelConfigs = [];
    protected override TalismanLvConfig[] levels => CureMedicineLevelConfigs;
}

/// <summary>Values of the talisman that creates potions. A potion restores CureHPNum health and stays for StayDuration seconds.</summary>
public sealed class CureMedicineLevelConfig : TalismanLvConfig
{
    public int AppearProbability, CureHPNum;
    public double StayDuration;
    public override int Chance => AppearProbability;
    public override object[] Figures => [AppearProbability, CureHPNum, StayDuration];
}

/// <summary>The talisman of critical hits. They add a fraction of their own damage.</summary>
public sealed class CritConfig : TalismanBase
{
    public CritLvConfig[] CritLvConfigs = [];
    protected override TalismanLvConfig[] levels => CritLvConfigs;
}

public sealed class CritLvConfig : TalismanLvConfig
{
    public int AppearProbability;
    /// <summary>Fraction of its damage that a critical hit adds.</summary>
    public float DamageMutiplier;
    public override int Chance => AppearProbability;
    public override object[] Figures => [AppearProbability, MathF.Round(100 * DamageMutiplier)];
}

/// <summary>The talisman that sets swords on fire. Burning swords explode when they hit, and set enemies on fire.</summary>
public sealed class FireMagicConfig : TalismanBase
{
    public FireMagicLvConfig[] FireMagicLvConfigs = [];
    protected override TalismanLvConfig[] levels => FireMagicLvConfigs;
}

/// <summary>Values of the fire talisman. A burning enemy takes ContinueDamage every DamageInterval seconds, for LifeTime seconds.</summary>
public sealed class FireMagicLvConfig : TalismanLvConfig
{
    public int Probability, ExplodeDamage = NumberConst.ElementConst.FIRE_ON_DAMAGE, ContinueDamage = NumberConst.ElementConst.FIRE_UPDATE_DAMAGE;
    public float LifeTime = NumberConst.ElementConst.DEFAULT_ENEMY_BURNED_TIME, DamageInterval = NumberConst.ElementConst.COOL_DOWN_DURATION;
    public override int Chance => Probability;
    public override object[] Figures => [Probability, ExplodeDamage, MathF.Floor(LifeTime / DamageInterval) * ContinueDamage];
}

/// <summary>The talisman that creates disks on a beat. A disk sends out swords of its own when a sword hits it.</summary>
public sealed class BaGuaConfig : TalismanBase
{
    public BaGuaLvConfig[] BaGuaLvConfigs = [];
    protected override TalismanLvConfig[] levels => BaGuaLvConfigs;
}

/// <summary>Values of the talisman that creates disks. A disk stays for StayDuration seconds; Power and Speed are those of its swords.</summary>
public sealed class BaGuaLvConfig : TalismanLvConfig
{
    public int Probability;
    public float StayDuration, Power, Speed;

    /// <summary>Damage of each sword if the player has no light stream. Otherwise the swords are as strong as its shots.</summary>
    public int Damage;
    public ShootConfigItem[] Items = [];
    public override int Chance => Probability;
    public override object[] Figures => [Probability, Items.Length, StayDuration];

    /// <summary>A sword that the disk sends out, DelayTime seconds after the previous one. TrackPoint bends its path.</summary>
    public sealed class ShootConfigItem
    {
        public bool IsVirtual;
        public float DelayTime;
        public float[] TrackPoint = [];
    }
}

/// <summary>The talisman that revives the hero, once between two rests.</summary>
public sealed class QingsuiConfig : TalismanBase
{
    public QingsuiLvConfig[] QingsuiLvConfigs = [];
    protected override TalismanLvConfig[] levels => QingsuiLvConfigs;
}

/// <summary>Values of the reviving talisman. Percentage is the fraction of her health that the hero has afterwards, from 0 to 1.</summary>
public sealed class QingsuiLvConfig : TalismanLvConfig
{
    public float Percentage;
    public override object[] Figures => [MathF.Round(100 * Percentage)];
}

/// <summary>The talisman that gives the hero more health.</summary>
public sealed class GourdConfig : TalismanBase
{
    public GourdLvConfig[] GourdLvConfigs = [];
    protected override TalismanLvConfig[] levels => GourdLvConfigs;
}

public sealed class GourdLvConfig : TalismanLvConfig
{
    public int ExtraHealthLimit;
    public override object[] Figures => [ExtraHealthLimit];
}
