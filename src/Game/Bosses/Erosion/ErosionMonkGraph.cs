namespace Vorlane;

/// Leads the monk: he gathers on one beat and strikes on the next, is thrown back by whatever breaks his art, and turns worse only at rest.
public sealed class ErosionMonkGraph : BlowGraph
{
    const float LongestAttack = 15;

    ErosionMonk monk = null!;

    /// While he is hidden his hands still fly.
    bool IsFree => state == State.Idle && monk.IsSeen;

    protected override void Wake() => monk = Get<ErosionMonk>()!;
    protected override void OnEnabled() => state = State.Idle;

    protected override void Update()
    {
        if (IsFree) monk.IdleUpdate();
    }

    protected override void hear(BossEvent happened)
    {
        if (state == State.Dead) return;
        switch (happened)
        {
            case BossEvent.OnTurn when IsFree:
                enter(State.Preparing);
                monk.DoPrepare();
                break;
            case BossEvent.OnPrepareEnd when state == State.Preparing: state = State.Ready; break;
            case BossEvent.OnTurn when state == State.Ready:
                enter(State.Attacking, CoRaiseAfter(LongestAttack, BossEvent.BackToIdle));
                monk.DoAttack();
                break;
            case BossEvent.BackToIdle when state is State.Attacking or State.Changing: rest(); break;
            case BossEvent.OnBrokenEnd when state == State.Broken: rest(); break;
            case BossEvent.OnBroken when state is State.Preparing or State.Ready or State.Attacking:
                enter(State.Broken);
                monk.DoBroken();
                break;
            case BossEvent.OnChangeStage: enter(State.Changing, monk.SwitchState()); break;
            case BossEvent.OnDeath:
                enter(State.Dead);
                monk.DoDie();
                break;
        }
    }

    void rest()
    {
        enter(State.Idle);
        monk.DoIdle();
    }
}
