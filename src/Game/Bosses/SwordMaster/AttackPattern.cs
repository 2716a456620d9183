namespace Vorlane.SwordMaster;

/// <summary>Skills of the sword master: a stream, a wave and an ultima, each with light and with heavy swords.</summary>
public enum SkillName { none, lightSword, lightSwordWave, lightSwordUltima, heavySword, heavySwordWave, heavySwordUltima }

/// <summary>An attack pattern of the sword master: attacks, one after the other.</summary>
public sealed class AttackPattern : DataAsset
{
    public AttackNode[] attackNodes = [];
}

/// <summary>One attack: skills that he prepares together, and then uses one after the other.</summary>
public sealed class AttackNode
{
    public SkillNode[] skills = [];
}

/// <summary>A skill to use, and its level.</summary>
public sealed class SkillNode
{
    public SkillName name;
    public int level;
}
