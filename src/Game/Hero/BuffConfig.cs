namespace Vorlane;

public enum BuffType { DefenseCircle, HurtBuff, Burn }

/// What a buff does to one of its kind that works already: stands beside it, lengthens it, joins it, lengthens it, starts it anew.
/// Where there is none yet, those that lengthen appear at the place that the actor has for them.
public enum BuffStackType { None, AddDuration, StackLayer, NotStack, Reset }

public enum BuffEffectType { Once, Loop }

/// What all buffs of a kind have in common.
public sealed class BuffConfig : DataAsset
{
    public BuffType buffType;

    /// For developers who look at its actor.
    public string description = "";
    public BuffStackType buffStackType;

    /// How many may join one; 0: any number.
    public int stackMaxNum;

    /// The seconds by which another one lengthens it.
    public float duration;
    public BuffEffectType buffEffectType;

    /// Of one that loops: how often it hurts, and the seconds in between.
    public int loopTime;
    public float loopInterval;
}
