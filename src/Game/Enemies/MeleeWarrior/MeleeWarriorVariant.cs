namespace Vorlane;

/// <summary>A reaper that glides to its target, strikes once, and disappears, whether it has hit or not.</summary>
public sealed class MeleeWarriorVariant : OneStrikeEnemy
{
    const float DieTime = .25f;

    protected override (float Before, float Blow, float After) times => (1, .6f, 0);
    protected override bool strikesOnArrival => false;
    public override bool isTargetInAttackRange(BaseActor target) => isInAttackRange(target);

    protected override IEnumerator<Wait> CoDie()
    {
        animation!.Play("die", loops: false);
        yield return Wait.Seconds(DieTime);
        dispose();
    }
}
