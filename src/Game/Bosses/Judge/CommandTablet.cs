using Vorlane.JudgeBossSkill;

namespace Vorlane;

/// <summary>The tablet with which the judge gives orders: it calls fireballs or summons enemies.</summary>
public sealed class CommandTablet : JudgePart
{
    JudgeBossBaseSkill? selected;

    protected override JudgeBossBaseSkill? currentSkill => selected;

    public override bool Take(JudgeBossSkill.SkillAction action)
    {
        SetSkill(action);
        return CurrentSkillIsCanRelease();
    }

    /// <summary>Selects a skill and its level. Does nothing if the tablet doesn't have this skill.</summary>
    public void SetSkill(JudgeBossSkill.SkillAction action)
    {
        if (Array.Find(skills, skill => skill.SkillName == action.SkillType) is not { } named) return;
        selected = named;
        named.SetLevel(action.SkillLevel);
    }

    /// <summary>True if the selected skill can be used now.</summary>
    public bool CurrentSkillIsCanRelease() => selected?.IsCanRelease() == true;
}
