using static Vorlane.StatusBar;
using SoundEvents = Vorlane.SoundController.SoundEvents;

namespace Vorlane;

/// <summary>
/// A foot soldier who walks a step on each beat, raises the blade for one beat when the target is near, and then strikes. A hit while the
/// blade is up cancels the attack. Some carry a shield that stops light swords.
/// </summary>
public sealed class MeleeWarrior : BeatEnemy<MeleeWarrior>
{
    /// <summary>Names of the motions with or without a shield. An empty name means that there is no such motion.</summary>
    public sealed class Motions
    {
        public string Idle = "idle", IdleToPrepare = "toPrepare", Prepare = "prepare", Attack = "attack";
        public string AttackSuccess = "strike", AttackFaild = "strikeBlocked", IdleHit = "hurt", PrepareHit = "interrupted", Move = "walk";
    }

    const float StartMoveTime = .5f, DieTime = .25f;

    // Speed of the walking motion while the soldier leans into a step, compared with normal.
    const float SetOffPace = .35f;

    [Authored] readonly Motions plain = new(), shielded = new() { Idle = "guard" };
    [Authored] readonly float _AttackAnimMixDuration = .1f;
    [Authored] readonly VFXType _HitVFXType = VFXType.MeleeAttack, _HitVFXTypeWithShield = VFXType.MeleeAttack_Dun;
    [Authored] readonly Shield? shield;
    [Authored] readonly BaseWeapon claw = null!;
    [Authored] bool hasShield;

    bool HasShield => hasShield && shield is { isOn: true };
    Motions motions => HasShield ? shielded : plain;
    Figure figure => animation!;

    public override EnemyType getType() =>
        hasShield && base.getType() == EnemyType.meleeWarrior ? EnemyType.meleeWarriorWithShield : base.getType();

    public override void beforeGenerate(EnemyType type)
    {
        if (type is EnemyType.meleeWarrior or EnemyType.meleeWarriorWithShield) hasShield = type == EnemyType.meleeWarriorWithShield;
    }

    public override void init()
    {
        equip(claw);
        if (hasShield && shield is not null)
        {
            equip(shield, onShieldBroken);
            shield.turnOn(-1);
        }
        base.init();
        if (defendShieldRoot != Object) defendShieldRoot!.LocalPosition = new(.32f, hasShield ? -2.6f : -3, 0); // lent shields surround his own
    }

    void onShieldBroken() => figure.Play(plain.Idle);

    protected override bool actsOnBeat => true;
    protected override State restState() => new IdleState();

    protected override IEnumerator<Wait> CoDie()
    {
        shield?.DisableCollider();
        return base.getType() == EnemyType.meleeWarriorGhost
            ? CoPlayDeath(VFXType.EnemyDeath2, DieTime, SoundEvents.Play_Monster_Sfx_Die, SoundEvents.Play_Vo_Monster_S_Die)
            : CoPlayDeath(VFXType.EnemyDeath, DieTime, SoundEvents.Play_Monster_Sfx_Die);
    }

    protected override string reelMotion => motions.PrepareHit;

    protected override void onInterrupted()
    {
        if (reelMotion.Length > 0)
        {
            reel(reelMotion, motions.Idle);
            return;
        }
        FlashWhite();
        cancelAttack(new IdleState());
    }

    sealed class IdleState : State
    {
        public override void enter(MeleeWarrior owner, object? param)
        {
            base.enter(owner, param);
            owner.doIdle(owner.motions.Idle);
        }

        public override void exit(MeleeWarrior owner)
        {
            base.exit(owner);
            owner.stopLookAt();
        }

        protected override void onTurn(MeleeWarrior owner)
        {
            if (owner.getOneTarget() is not { } target) return;
            owner.fsm!.changeState(owner.hasArrived(target) ? new PrepareState() : new StepState(owner.motions.Move, StartMoveTime, SetOffPace));
        }

        protected override void onHurt(MeleeWarrior owner)
        {
            if (owner.motions.IdleHit.Length > 0) owner.recoil(owner.motions.IdleHit, owner.motions.Idle);
            else owner.FlashWhite();
        }
    }

    sealed class PrepareState : TelegraphState
    {
        public override void enter(MeleeWarrior owner, object? param)
        {
            base.enter(owner, param);
            var motions = owner.motions;
            if (motions.IdleToPrepare.Length == 0 || param is true) owner.figure.Play(motions.Prepare);
            else
            {
                owner.figure.Play(motions.IdleToPrepare, loops: false);
                owner.figure.Queue(motions.Prepare);
            }
        }

        protected override void onTurn(MeleeWarrior owner) => owner.fsm!.changeState(new AttackState());
    }

    sealed class AttackState : State
    {
        public override void enter(MeleeWarrior owner, object? param)
        {
            base.enter(owner, param);
            ZLog.log(owner.Object.Name, "attack!");
            owner.myHealth!.setStatus(BarStatus.charge);
            var (motions, hit) = (owner.motions, owner.shield is { hasInit: true } ? owner._HitVFXTypeWithShield : owner._HitVFXType);
            owner.StartRoutine(owner.CoAttack(owner.claw, hit, motions.Attack, motions.AttackFaild, motions.AttackSuccess,
                owner._AttackAnimMixDuration));
        }

        protected override void onAttackEnd(MeleeWarrior owner) => owner.fsm!.changeState(new PrepareState(), true);
    }
}
