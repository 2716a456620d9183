namespace Vorlane;

/// <summary>
/// The types of buffs. DefenseCircle is a circle that answers swords with a shock wave, HurtBuff does damage without any other
/// effect, and Burn is fire.
/// </summary>
public enum BuffType { DefenseCircle, HurtBuff, Burn }

/// <summary>
/// Decides what happens if an actor gets a second buff of the same type. None: both act. StackLayer: the second is merged into
/// the first. Reset: the first starts again. NotStack and AddDuration: the second is ignored. Despite its name, AddDuration
/// doesn't prolong the first buff.
/// </summary>
public enum BuffStackType { None, AddDuration, StackLayer, NotStack, Reset }

/// <summary>Whether a buff damages its owner once or several times. Only buffs of the class HurtBuff use this.</summary>
public enum BuffEffectType { Once, Loop }

/// <summary>Settings shared by all buffs of one type.</summary>
public sealed class BuffConfig : DataAsset
{
    /// <summary>The type of the buff, which decides whether two buffs are of the same type.</summary>
    public BuffType buffType;

    /// <summary>Text for developers who inspect the actor.</summary>
    public string description = "";

    /// <summary>What happens if the actor already has a buff of this type.</summary>
    public BuffStackType buffStackType;

    /// <summary>
    /// Only used if buffStackType is StackLayer: how many later buffs are merged into the first one. Further ones are ignored. 0
    /// means no limit.
    /// </summary>
    public int stackMaxNum;

    /// <summary>Despite its name, not how long the buff lasts. This value has no effect on the game.</summary>
    public float duration;

    /// <summary>Whether the buff damages its owner once or several times. Only buffs of the class HurtBuff use this.</summary>
    public BuffEffectType buffEffectType;

    /// <summary>How many times a HurtBuff damages its owner, if buffEffectType is Loop.</summary>
    public int loopTime;

    /// <summary>Seconds between two hits of a HurtBuff, if buffEffectType is Loop.</summary>
    public float loopInterval;
}
