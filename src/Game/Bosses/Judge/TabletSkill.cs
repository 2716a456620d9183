using SoundEvents = Vorlane.SoundController.SoundEvents;

namespace Vorlane.JudgeBossSkill;

/// <summary>
/// Base class of the tablet's skills. The tablet prepares for a second, comes down on the next beat, and what it has called appears.
/// </summary>
public abstract class TabletSkill : JudgeBossBaseSkill
{
    const float PrepareTime = 1, FallTime = .24f, FlashTime = 1;

    /// <summary>Seconds from the arrival of what was called to the end of the attack.</summary>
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
            if (effect.hasInit) effect.unInit(); // both skills of the tablet share these effects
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

    /// <summary>Shows what the skill adds to the preparation. Returns false if the skill can't be used at all.</summary>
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

    /// <summary>Calls the shots or the enemy, waits until they have appeared, and reports the end of the attack.</summary>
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
