namespace Vorlane.SwordMaster;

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

public sealed class SkillNode
{
    public SkillName name;
    public int level;
}
