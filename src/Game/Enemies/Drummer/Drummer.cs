using static Vorlane.StatusBar;
using SoundEvents = Vorlane.SoundController.SoundEvents;

namespace Vorlane;

/// <summary>
/// A sitting drummer who sends out rings of sound. He rests for a beat, raises his sticks for another, and then hits the drum. A
/// hit while the sticks are raised cancels the ring. A circle around him protects him: the first sword that touches it triggers a
/// shock wave.
/// </summary>
public sealed class Drummer : BeatEnemy<Drummer>
{
    const float DieTime = .15f;

    // Centre of the rings and of the circle.
    [Authored] readonly SceneObject _WeaponSpawnPoint = null!;
    [Authored] readonly BuffContainer _BuffContainer = null!;
    [Authored] readonly string _DefenceCircleBuffID = "DefenceCircle";

    // Seconds from the start of the attack until the sticks hit the drum.
    [Authored] readonly float _SpawnWeaponDelay = .2f;
    [Authored] readonly VFXType deathVFX = VFXType.EnemyDeath2;

    /// <summary>Puts the drummer into play and draws the protective circle around him.</summary>
    public override void init()
    {
        base.init();
        _BuffContainer.BuffSpawnPoint = _WeaponSpawnPoint.Position2D;
        _BuffContainer.Init(this);
        drawCircle();
    }

    // Renews the circle around the drummer.
    void drawCircle() => _BuffContainer.AddBuff(_DefenceCircleBuffID, _WeaponSpawnPoint, _WeaponSpawnPoint.Position);

    /// <summary>Creates the state of rest.</summary>
    protected override State createRestState() => new IdleState();

    /// <summary>Only plays the motion in which the drummer raises his sticks.</summary>
    public void DoPrepare() => animation!.Play("prepare");

    /// <summary>
    /// Hits the drum, which sends out a ring of sound. Also renews the protective circle around the drummer. Does nothing without
    /// a target. shootScaleEffect: whether the difficulty scales the ring's speed.
    /// </summary>
    public void DoAttack(bool shootScaleEffect)
    {
        endTelegraph();
        if (getOneTarget() is null) return;
        animation!.Play("strike", loops: false).MixTime = .05f;
        animation.Queue("idle");
        playIfAudible(SoundEvents.Play_TongGuWaLing_atk);
        StartRoutine(CoRing(shootScaleEffect));
    }

    IEnumerator<Wait> CoRing(bool shootScaleEffect)
    {
        yield return Wait.Seconds(_SpawnWeaponDelay);
        var position = _WeaponSpawnPoint.Position2D;
        if (game.enemyWeaponManager.GenerateWeapon(WeaponType.AnnulusWeapon, position, 0, Team.enemySide, this) is not AnnulusWeaponNew ring)
            yield break;
        ring.initAnnulusSections();
        ring.Fire(default, default, shootScaleEffect);
        drawCircle();
    }

    /// <summary>Plays the death and removes the drummer.</summary>
    protected override IEnumerator<Wait> CoDie() => CoPlayDeath(deathVFX, DieTime,
        getType() == EnemyType.DrummerDemon ? SoundEvents.Play_Monster_Sfx_MoHua_Die : SoundEvents.Play_Monster_Sfx_Die,
            SoundEvents.Play_Vo_Monster_L_Die);

    /// <summary>The drummer rests until the next beat.</summary>
    sealed class IdleState : State
    {
        /// <summary>Plays the idle motion.</summary>
        public override void enter(Drummer owner, object? param)
        {
            base.enter(owner, param);
            owner.animation!.Play("idle");
            owner.myHealth!.setStatus(BarStatus.charge);
        }

        /// <summary>Prepares the next ring of sound.</summary>
        protected override void onTurn(Drummer owner) => owner.fsm!.changeState(new PrepareState());

        /// <summary>Plays the hit motion.</summary>
        protected override void onHurt(Drummer owner) => owner.DoBeHit(isIdle: true);
    }

    /// <summary>The drummer raises his sticks until the next beat. A hit cancels the ring.</summary>
    sealed class PrepareState : TelegraphState
    {
        /// <summary>Warns of the ring of sound and raises the sticks.</summary>
        public override void enter(Drummer owner, object? param)
        {
            base.enter(owner, param);
            owner.DoPrepare();
        }

        /// <summary>Called on the next beat: hits the drum.</summary>
        protected override void onTurn(Drummer owner) => owner.fsm!.changeState(new AttackState());
    }

    /// <summary>The drummer hits the drum and waits for the next beat.</summary>
    sealed class AttackState : State
    {
        /// <summary>Sends out the ring of sound.</summary>
        public override void enter(Drummer owner, object? param)
        {
            base.enter(owner, param);
            owner.DoAttack(shootScaleEffect: true);
            owner.myHealth!.setStatus(BarStatus.idle);
        }

        /// <summary>Changes to the state of rest.</summary>
        protected override void onTurn(Drummer owner) => owner.fsm!.changeState(new IdleState());
    }
}

/// <summary>Lets a level's script control a drummer: he drums at regular intervals, not on the beat.</summary>
public sealed class DrummerDirect : Component
{
    const float WarningTime = 1;

    [Authored] readonly Drummer drummer = null!;

    // Seconds between rings.
    [Authored] readonly float loopAtkTime = 4;

    /// <summary>Step of a level's script: starts the drumming, which then goes on until the drummer dies. The script continues immediately.</summary>
    public void shootTask(DirectorTask task)
    {
        if (!drummer.isDead())
        {
            drummer.setOnTurnEnable(false);
            drummer.setInsideSceneVoice(true);
            drummer.DoPrepare();
            StartRoutine(CoDrum());
        }
        task.onSubTaskComplete();
    }

    IEnumerator<Wait> CoDrum()
    {
        while (true)
        {
            yield return Wait.Seconds(loopAtkTime - WarningTime);
            if (drummer.isControlledByDirector) drummer.telegraphAttack(WarningTime);
            yield return Wait.Seconds(WarningTime);
            if (!drummer.isControlledByDirector) yield break;
            drummer.DoAttack(shootScaleEffect: false);
        }
    }
}
