namespace Vorlane;

/// <summary>A reaper that glides to its target, strikes once, and disappears, whether it has hit or not.</summary>
public sealed class MeleeWarriorVariant : OneStrikeEnemy
{
    const float DieTime = .25f;

    /// <summary>The warning takes a second, the blow .6 seconds, and nothing follows.</summary>
    protected override (float Before, float Blow, float After) durations => (1, .6f, 0);

    /// <summary>Always false: the reaper waits again before it strikes.</summary>
    protected override bool attacksOnArrival => false;

    /// <summary>Returns true if the target is within the attack range. Only the horizontal distance counts.</summary>
    public override bool isTargetInAttackRange(BaseActor target) => isInAttackRange(target);

    /// <summary>Plays the motion of the death and removes the reaper.</summary>
    protected override IEnumerator<Wait> CoDie()
    {
        animation!.Play("die", loops: false);
        yield return Wait.Seconds(DieTime);
        dispose();
    }
}
