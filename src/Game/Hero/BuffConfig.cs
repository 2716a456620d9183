namespace Vorlane;

public enum BuffType { DefenseCircle, HurtBuff, Burn }

/// What a buff does to one of its kind that works already: stands beside it, leaves it alone, joins it, starts it anew.
public enum BuffStackType { None, AddDuration, StackLayer, NotStack, Reset }

public enum BuffEffectType { Once, Loop }

/// What all buffs of a kind have in common.
public sealed class BuffConfig : DataAsset
{
    public BuffType buffType;
    public BuffStackType buffStackType;
    public BuffEffectType buffEffectType;

    /// Of one that loops: how often it hurts, and the seconds in between.
    public int loopTime;
    public float loopInterval;
}
