using Vorlane.JudgeBossSkill;

namespace Vorlane;

/// <summary>The tablet with which the judge, a boss, gives orders: it calls fireballs or summons enemies.</summary>
public sealed class CommandTablet : JudgePart
{
    JudgeBossBaseSkill? selected;

    /// <summary>The skill that was selected last. Null before the first order.</summary>
    protected override JudgeBossBaseSkill? currentSkill => selected;

    /// <summary>
    /// Selects a skill and its level. Returns whether the selected skill can be used now. If the tablet doesn't have the skill,
    /// the one that was selected before stays.
    /// </summary>
    public override bool TrySelectSkill(JudgeBossSkill.SkillAction action)
    {
        SetSkill(action);
        return CurrentSkillIsCanRelease();
    }

    /// <summary>Selects a skill and its level. If the tablet doesn't have the skill, the one that was selected before stays.</summary>
    public void SetSkill(JudgeBossSkill.SkillAction action)
    {
        if (Array.Find(skills, skill => skill.SkillName == action.SkillType) is not { } named) return;
        selected = named;
        named.SetLevel(action.SkillLevel);
    }

    /// <summary>True if a skill is selected and can be used now.</summary>
    public bool CurrentSkillIsCanRelease() => selected?.IsCanRelease() == true;
}
