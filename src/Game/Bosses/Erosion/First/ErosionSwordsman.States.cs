namespace Vorlane;

// The corrupted swordsman, a boss, in his older version. This part of the class contains his states: idle, preparing, attacking and interrupted.
// His copies prepare at once, and attack when his skill orders it.
public sealed partial class ErosionSwordsman
{
    /// <summary>Base class of the older swordsman's states, with a method for the beat.</summary>
    abstract class State : BaseState<ErosionSwordsman, ErosionSwordsmanEvent, CommonEvent>
    {
        /// <summary>Calls <see cref="onTurn"/> if the event is the beat. Always returns null.</summary>
        public override object? onMessage(ErosionSwordsman owner, CommonEvent outerMsg)
        {
            if (outerMsg.eventID == CommonEvent.ID.onTurn) onTurn(owner);
            return null;
        }

        /// <summary>Called on each beat, the moment at which all enemies act. Does nothing unless overridden.</summary>
        protected virtual void onTurn(ErosionSwordsman owner) { }
    }

    /// <summary>The swordsman waits for the next beat.</summary>
    sealed class IdleState : State
    {
        /// <summary>Plays the idle motion.</summary>
        public override void enter(ErosionSwordsman owner, object? param)
        {
            base.enter(owner, param);
            owner.play("idle");
        }

        /// <summary>Selects the next skill and starts to prepare it.</summary>
        protected override void onTurn(ErosionSwordsman owner)
        {
            owner.SelectSkill();
            owner.fsm!.changeState(new PrepareState());
        }
    }

    /// <summary>Base class of preparing and attacking: both move the swordsman, and both can be interrupted.</summary>
    abstract class SkillState(bool strikes) : State
    {
        /// <summary>Called in each frame. Moves the swordsman as the current step of his skill demands.</summary>
        public override void update(ErosionSwordsman owner) => owner.move.update(strikes);

        /// <summary>If the event is an interruption, stops the skill and lets the swordsman fly to a marked position. Always returns null.</summary>
        public override object? onMessage(ErosionSwordsman owner, ErosionSwordsmanEvent innerMsg)
        {
            if (innerMsg.eventID != ErosionSwordsmanEvent.ID.OnBroken) return null;
            owner.CurrentSkillBase.BreakSkill();
            owner.fsm!.changeState(new BreakState());
            return null;
        }
    }

    /// <summary>The swordsman prepares his skill and attacks on the next beat. A copy attacks when the original's skill orders it.</summary>
    sealed class PrepareState() : SkillState(strikes: false)
    {
        /// <summary>Shows the telegraph and starts the skill's preparation.</summary>
        public override void enter(ErosionSwordsman owner, object? param)
        {
            base.enter(owner, param);
            owner.myHealth!.setStatus(StatusBar.BarStatus.attack, canBeStopped: owner.IsDivided);
            owner.CurrentSkillBase.Prepare();
        }

        /// <summary>Ends the telegraph.</summary>
        public override void exit(ErosionSwordsman owner)
        {
            base.exit(owner);
            owner.myHealth!.setStatus(StatusBar.BarStatus.idle);
        }

        /// <summary>Starts the attack.</summary>
        protected override void onTurn(ErosionSwordsman owner) => owner.fsm!.changeState(new AttackState());
    }

    /// <summary>The swordsman attacks until his skill is over.</summary>
    sealed class AttackState() : SkillState(strikes: true)
    {
        /// <summary>Lets the swordsman's weapon hurt the hero, and starts the skill's attack.</summary>
        public override void enter(ErosionSwordsman owner, object? param)
        {
            base.enter(owner, param);
            owner._MeleeAttackWeapon.Object.Active = true;
            owner.CurrentSkillBase.Fire();
        }

        /// <summary>Makes the swordsman's weapon harmless again.</summary>
        public override void exit(ErosionSwordsman owner)
        {
            base.exit(owner);
            owner._MeleeAttackWeapon.Object.Active = false;
        }
    }

    /// <summary>The swordsman was interrupted, and flies to the next of his marked positions.</summary>
    sealed class BreakState : State
    {
        const float BackTime = .6f;

        /// <summary>Starts the flight to the next marked position. The swordsman is idle when he arrives.</summary>
        public override void enter(ErosionSwordsman owner, object? param)
        {
            base.enter(owner, param);
            owner.play("broken");
            owner.StartRoutine(CoBack(owner));
        }

        static IEnumerator<Wait> CoBack(ErosionSwordsman owner)
        {
            yield return owner.Object.MoveTo(owner.move.GetRandomTargetPoint(), BackTime).Ease(Ease.Linear);
            owner.fsm!.changeState(new IdleState());
        }
    }
}
