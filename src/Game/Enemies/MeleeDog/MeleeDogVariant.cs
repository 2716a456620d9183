namespace Vorlane;

/// <summary>The ghost of a hound. It bites once and disappears.</summary>
public sealed class MeleeDogVariant : OneStrikeEnemy
{
    protected override (float Before, float Blow, float After) times => (.6f, .2f, 1);
    protected override bool strikesOnArrival => true;
    public override bool isTargetInAttackRange(BaseActor target) => Vector2.Distance(target.getFootPos(), getFootPos()) < mainConfig.attackRange;

    protected override IEnumerator<Wait> CoDie()
    {
        dispose();
        yield break;
    }
}
