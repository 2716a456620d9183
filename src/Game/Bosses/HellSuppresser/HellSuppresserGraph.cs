namespace Vorlane;

/// <summary>State machine of the light king: he prepares on one beat, attacks on the next, and is idle again when all his skills are over.</summary>
public sealed class HellSuppresserGraph : AttackGraph
{
    const float LongestAttack = 20;

    HellSuppresserBossNew king = null!;

    /// <summary>Finds the king on the same object.</summary>
    protected override void Wake() => king = Get<HellSuppresserBossNew>()!;

    /// <summary>Starts in the idle state.</summary>
    protected override void OnEnabled() => state = State.Idle;

    /// <summary>
    /// Lets the king prepare on one beat and attack on the next. Also ends an attack whose skills haven't reported their end
    /// after 20 seconds.
    /// </summary>
    protected override void handle(BossEvent bossEvent)
    {
        if (bossEvent == BossEvent.BackToIdle) enter(State.Idle);
        else if (bossEvent == BossEvent.OnTurn && state == State.Idle)
        {
            enter(State.Ready);
            king.DoPrepare();
        }
        else if (bossEvent == BossEvent.OnTurn && state == State.Ready)
        {
            enter(State.Attacking, CoRaiseAfter(LongestAttack, BossEvent.BackToIdle));
            king.DoAttack();
        }
    }
}
