using static Vorlane.StatusBar;
using SoundEvents = Vorlane.SoundController.SoundEvents;

namespace Vorlane;

/// <summary>
/// An enemy behind a boulder, which it lifts for a beat and then lets roll. Breaking the boulder before that cancels the throw.
/// Then the enemy digs up the next one.
/// </summary>
public sealed class RollingStoneEnemy : BeatEnemy<RollingStoneEnemy>
{
    const EnemyEvent.ID ShieldBroken = EnemyEvent.ID.firstCustom;
    const float LiftTime = .35f, DieTime = .25f;

    [Authored] readonly Shield _StaticStoneShield = null!;
    [Authored] readonly SceneObject _WeaponSpawnPoint = null!;
    [Authored] readonly float _WeaponSpawnDelay = .4f;
    [Authored] readonly PureMoveAbility.FaceDirection initFaceDirection; // none: turns to the target
    [Authored] readonly bool firstCharge;

    /// <summary>Returns true while the enemy has a boulder, which protects it like a shield.</summary>
    public bool HasShield() => _StaticStoneShield.isOn;

    string idle => HasShield() ? "idle" : "empty";

    /// <summary>Puts the enemy into play without a boulder, which it digs up first.</summary>
    public override void init()
    {
        equip(_StaticStoneShield, OnShieldBroken);
        ShowStone(false);
        animation!.EventReached += OnEventHandle;
        if (firstCharge) DoIdle();
        base.init();
        if (initFaceDirection == PureMoveAbility.FaceDirection.none) return;
        stopLookAt();
        updateFaceDirection(initFaceDirection);
    }

    /// <summary>Takes the enemy out of play.</summary>
    public override void unInit()
    {
        base.unInit();
        animation!.EventReached -= OnEventHandle;
    }

    /// <summary>Creates the first state: rest, or lifting the boulder for a throw if content says so.</summary>
    protected override State createFirstState() => firstCharge ? new PrepareState() : new IdleState();

    /// <summary>Creates the state of rest. An enemy that still has its boulder prepares the throw instead.</summary>
    protected override State createRestState() => HasShield() ? new PrepareState() : new IdleState();

    // ---- the boulder

    void OnEventHandle(string name)
    {
        if (name == "ETurnShieldOn") ToggleStone(true);
    }

    void ToggleStone(bool show)
    {
        ShowStone(show);
        if (show) _StaticStoneShield.turnOn(-1);
        else _StaticStoneShield.turnOff();
    }

    void ShowStone(bool show)
    {
        float alpha = show ? 1 : 0;
        animation!.SetAlpha("stone", alpha);
        animation.SetAlpha("crag", alpha);
    }

    void OnShieldBroken()
    {
        game.vfxManager.generateVFX(VFXType.rollStoneDDestory, null, _StaticStoneShield.Object.Position, default)?.playOnce(0, null, true);
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_Monster_GunShiGuai_RockBroke);
        ToggleStone(false);
        if (isControlledByDirector && isTelegraphing) loseThrow("hurt"); // while a director controls the enemy, its state doesn't handle this
        else sendEvent(ShieldBroken);
    }

    // ---- actions

    /// <summary>Digs up a boulder if the enemy has none, then plays the idle motion.</summary>
    public void DoIdle()
    {
        if (!HasShield()) animation!.Play("pickUp", loops: false);
        animation!.Queue("idle");
    }

    /// <summary>Lifts the boulder, after digging one up if necessary.</summary>
    public void DoPrepare()
    {
        if (!HasShield() && animation!.Playing()?.Clip != "pickUp") animation.Play("pickUp", loops: false);
        bool isBusy = animation!.Playing() is { Loops: false };
        (isBusy ? animation.Queue("prepare") : animation.Play("prepare")).MixTime = LiftTime;
    }

    /// <summary>
    /// Throws the boulder, which then rolls on. Does nothing if there is no target, or if the boulder breaks before it has left
    /// the enemy's hands. shootScaleEffect: whether the difficulty scales the boulder's speed.
    /// </summary>
    public void DoAttack(bool shootScaleEffect) => StartRoutine(CoThrow(shootScaleEffect));

    IEnumerator<Wait> CoThrow(bool shootScaleEffect)
    {
        endTelegraph();
        if (getOneTarget() is null) yield break;
        animation!.Play("throw", loops: false);
        animation.Queue("empty");
        yield return Wait.Seconds(_WeaponSpawnDelay);
        if (!HasShield()) yield break; // the boulder was broken in the enemy's hands
        if (game.enemyWeaponManager.GenerateWeapon(WeaponType.RollingStone, _WeaponSpawnPoint.Position2D, 0, Team.enemySide, this) is not { } stone)
            yield break;
        stone.Fire(default, default, shootScaleEffect);
        SoundController.Instance.PlaySoundEvent(SoundEvents.Play_Monster_GunShiGuai_Atk);
        ToggleStone(false);
    }

    /// <summary>Always true: the enemy flashes at every hit.</summary>
    protected override bool flashesAtEveryHit => true;

    /// <summary>Whether the announced throw can still be cancelled. Always true, because the player can break the boulder.</summary>
    protected override bool canStillBeStopped => true;

    /// <summary>Cancels the throw and plays the hit motion. The enemy keeps its boulder.</summary>
    protected override void onInterrupted() => loseThrow(motionForHitSide("interrupted"));

    void loseThrow(string motion)
    {
        recoil(motion);
        cancelAttack(new InterruptedState());
    }

    void recoil(string motion)
    {
        animation!.Play(motion, loops: false);
        animation.Queue(idle);
    }

    /// <summary>Plays the death and removes the enemy.</summary>
    protected override IEnumerator<Wait> CoDie() =>
        CoPlayDeath(VFXType.EnemyDeath2, DieTime, SoundEvents.Play_Monster_Sfx_Die, SoundEvents.Play_Vo_Monster_L_Die);

    /// <summary>The enemy digs up a boulder, if it has none, and rests until the next beat.</summary>
    sealed class IdleState : State
    {
        /// <summary>Starts to dig or to rest.</summary>
        public override void enter(RollingStoneEnemy owner, object? param)
        {
            base.enter(owner, param);
            owner.DoIdle();
            owner.myHealth!.setStatus(BarStatus.charge);
        }

        /// <summary>Prepares the throw.</summary>
        protected override void onTurn(RollingStoneEnemy owner) => owner.fsm!.changeState(new PrepareState());

        /// <summary>Plays the hit motion. An enemy that is digging has to start again.</summary>
        protected override void onHurt(RollingStoneEnemy owner)
        {
            owner.animation!.Play(owner.motionForHitSide("hurt"), loops: false);
            if (!owner.HasShield()) owner.animation.Queue("pickUp", loops: false);
            owner.animation.Queue("idle");
        }

        /// <summary>Called when the boulder was broken: plays the hit motion, and lets the enemy do nothing until the next beat.</summary>
        protected override void onOther(RollingStoneEnemy owner, EnemyEvent innerMsg)
        {
            owner.recoil("hurt");
            owner.fsm!.changeState(new InterruptedState());
        }
    }

    /// <summary>The enemy lifts its boulder until the next beat. A hit, or breaking the boulder, cancels the throw.</summary>
    sealed class PrepareState : TelegraphState
    {
        /// <summary>Warns of the throw and lifts the boulder.</summary>
        public override void enter(RollingStoneEnemy owner, object? param)
        {
            base.enter(owner, param);
            owner.DoPrepare();
        }

        /// <summary>Throws the boulder.</summary>
        protected override void onTurn(RollingStoneEnemy owner) => owner.fsm!.changeState(new AttackState());

        /// <summary>Called when the boulder was broken: cancels the throw.</summary>
        protected override void onOther(RollingStoneEnemy owner, EnemyEvent innerMsg) => owner.loseThrow("interrupted");
    }

    /// <summary>The enemy throws its boulder and waits for the next beat.</summary>
    sealed class AttackState : State
    {
        /// <summary>Starts the throw.</summary>
        public override void enter(RollingStoneEnemy owner, object? param)
        {
            base.enter(owner, param);
            owner.DoAttack(shootScaleEffect: true);
            owner.myHealth!.setStatus(BarStatus.idle);
        }

        /// <summary>Changes to the state of rest.</summary>
        protected override void onTurn(RollingStoneEnemy owner) => owner.fsm!.changeState(new IdleState());

        /// <summary>Plays the hit motion. The throw continues.</summary>
        protected override void onHurt(RollingStoneEnemy owner) => owner.recoil(owner.motionForHitSide("hurt"));
    }
}
