using Vorlane.JudgeBossSkill;

namespace Vorlane;

/// The judge's pen. While it writes it is out of reach: what it has written can be struck instead.
public sealed class JudgePen : JudgePart
{
    static readonly Vector3 lowered = new(0, -3, 0);

    [Authored] readonly JudgePenSkill _JudgeBossSkill = null!;

    protected override JudgeBossBaseSkill currentSkill => _JudgeBossSkill;

    public void SetCanAim() => canBeAimingAt = true;

    public override Vector3 getAimPos() => base.getAimPos() + (colliJudgeAbility!.canReceiveCollision ? default : lowered);

    public override void DoIdle() => setInReach(true);

    public override void DoAttack()
    {
        setInReach(false);
        base.DoAttack();
    }
}
