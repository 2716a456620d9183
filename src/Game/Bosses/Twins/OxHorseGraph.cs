namespace Vorlane;

/// <summary>
/// State machine of a twin, one of two bosses. When both twins are idle, they prepare on one beat and attack on the next. A twin
/// isn't idle while one of his parts recovers from a defeat.
/// </summary>
public sealed class OxHorseGraph : BossGraph
{
    enum State { Idle, Ready, Prepared, Attacking, Broken, Dead }

    const float Dazed = 1;

    OxHorseBoss boss = null!;
    State state;

    /// <summary>True while the twin is idle, also while he waits for the next beat.</summary>
    public bool IsInIdle => state is State.Idle or State.Ready;

    /// <summary>Finds the twin on the same object.</summary>
    protected override void Wake() => boss = Get<OxHorseBoss>()!;

    /// <summary>
    /// Reacts to an event. The beat (OnTurn) starts a preparation or an attack. OnBroken and OnChangeStage interrupt the twin.
    /// BackToIdle and OnRestart make him idle. OnDeath lets him die.
    /// </summary>
    protected override void handle(BossEvent bossEvent)
    {
        if (state == State.Dead) return;
        switch (bossEvent)
        {
            case BossEvent.OnRestart:
            case BossEvent.BackToIdle when state != State.Broken: rest(); break;
            case BossEvent.OnTurn when state == State.Ready:
                state = State.Prepared;
                boss.DoPrepare();
                break;
            case BossEvent.OnTurn when state == State.Prepared:
                state = State.Attacking;
                runSteps(boss.DoAttack());
                break;
            case BossEvent.OnBroken:
            case BossEvent.OnChangeStage:
                state = State.Broken;
                runSteps(CoRecover(bossEvent == BossEvent.OnChangeStage ? $"{boss.Object.Name} DoChangeStage" : "WaitUntilCanBackIdle"));
                break;
            case BossEvent.OnDeath:
                state = State.Dead;
                runSteps();
                boss.DoDie();
                break;
        }
    }

    void rest()
    {
        state = State.Idle;
        runSteps(CoIdle());
    }

    IEnumerator<Wait> CoIdle()
    {
        boss.DoIdle();
        do yield return Wait.Frame;
        while (!OxHorseGroup.Current.AllInIdle());
        state = State.Ready;
    }

    IEnumerator<Wait> CoRecover(string logLine)
    {
        yield return Wait.Seconds(Dazed);
        while (!boss.NoRecovering()) yield return Wait.Frame;
        App.Current.Journal.Info(logLine);
        rest();
    }
}
