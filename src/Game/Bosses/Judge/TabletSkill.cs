using SoundEvents = Vorlane.SoundController.SoundEvents;

namespace Vorlane.JudgeBossSkill;

/// <summary>
/// Base class of the skills of the judge's tablet: it prepares for a second, comes down on the next beat, and calls an enemy or
/// fireballs.
/// </summary>
public abstract class TabletSkill : JudgeBossBaseSkill
{
    const float PrepareTime = 1, FallTime = .24f, FlashTime = 1;

    /// <summary>Seconds from the appearance of the enemy, or of the last fireball, until the attack is over.</summary>
    protected const float EndDelay = .56f;

    [Authored] readonly VFXActor _ReadyEffect = null!, _AttackEffect = null!;

    /// <summary>Sound of the preparation.</summary>
    protected abstract SoundEvents prepareSound { get; }

    /// <summary>Sound of the attack.</summary>
    protected abstract SoundEvents attackSound { get; }

    Figure body => ((CommandTablet)RelatedModule).Body;

    /// <summary>Gets the effects of the tablet ready.</summary>
    public override void Init()
    {
        foreach (var effect in (ReadOnlySpan<VFXActor>)[_ReadyEffect, _AttackEffect]) effect.init();
    }

    /// <summary>Ends the effects of the tablet.</summary>
    public override void UnInit()
    {
        foreach (var effect in (ReadOnlySpan<VFXActor>)[_ReadyEffect, _AttackEffect])
            if (effect.hasInit) effect.unInit(); // both skills of the tablet share these effects
    }

    /// <summary>Starts the preparation, which takes a second, then calls OnPrepareEnd.</summary>
    public override void Prepare() => StartRoutine(CoPrepare());

    IEnumerator<Wait> CoPrepare()
    {
        body.Play("prepare");
        _ReadyEffect.playLoop(0, null, false);
        play(prepareSound);
        if (!tryShowPreparation()) yield break;
        yield return Wait.Seconds(PrepareTime);
        OnPrepareEnd?.Invoke();
    }

    /// <summary>Called at the start of the preparation. An override can show effects, and return false if the skill can't be used now.</summary>
    protected virtual bool tryShowPreparation() => true;

    /// <summary>Starts the attack: the tablet comes down, then <see cref="CoExecute"/> runs.</summary>
    public override void Attack() => StartRoutine(CoAttack());

    IEnumerator<Wait> CoAttack()
    {
        body.Play("attack");
        body.Queue("idle");
        yield return Wait.Seconds(FallTime);
        _ReadyEffect.stop();
        play(attackSound);
        _AttackEffect.playOnce(FlashTime, null, false);
        StartRoutine(CoExecute());
    }

    /// <summary>Routine that calls the enemy or the fireballs. Must call OnAttackEnd at its end.</summary>
    protected abstract IEnumerator<Wait> CoExecute();

    /// <summary>Ends the skill at once, and calls OnBrokenEnd immediately, because the tablet needs no time to recover.</summary>
    public override void Broken()
    {
        Stop();
        OnBrokenEnd?.Invoke();
    }

    /// <summary>Ends the skill at once. Enemies and fireballs that have appeared stay.</summary>
    public override void Stop()
    {
        StopRoutines();
        body.Play("idle");
        _ReadyEffect.stop();
    }
}
