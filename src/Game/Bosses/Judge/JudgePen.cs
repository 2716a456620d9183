using Vorlane.JudgeBossSkill;

namespace Vorlane;

/// <summary>The pen of the judge, a boss. While it writes it can't be hit, but the words that it has written can.</summary>
public sealed class JudgePen : JudgePart
{
    static readonly Vector3 lowered = new(0, -3, 0);

    [Authored] readonly JudgePenSkill _JudgeBossSkill = null!;

    /// <summary>The pen's only skill: writing words.</summary>
    protected override JudgeBossBaseSkill currentSkill => _JudgeBossSkill;

    /// <summary>
    /// Called when the pen has written its words. Strokes can target the pen again from now on, but swords can't hit it until its
    /// attack is over.
    /// </summary>
    public void SetCanAim() => canBeAimingAt = true;

    /// <summary>Returns the centre of the pen, or a point three units below while it can't be hit.</summary>
    public override Vector3 getAimPos() => base.getAimPos() + (colliJudgeAbility!.canReceiveCollision ? default : lowered);

    /// <summary>Lets swords hit the pen again, which they can't while it writes.</summary>
    public override void DoIdle() => setHittable(true);

    /// <summary>Ends the telegraph and starts to write. The pen can't be hit meanwhile.</summary>
    public override void DoAttack()
    {
        setHittable(false);
        base.DoAttack();
    }
}
