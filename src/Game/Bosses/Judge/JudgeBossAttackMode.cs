namespace Vorlane.JudgeBossSkill;

public enum JudgeBossSkillName { JudgePen, InkLaser, Summon, Danmaku }

/// One act: what is used, and how well.
public sealed class SkillAction
{
    public JudgeBossSkillName SkillType;
    public int SkillLevel;
}

/// Acts that begin together.
public sealed class SkillActionGroup
{
    public SkillAction[] SkillActions = [];
}

/// A case of the judge: groups of acts, one after the other.
public sealed class JudgeBossAttackMode : DataAsset
{
    public SkillActionGroup[] SkillActionGroups = [];
}
