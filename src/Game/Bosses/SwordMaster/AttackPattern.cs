namespace Vorlane.SwordMaster;

public enum SkillName { none, lightSword, lightSwordWave, lightSwordUltima, heavySword, heavySwordWave, heavySwordUltima }

/// Arts that follow each other.
public sealed class AttackPattern : DataAsset
{
    public AttackNode[] attackNodes = [];
}

/// What he gathers for at once, and then does one after the other.
public sealed class AttackNode
{
    public SkillNode[] skills = [];
}

public sealed class SkillNode
{
    public SkillName name;
    public int level;
}
