using SoundEvents = Vorlane.SoundController.SoundEvents;

namespace Vorlane.JudgeBossSkill;

/// What the tablet commands: it gathers light for a second, then it falls, and what it has called comes.
public abstract class TabletSkill : JudgeBossBaseSkill
{
    const float PrepareTime = 1, FallTime = .24f, FlashTime = 1;
    protected const float RestTime = .56f;

    [Authored] readonly VFXActor _ReadyEffect = null!, _AttackEffect = null!;

    protected abstract SoundEvents prepareSound { get; }
    protected abstract SoundEvents attackSound { get; }

    Figure body => ((CommandTablet)RelatedModule).Body;

    public override void Init()
    {
        foreach (var effect in (ReadOnlySpan<VFXActor>)[_ReadyEffect, _AttackEffect]) effect.init();
    }

    public override void UnInit()
    {
        foreach (var effect in (ReadOnlySpan<VFXActor>)[_ReadyEffect, _AttackEffect])
            if (effect.hasInit) effect.unInit(); // both skills use them
    }

    public override void Prepare() => StartRoutine(CoPrepare());

    IEnumerator<Wait> CoPrepare()
    {
        body.Play("prepare");
        _ReadyEffect.playLoop(0, null, false);
        play(prepareSound);
        if (!gather()) yield break;
        yield return Wait.Seconds(PrepareTime);
        OnPrepareEnd?.Invoke();
    }

    /// False if it cannot be done at all.
    protected virtual bool gather() => true;

    public override void Attack() => StartRoutine(CoAttack());

    IEnumerator<Wait> CoAttack()
    {
        body.Play("attack");
        body.Queue("idle");
        yield return Wait.Seconds(FallTime);
        _ReadyEffect.stop();
        play(attackSound);
        _AttackEffect.playOnce(FlashTime, null, false);
        StartRoutine(CoCall());
    }

    /// Calls what it has to call, waits until that has come, and reports the end of the attack.
    protected abstract IEnumerator<Wait> CoCall();

    public override void Broken()
    {
        Stop();
        OnBrokenEnd?.Invoke();
    }

    public override void Stop()
    {
        StopRoutines();
        body.Play("idle");
        _ReadyEffect.stop();
    }
}
