using Vorlane.JudgeBossSkill;

namespace Vorlane;

/// The tablet by which the judge commands: it calls fire or the dead.
public sealed class CommandTablet : JudgePart
{
    JudgeBossBaseSkill? selected;

    protected override JudgeBossBaseSkill? currentSkill => selected;

    public override bool Take(JudgeBossSkill.SkillAction action)
    {
        SetSkill(action);
        return CurrentSkillIsCanRelease();
    }

    public void SetSkill(JudgeBossSkill.SkillAction action)
    {
        if (Array.Find(skills, skill => skill.SkillName == action.SkillType) is not { } named) return;
        selected = named;
        named.SetLevel(action.SkillLevel);
    }

    public bool CurrentSkillIsCanRelease() => selected?.IsCanRelease() == true;
}
