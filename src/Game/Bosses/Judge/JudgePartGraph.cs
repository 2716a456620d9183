namespace Vorlane;

/// <summary>
/// State machine of the judge's pen, book or tablet. When ordered, the part prepares, and attacks on the next beat after that,
/// unless it is interrupted.
/// </summary>
public sealed class JudgePartGraph : AttackGraph
{
    // Seconds after which a skill that never reports its end is interrupted.
    const float LongestAttack = 60;

    JudgePart part = null!;

    /// <summary>Finds the part on the same object.</summary>
    protected override void Wake() => part = Get<JudgePart>()!;

    /// <summary>
    /// Changes the state of the part and starts what belongs to the new one. Interrupts a skill that takes more than 60 seconds,
    /// including its preparation.
    /// </summary>
    protected override void handle(BossEvent bossEvent)
    {
        if (state == State.Dead) return;
        switch (bossEvent)
        {
            case BossEvent.OnAttack when state == State.Idle:
                enter(State.Preparing, CoRaiseAfter(LongestAttack, BossEvent.OnBroken));
                part.DoPrepare();
                break;
            case BossEvent.OnPrepareEnd when state == State.Preparing: state = State.Ready; break;
            case BossEvent.OnTurn when state == State.Ready:
                state = State.Attacking;
                part.DoAttack();
                break;
            case BossEvent.BackToIdle when state == State.Asleep:
            case BossEvent.OnAttackEnd when state == State.Attacking:
            case BossEvent.OnBrokenEnd when state == State.Broken:
                enter(State.Idle);
                part.DoIdle();
                break;
            case BossEvent.OnBroken when state is State.Preparing or State.Ready or State.Attacking:
                enter(State.Broken);
                part.DoBroken();
                break;
            case BossEvent.OnDeath:
                enter(State.Dead);
                part.DoDie();
                break;
        }
    }
}

/// <summary>
/// State machine of the judge himself: when a hit empties his health bar, he staggers. When he is defeated, he writes a last
/// sentence, and doesn't react any more.
/// </summary>
public sealed class JudgeGraph : BossGraph
{
    const float ReadingTime = 9;

    [Authored] readonly JudgeWordIntegrated verdict = null!;

    JudgeBossNew judge = null!;
    bool isOver;

    /// <summary>Finds the judge on the same object.</summary>
    protected override void Wake() => judge = Get<JudgeBossNew>()!;

    /// <summary>Lets the judge stagger from a hit, or plays his end. After his end, events are ignored.</summary>
    protected override void handle(BossEvent bossEvent)
    {
        if (isOver) return;
        isOver = bossEvent == BossEvent.OnDeath;
        if (isOver) runSteps(CoEnd());
        else if (bossEvent == BossEvent.OnBroken) judge.DoBroken();
    }

    IEnumerator<Wait> CoEnd()
    {
        judge.DoDie();
        verdict.PlayEffect();
        for (int i = 0; i < verdict.WordCount; i++)
        {
            verdict.DissolveWord(i);
            yield return Wait.Seconds(verdict.DissolveDuration);
        }
        yield return Wait.Seconds(ReadingTime);
        verdict.StopEffect();
    }
}
