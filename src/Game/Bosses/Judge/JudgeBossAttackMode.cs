namespace Vorlane.JudgeBossSkill;

/// <summary>Skills of the judge's parts: the pen writes, the book fires a beam, the tablet summons enemies or fires shots.</summary>
public enum JudgeBossSkillName { JudgePen, InkLaser, Summon, Danmaku }

/// <summary>A skill to use, and its level.</summary>
public sealed class SkillAction
{
    public JudgeBossSkillName SkillType;
    public int SkillLevel;
}

/// <summary>Skills that start together.</summary>
public sealed class SkillActionGroup
{
    public SkillAction[] SkillActions = [];
}

/// <summary>An attack pattern of the judge: groups of skills, one after the other.</summary>
public sealed class JudgeBossAttackMode : DataAsset
{
    public SkillActionGroup[] SkillActionGroups = [];
}
