namespace Vorlane;

/// <summary>
/// State machine of the corrupted monk: he prepares on one beat and attacks on the next. Hits can interrupt him, and he enters
/// his second stage only while idle.
/// </summary>
public sealed class ErosionMonkGraph : AttackGraph
{
    const float LongestAttack = 15;

    ErosionMonk monk = null!;

    // True while the monk is idle and visible. He is hidden for as long as his hands are flying.
    bool IsFree => state == State.Idle && monk.IsVisible;

    /// <summary>Finds the monk on the same object.</summary>
    protected override void Wake() => monk = Get<ErosionMonk>()!;

    /// <summary>Starts in the idle state.</summary>
    protected override void OnEnabled() => state = State.Idle;

    /// <summary>Lets the monk enter his second stage while he is idle and visible, if his health is low enough.</summary>
    protected override void Update()
    {
        if (IsFree) monk.IdleUpdate();
    }

    /// <summary>
    /// Changes the monk's state and starts what belongs to the new one. Also ends an attack whose skill hasn't reported its end
    /// after 15 seconds.
    /// </summary>
    protected override void handle(BossEvent bossEvent)
    {
        if (state == State.Dead) return;
        switch (bossEvent)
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
