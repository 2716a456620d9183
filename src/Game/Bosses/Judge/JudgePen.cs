using Vorlane.JudgeBossSkill;

namespace Vorlane;

/// <summary>The judge's pen. While it writes it can't be hit, but the words that it has written can.</summary>
public sealed class JudgePen : JudgePart
{
    static readonly Vector3 lowered = new(0, -3, 0);

    [Authored] readonly JudgePenSkill _JudgeBossSkill = null!;

    protected override JudgeBossBaseSkill currentSkill => _JudgeBossSkill;

    /// <summary>Lets swords be aimed at the pen again, though they can't hit it yet.</summary>
    public void SetCanAim() => canBeAimingAt = true;

    public override Vector3 getAimPos() => base.getAimPos() + (colliJudgeAbility!.canReceiveCollision ? default : lowered);

    /// <summary>Lets swords hit the pen again, which they can't while it writes.</summary>
    public override void DoIdle() => setHittable(true);

    public override void DoAttack()
    {
        setHittable(false);
        base.DoAttack();
    }
}
