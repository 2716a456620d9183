namespace Vorlane;

/// Lays out a potion on a beat, as long as none lies there.
public sealed class CureMedicineConfig : TalismanBase
{
    public CureMedicineLevelConfig[] CureMedicineLevelConfigs = [];
    protected override TalismanLvConfig[] levels => CureMedicineLevelConfigs;
}

public sealed class CureMedicineLevelConfig : TalismanLvConfig
{
    public int AppearProbability, CureHPNum;
    public double StayDuration;
    public override int Chance => AppearProbability;
    public override object[] Figures => [AppearProbability, CureHPNum, StayDuration];
}

/// A hit of the player's that strikes harder by a part of itself.
public sealed class CritConfig : TalismanBase
{
    public CritLvConfig[] CritLvConfigs = [];
    protected override TalismanLvConfig[] levels => CritLvConfigs;
}

public sealed class CritLvConfig : TalismanLvConfig
{
    public int AppearProbability;
    public float DamageMutiplier;
    public override int Chance => AppearProbability;
    public override object[] Figures => [AppearProbability, MathF.Round(100 * DamageMutiplier)];
}

/// Swords burn, burst where they strike, and set on fire whom they meet.
public sealed class FireMagicConfig : TalismanBase
{
    public FireMagicLvConfig[] FireMagicLvConfigs = [];
    protected override TalismanLvConfig[] levels => FireMagicLvConfigs;
}

/// ContinueDamage: of each burn, one every DamageInterval seconds for LifeTime seconds.
public sealed class FireMagicLvConfig : TalismanLvConfig
{
    public int Probability, ExplodeDamage = NumberConst.ElementConst.FIRE_ON_DAMAGE, ContinueDamage = NumberConst.ElementConst.FIRE_UPDATE_DAMAGE;
    public float LifeTime = NumberConst.ElementConst.DEFAULT_ENEMY_BURNED_TIME, DamageInterval = NumberConst.ElementConst.COOL_DOWN_DURATION;
    public override int Chance => Probability;
    public override object[] Figures => [Probability, ExplodeDamage, MathF.Floor(LifeTime / DamageInterval) * ContinueDamage];
}

/// Lays out a disk on a beat. Struck by a sword it sends out swords of its own.
public sealed class BaGuaConfig : TalismanBase
{
    public BaGuaLvConfig[] BaGuaLvConfigs = [];
    protected override TalismanLvConfig[] levels => BaGuaLvConfigs;
}

public sealed class BaGuaLvConfig : TalismanLvConfig
{
    public int Probability;
    public float StayDuration, Power, Speed;

    /// Without a light sword stream; else they are as strong as its shots.
    public int Damage;
    public ShootConfigItem[] Items = [];
    public override int Chance => Probability;
    public override object[] Figures => [Probability, Items.Length, StayDuration];

    /// One sword, and how long after the one before it comes. TrackPoint bends its flight.
    public sealed class ShootConfigItem
    {
        public bool IsVirtual;
        public float DelayTime;
        public float[] TrackPoint = [];
    }
}

/// Brings the hero back to life, once between two rests.
public sealed class QingsuiConfig : TalismanBase
{
    public QingsuiLvConfig[] QingsuiLvConfigs = [];
    protected override TalismanLvConfig[] levels => QingsuiLvConfigs;
}

/// Percentage: the share of her health with which she rises.
public sealed class QingsuiLvConfig : TalismanLvConfig
{
    public float Percentage;
    public override object[] Figures => [MathF.Round(100 * Percentage)];
}

/// Whoever wears it has more health.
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
