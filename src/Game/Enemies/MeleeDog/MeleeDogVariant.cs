namespace Vorlane;

/// <summary>The ghost of a hound. It runs to its target, bites once and disappears.</summary>
public sealed class MeleeDogVariant : OneStrikeEnemy
{
    /// <summary>The warning takes .6 seconds, the bite .2, and a second passes after it.</summary>
    protected override (float Before, float Blow, float After) durations => (.6f, .2f, 1);

    /// <summary>Always true: the ghost bites as soon as it has reached its target.</summary>
    protected override bool attacksOnArrival => true;

    /// <summary>Returns true if the target is nearer than the attack range. Differences in height count, too.</summary>
    public override bool isTargetInAttackRange(BaseActor target) => Vector2.Distance(target.getFootPos(), getFootPos()) < mainConfig.attackRange;

    /// <summary>Removes the ghost at once, without an effect.</summary>
    protected override IEnumerator<Wait> CoDie()
    {
        dispose();
        yield break;
    }
}
