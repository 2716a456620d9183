namespace Vorlane;

/// Leads the king: he gathers on one beat, strikes on the next, and rests when all that he has begun is over.
public sealed class HellSuppresserGraph : BossGraph
{
    enum State { Idle, Prepared, Attacking }

    const float LongestAttack = 20;

    HellSuppresserBossNew king = null!;
    State state;

    protected override void Wake() => king = Get<HellSuppresserBossNew>()!;
    protected override void OnEnabled() => state = State.Idle;

    protected override void hear(BossEvent happened)
    {
        if (happened == BossEvent.BackToIdle)
        {
            state = State.Idle;
            go();
        }
        else if (happened == BossEvent.OnTurn && state == State.Idle)
        {
            state = State.Prepared;
            king.DoPrepare();
        }
        else if (happened == BossEvent.OnTurn && state == State.Prepared)
        {
            state = State.Attacking;
            go(CoRaiseAfter(LongestAttack, BossEvent.BackToIdle));
            king.DoAttack();
        }
    }
}
