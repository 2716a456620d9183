using static Vorlane.StatusBar;
using SoundEvents = Vorlane.SoundController.SoundEvents;

namespace Vorlane;

/// <summary>
/// An enemy behind a boulder, who lifts it for a beat and lets it roll. Whoever breaks the boulder before that cancels the throw. Then
/// the enemy digs up the next one.
/// </summary>
public sealed class RollingStoneEnemy : BeatEnemy<RollingStoneEnemy>
{
    const EnemyEvent.ID ShieldBroken = EnemyEvent.ID.ofFamily;
    const float LiftTime = .35f, DieTime = .25f;

    [Authored] readonly Shield _StaticStoneShield = null!;
    [Authored] readonly SceneObject _WeaponSpawnPoint = null!;
    [Authored] readonly float _WeaponSpawnDelay = .4f;
    [Authored] readonly PureMoveAbility.FaceDirection initFaceDirection; // none: turns to the target
    [Authored] readonly bool firstCharge;

    /// <summary>True while the enemy has a boulder, which protects it like a shield.</summary>
    public bool HasShield() => _StaticStoneShield.isOn;

    string idle => HasShield() ? "idle" : "empty";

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

    public override void unInit()
    {
        base.unInit();
        animation!.EventReached -= OnEventHandle;
    }

    protected override State firstState() => firstCharge ? new PrepareState() : new IdleState();
    protected override State restState() => HasShield() ? new PrepareState() : new IdleState();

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

    /// <summary>Digs up a boulder, if the enemy has none, and rests.</summary>
    public void DoIdle()
    {
        if (!HasShield()) animation!.Play("pickUp", loops: false);
        animation!.Queue("idle");
    }

    /// <summary>
    /// Lifts the boulder, after digging one up if necessary. An enemy that a director controls gets no beats, so it hasn't done that
    /// before.
    /// </summary>
    public void DoPrepare()
    {
        if (!HasShield() && animation!.Playing()?.Clip != "pickUp") animation.Play("pickUp", loops: false);
        bool isBusy = animation!.Playing() is { Loops: false };
        (isBusy ? animation.Queue("prepare") : animation.Play("prepare")).MixTime = LiftTime;
    }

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

    protected override bool flashesAtEveryHit => true;

    /// <summary>Always true, because breaking the boulder cancels the throw, even if a director controls the enemy.</summary>
    protected override bool canStillBeStopped => true;

    protected override void onInterrupted() => loseThrow(sideOfHit("interrupted"));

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

    protected override IEnumerator<Wait> CoDie() =>
        CoPlayDeath(VFXType.EnemyDeath2, DieTime, SoundEvents.Play_Monster_Sfx_Die, SoundEvents.Play_Vo_Monster_L_Die);

    sealed class IdleState : State
    {
        public override void enter(RollingStoneEnemy owner, object? param)
        {
            base.enter(owner, param);
            owner.DoIdle();
            owner.myHealth!.setStatus(BarStatus.charge);
        }

        protected override void onTurn(RollingStoneEnemy owner) => owner.fsm!.changeState(new PrepareState());

        // A hit while the enemy digs lets it start again.
        protected override void onHurt(RollingStoneEnemy owner)
        {
            owner.animation!.Play(owner.sideOfHit("hurt"), loops: false);
            if (!owner.HasShield()) owner.animation.Queue("pickUp", loops: false);
            owner.animation.Queue("idle");
        }

        protected override void onOther(RollingStoneEnemy owner, EnemyEvent innerMsg)
        {
            owner.recoil("hurt");
            owner.fsm!.changeState(new InterruptedState());
        }
    }

    sealed class PrepareState : TelegraphState
    {
        public override void enter(RollingStoneEnemy owner, object? param)
        {
            base.enter(owner, param);
            owner.DoPrepare();
        }

        protected override void onTurn(RollingStoneEnemy owner) => owner.fsm!.changeState(new AttackState());
        protected override void onOther(RollingStoneEnemy owner, EnemyEvent innerMsg) => owner.loseThrow("interrupted");
    }

    sealed class AttackState : State
    {
        public override void enter(RollingStoneEnemy owner, object? param)
        {
            base.enter(owner, param);
            owner.DoAttack(shootScaleEffect: true);
            owner.myHealth!.setStatus(BarStatus.idle);
        }

        protected override void onTurn(RollingStoneEnemy owner) => owner.fsm!.changeState(new IdleState());
        protected override void onHurt(RollingStoneEnemy owner) => owner.recoil(owner.sideOfHit("hurt"));
    }
}
