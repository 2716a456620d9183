namespace Vorlane;

/// <summary>
/// The types of buffs. DefenseCircle is a circle that answers swords with a shock wave, HurtBuff does plain damage, and Burn is
/// fire.
/// </summary>
public enum BuffType { DefenseCircle, HurtBuff, Burn }

/// <summary>
/// What happens if an actor gets a second buff of the same type. None: he has both. StackLayer: it is merged into the first one.
/// Reset: the first one starts again. AddDuration and NotStack: it has no effect, except on a number that developers are shown.
/// </summary>
public enum BuffStackType { None, AddDuration, StackLayer, NotStack, Reset }

/// <summary>Whether a buff damages its owner once or several times.</summary>
public enum BuffEffectType { Once, Loop }

/// <summary>Settings shared by all buffs of one type.</summary>
public sealed class BuffConfig : DataAsset
{
    public BuffType buffType;

    /// <summary>Text for developers who inspect the actor.</summary>
    public string description = "";
    /// <summary>What happens if the actor already has a buff of this type.</summary>
    public BuffStackType buffStackType;

    /// <summary>Maximum number of later buffs that StackLayer merges into the first one. 0 means no limit.</summary>
    public int stackMaxNum;

    /// <summary>
    /// Not how long the buff lasts, but the seconds that a second buff adds to a number that developers are shown. Only for
    /// AddDuration and NotStack.
    /// </summary>
    public float duration;
    /// <summary>Whether the buff damages its owner once or several times.</summary>
    public BuffEffectType buffEffectType;

    /// <summary>How many times a looping buff damages its owner.</summary>
    public int loopTime;

    /// <summary>Seconds between two hits of a looping buff.</summary>
    public float loopInterval;
}
