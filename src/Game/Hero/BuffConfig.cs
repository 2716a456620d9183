namespace Vorlane;

/// <summary>
/// The types of buffs. DefenseCircle is a circle that answers swords with a shock wave, HurtBuff does damage without any other
/// effect, and Burn is fire.
/// </summary>
public enum BuffType { DefenseCircle, HurtBuff, Burn }

/// <summary>
/// What happens if an actor gets a second buff of the same type. None: both act. StackLayer: the second is merged into the first.
/// Reset: the first starts again, and the second is dropped. AddDuration and NotStack: the second is dropped, and only changes a
/// number that developers are shown.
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

    /// <summary>Maximum number of later buffs that are merged into the first one, if buffStackType is StackLayer. 0 means no limit.</summary>
    public int stackMaxNum;

    /// <summary>
    /// Not how long the buff lasts, but seconds that a second buff adds to a number that only developers are shown. Only used if
    /// buffStackType is AddDuration or NotStack.
    /// </summary>
    public float duration;
    /// <summary>Whether the buff damages its owner once or several times. Only buffs of the class HurtBuff use this.</summary>
    public BuffEffectType buffEffectType;

    /// <summary>How many times a HurtBuff damages its owner, if buffEffectType is Loop.</summary>
    public int loopTime;

    /// <summary>Seconds between two hits of a HurtBuff, if buffEffectType is Loop.</summary>
    public float loopInterval;
}
