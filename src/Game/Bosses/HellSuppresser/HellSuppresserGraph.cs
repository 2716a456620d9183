namespace Vorlane;

/// <summary>State machine of the king: he prepares on one beat, attacks on the next, and is idle again when all his skills are over.</summary>
public sealed class HellSuppresserGraph : AttackGraph
{
    const float LongestAttack = 20;

    HellSuppresserBossNew king = null!;

    protected override void Wake() => king = Get<HellSuppresserBossNew>()!;
    protected override void OnEnabled() => state = State.Idle;

    protected override void handle(BossEvent happened)
    {
        if (happened == BossEvent.BackToIdle) enter(State.Idle);
        else if (happened == BossEvent.OnTurn && state == State.Idle)
        {
            enter(State.Ready);
            king.DoPrepare();
        }
        else if (happened == BossEvent.OnTurn && state == State.Ready)
        {
            enter(State.Attacking, CoRaiseAfter(LongestAttack, BossEvent.BackToIdle));
            king.DoAttack();
        }
    }
}
