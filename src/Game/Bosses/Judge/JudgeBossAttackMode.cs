namespace Vorlane.JudgeBossSkill;

/// <summary>Skills of the judge's parts: the pen writes, the book fires a beam, the tablet summons enemies or fires shots.</summary>
public enum JudgeBossSkillName { JudgePen, InkLaser, Summon, Danmaku }

/// <summary>A skill for one of the judge's parts to use, and its level.</summary>
public sealed class SkillAction
{
    /// <summary>The skill to use.</summary>
    public JudgeBossSkillName SkillType;

    /// <summary>Level of the skill, from 0.</summary>
    public int SkillLevel;
}

/// <summary>Skills that the judge's parts start together.</summary>
public sealed class SkillActionGroup
{
    /// <summary>The skills, each for a different part.</summary>
    public SkillAction[] SkillActions = [];
}

/// <summary>An attack pattern of the judge of the dead, a boss: groups of skills, one after the other.</summary>
public sealed class JudgeBossAttackMode : DataAsset
{
    /// <summary>The groups, in their order.</summary>
    public SkillActionGroup[] SkillActionGroups = [];
}
