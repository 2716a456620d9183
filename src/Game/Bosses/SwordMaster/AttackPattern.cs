namespace Vorlane.SwordMaster;

/// <summary>
/// Skills of the sword master, a boss. lightSword, heavySword: he shoots such swords. lightSwordWave: a flying sword releases
/// copies of itself. heavySwordWave: blades shoot up from the ground. lightSwordUltima: strikes cut across the screen.
/// heavySwordUltima: a giant sword sweeps across the arena.
/// </summary>
public enum SkillName { none, lightSword, lightSwordWave, lightSwordUltima, heavySword, heavySwordWave, heavySwordUltima }

/// <summary>An attack pattern of the sword master, a boss: attacks, one after the other.</summary>
public sealed class AttackPattern : DataAsset
{
    /// <summary>The attacks, in their order.</summary>
    public AttackNode[] attackNodes = [];
}

/// <summary>One attack of the sword master, with one or more skills. He prepares all of them, then uses them one after the other.</summary>
public sealed class AttackNode
{
    /// <summary>The skills of the attack, in their order. Each one starts when the one before is over.</summary>
    public SkillNode[] skills = [];
}

/// <summary>A skill for the sword master to use, and its level.</summary>
public sealed class SkillNode
{
    /// <summary>The skill to use.</summary>
    public SkillName name;

    /// <summary>Level of the skill, from 0.</summary>
    public int level;
}
