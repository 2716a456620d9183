using Vorlane.JudgeBossSkill;

namespace Vorlane;

/// <summary>The tablet with which the judge, a boss, gives orders: it calls fireballs or summons enemies.</summary>
public sealed class CommandTablet : JudgePart
{
    JudgeBossBaseSkill? selected;

    /// <summary>The skill that was selected last. Null before the first order.</summary>
    protected override JudgeBossBaseSkill? currentSkill => selected;

    /// <summary>
    /// Selects a skill and its level, and returns whether it can be used now. If the tablet doesn't have this skill, the one
    /// selected before stays, and the result is about that one.
    /// </summary>
    public override bool TrySelectSkill(JudgeBossSkill.SkillAction action)
    {
        SetSkill(action);
        return CurrentSkillIsCanRelease();
    }

    /// <summary>Selects a skill and its level. Does nothing if the tablet doesn't have this skill: the one selected before stays.</summary>
    public void SetSkill(JudgeBossSkill.SkillAction action)
    {
        if (Array.Find(skills, skill => skill.SkillName == action.SkillType) is not { } named) return;
        selected = named;
        named.SetLevel(action.SkillLevel);
    }

    /// <summary>True if a skill is selected and can be used now.</summary>
    public bool CurrentSkillIsCanRelease() => selected?.IsCanRelease() == true;
}
