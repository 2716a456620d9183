namespace Vorlane;

/// <summary>The types of buffs: a circle that answers swords with a shock wave, plain damage, and fire.</summary>
public enum BuffType { DefenseCircle, HurtBuff, Burn }

/// <summary>
/// What happens if an actor gets a second buff of the same type. None adds it, StackLayer merges it into the first, Reset
/// restarts the first. AddDuration and NotStack only count its seconds for display. New buffs of these two types appear at the
/// container's BuffSpawnPoint.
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

    /// <summary>Number of buffs that can be merged into one with StackLayer. 0 means no limit.</summary>
    public int stackMaxNum;

    /// <summary>Seconds that are counted for display when an actor gets a second buff. Doesn't limit the duration.</summary>
    public float duration;
    /// <summary>Whether the buff damages its owner once or several times.</summary>
    public BuffEffectType buffEffectType;

    /// <summary>How many times a looping buff damages its owner.</summary>
    public int loopTime;

    /// <summary>Seconds between two hits of a looping buff.</summary>
    public float loopInterval;
}
