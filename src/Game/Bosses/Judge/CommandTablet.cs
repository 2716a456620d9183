using Vorlane.JudgeBossSkill;

namespace Vorlane;

/// The tablet by which the judge commands: it calls fire or the dead.
public sealed class CommandTablet : JudgePart
{
    JudgeBossBaseSkill? _selected;

    protected override JudgeBossBaseSkill? _CurrentSkill => _selected;

    public override bool Take(JudgeBossSkill.SkillAction action)
    {
        SetSkill(action);
        return CurrentSkillIsCanRelease();
    }

    public void SetSkill(JudgeBossSkill.SkillAction action)
    {
        if (Array.Find(_Skills, skill => skill.SkillName == action.SkillType) is not { } named) return;
        _selected = named;
        named.SetLevel(action.SkillLevel);
    }

    public bool CurrentSkillIsCanRelease() => _selected?.IsCanRelease() == true;
}
