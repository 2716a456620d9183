namespace Vorlane;

// The states: idle, preparing, attacking; each beat leads to the next. Copies get no beats: they prepare at once and attack when he tells them to.
public sealed partial class ErosionSwordsman
{
    abstract class State : BaseState<ErosionSwordsman, ErosionSwordsmanEvent, CommonEvent>
    {
        public override object? onMessage(ErosionSwordsman owner, CommonEvent outerMsg)
        {
            if (outerMsg.eventID == CommonEvent.ID.onTurn) onTurn(owner);
            return null;
        }

        protected virtual void onTurn(ErosionSwordsman owner) { }
    }

    sealed class IdleState : State
    {
        public override void enter(ErosionSwordsman owner, object? param)
        {
            base.enter(owner, param);
            owner.play("idle");
        }

        protected override void onTurn(ErosionSwordsman owner)
        {
            owner.SelectSkill();
            owner.fsm!.changeState(new PrepareState());
        }
    }

    abstract class SkillState(bool strikes) : State
    {
        public override void update(ErosionSwordsman owner) => owner.move.follow(strikes);

        public override object? onMessage(ErosionSwordsman owner, ErosionSwordsmanEvent innerMsg)
        {
            if (innerMsg.eventID != ErosionSwordsmanEvent.ID.OnBroken) return null;
            owner.CurrentSkillBase.BreakSkill();
            owner.fsm!.changeState(new BreakState());
            return null;
        }
    }

    sealed class PrepareState() : SkillState(strikes: false)
    {
        public override void enter(ErosionSwordsman owner, object? param)
        {
            base.enter(owner, param);
            owner.myHealth!.setStatus(StatusBar.BarStatus.attack, canBeStopped: owner.IsDivided);
            owner.CurrentSkillBase.Prepare();
        }

        public override void exit(ErosionSwordsman owner)
        {
            base.exit(owner);
            owner.myHealth!.setStatus(StatusBar.BarStatus.idle);
        }

        protected override void onTurn(ErosionSwordsman owner) => owner.fsm!.changeState(new AttackState());
    }

    sealed class AttackState() : SkillState(strikes: true)
    {
        public override void enter(ErosionSwordsman owner, object? param)
        {
            base.enter(owner, param);
            owner._MeleeAttackWeapon.Object.Active = true;
            owner.CurrentSkillBase.Fire();
        }

        public override void exit(ErosionSwordsman owner)
        {
            base.exit(owner);
            owner._MeleeAttackWeapon.Object.Active = false;
        }
    }

    /// <summary>The swordsman was interrupted, and flies back to the next of his marked positions.</summary>
    sealed class BreakState : State
    {
        const float BackTime = .6f;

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
