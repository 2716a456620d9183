using static Vorlane.StatusBar;
using SoundEvents = Vorlane.SoundController.SoundEvents;

namespace Vorlane;

/// <summary>
/// A foot soldier who walks a step on each beat, raises the blade for one beat when the target is near, and then strikes. A hit
/// while the blade is up cancels the attack, unless it comes shortly before the beat. Some carry a shield that stops light
/// swords.
/// </summary>
public sealed class MeleeWarrior : BeatEnemy<MeleeWarrior>
{
    /// <summary>Names of a soldier's motions, one set with and one without his shield. An empty name means that there is no such motion.</summary>
    public sealed class Motions
    {
        /// <summary>Idle: rest. IdleToPrepare: raising the blade. Prepare: holding it up. Attack: the swing, until the blow lands.</summary>
        public string Idle = "idle", IdleToPrepare = "toPrepare", Prepare = "prepare", Attack = "attack";

        /// <summary>
        /// AttackSuccess: the soldier's blow hits the hero. AttackFaild: the hero's shield stops his blow. IdleHit: he is hit at
        /// rest. PrepareHit: he is hit with his blade up. Move: he takes a step.
        /// </summary>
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

    /// <summary>Returns the type in the soldier's data, or meleeWarriorWithShield if an ordinary soldier has a shield.</summary>
    public override EnemyType getType() =>
        hasShield && base.getType() == EnemyType.meleeWarrior ? EnemyType.meleeWarriorWithShield : base.getType();

    /// <summary>
    /// Called before a spawned soldier is put into play. Gives him a shield if the requested type is meleeWarriorWithShield, and
    /// none if it is meleeWarrior.
    /// </summary>
    public override void beforeGenerate(EnemyType type)
    {
        if (type is EnemyType.meleeWarrior or EnemyType.meleeWarriorWithShield) hasShield = type == EnemyType.meleeWarriorWithShield;
    }

    /// <summary>Puts the soldier into play, with his shield raised if he has one.</summary>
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

    /// <summary>Always true, even while a level's script controls the soldier.</summary>
    protected override bool actsOnBeat => true;

    /// <summary>Creates the state of rest.</summary>
    protected override State createRestState() => new IdleState();

    /// <summary>Disables the shield, plays the death and removes the soldier.</summary>
    protected override IEnumerator<Wait> CoDie()
    {
        shield?.DisableCollider();
        return base.getType() == EnemyType.meleeWarriorGhost
            ? CoPlayDeath(VFXType.EnemyDeath2, DieTime, SoundEvents.Play_Monster_Sfx_Die, SoundEvents.Play_Vo_Monster_S_Die)
            : CoPlayDeath(VFXType.EnemyDeath, DieTime, SoundEvents.Play_Monster_Sfx_Die);
    }

    /// <summary>
    /// The motion in which the soldier reels when he is hit with his blade up. At its end the attack is cancelled. If the name is
    /// empty, there is no such motion, and a hit cancels the attack at once.
    /// </summary>
    protected override string reelMotion => motions.PrepareHit;

    /// <summary>
    /// Plays the motion in which the soldier reels. The attack is cancelled when that motion ends, or at once if he has no such
    /// motion.
    /// </summary>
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

    /// <summary>The soldier rests until the next beat.</summary>
    sealed class IdleState : State
    {
        /// <summary>Plays the idle motion and turns the soldier to his target.</summary>
        public override void enter(MeleeWarrior owner, object? param)
        {
            base.enter(owner, param);
            owner.doIdle(owner.motions.Idle);
        }

        /// <summary>From now on, the soldier no longer turns to his target.</summary>
        public override void exit(MeleeWarrior owner)
        {
            base.exit(owner);
            owner.stopLookAt();
        }

        /// <summary>Raises the blade if the target is in reach, otherwise takes a step towards it.</summary>
        protected override void onTurn(MeleeWarrior owner)
        {
            if (owner.getOneTarget() is not { } target) return;
            owner.fsm!.changeState(owner.hasArrived(target) ? new PrepareState() : new StepState(owner.motions.Move, StartMoveTime, SetOffPace));
        }

        /// <summary>Flashes the soldier and plays the hit motion, if there is one.</summary>
        protected override void onHurt(MeleeWarrior owner)
        {
            if (owner.motions.IdleHit.Length > 0) owner.recoil(owner.motions.IdleHit, owner.motions.Idle);
            else owner.FlashWhite();
        }
    }

    /// <summary>The soldier holds up his blade until the next beat. A hit cancels the attack, unless it comes shortly before that beat.</summary>
    sealed class PrepareState : TelegraphState
    {
        /// <summary>Warns of the attack and raises the blade. If param is true, the blade is up already, after an earlier blow.</summary>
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

        /// <summary>Called on the next beat: starts the attack.</summary>
        protected override void onTurn(MeleeWarrior owner) => owner.fsm!.changeState(new AttackState());
    }

    /// <summary>The soldier strikes.</summary>
    sealed class AttackState : State
    {
        /// <summary>Starts the blow.</summary>
        public override void enter(MeleeWarrior owner, object? param)
        {
            base.enter(owner, param);
            ZLog.log(owner.Object.Name, "attack!");
            owner.myHealth!.setStatus(BarStatus.charge);
            var (motions, hit) = (owner.motions, owner.shield is { hasInit: true } ? owner._HitVFXTypeWithShield : owner._HitVFXType);
            owner.StartRoutine(owner.CoAttack(owner.claw, hit, motions.Attack, motions.AttackFaild, motions.AttackSuccess,
                owner._AttackAnimMixDuration));
        }

        /// <summary>Prepares the next blow at once.</summary>
        protected override void onAttackEnd(MeleeWarrior owner) => owner.fsm!.changeState(new PrepareState(), true);
    }
}
