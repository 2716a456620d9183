namespace Vorlane;

public enum BuffType { DefenseCircle, HurtBuff, Burn }

/// <summary>
/// What happens if the actor already has a buff of this type. None adds a second one, AddDuration and NotStack extend the first,
/// StackLayer merges both, and Reset restarts the first. New buffs of the types AddDuration and NotStack appear at the
/// BuffSpawnPoint.
/// </summary>
public enum BuffStackType { None, AddDuration, StackLayer, NotStack, Reset }

public enum BuffEffectType { Once, Loop }

/// <summary>Settings shared by all buffs of one type.</summary>
public sealed class BuffConfig : DataAsset
{
    public BuffType buffType;

    /// <summary>Shown to developers who inspect the actor.</summary>
    public string description = "";
    public BuffStackType buffStackType;

    /// <summary>Number of buffs that can be merged into one with StackLayer. 0 means no limit.</summary>
    public int stackMaxNum;

    /// <summary>Seconds by which another buff extends an existing one.</summary>
    public float duration;
    public BuffEffectType buffEffectType;

    /// <summary>How many times a looping buff damages its owner.</summary>
    public int loopTime;

    /// <summary>Seconds between two hits of a looping buff.</summary>
    public float loopInterval;
}
