using static Vorlane.Sword.SwordEvent;

namespace Vorlane;

// The states of a sword. What is the same in all of them is in GlobalState: being caught, being knocked away and breaking.

public sealed partial class Sword
{
    /// <summary>Falls without a holder, or flies on after the hero has let go of it.</summary>
    public sealed class FreeState : BaseState<Sword, SwordEvent>
    {
        const float DriftForce = 5;

        Vector2 freeVelocity;

        public override void enter(Sword owner, object? param)
        {
            base.enter(owner, param);
            bool wasHeros = owner.CurHolder == Holder.Hero;
            if (wasHeros || owner.isVirtual) freeVelocity = directionOf(owner.swordHead.Velocity);
            owner.doChangeOwner(wasHeros ? Holder.Hero : Holder.None);
            if (wasHeros)
            {
                owner.appearance.changeApperanceState(SwordAppearanceState.caughtByHero, false);
                owner.showTail();
                return;
            }
            if (owner.isHeavy) owner.swordEffect.hideHeavyWords();
            owner.swordEffect.setFreezeGlow(true);
            owner.DisponseFire();
        }

        public override void update(Sword owner) => owner.bodies.pulledBody.AddForce(freeVelocity * DriftForce);

        public override void exit(Sword owner)
        {
            base.exit(owner);
            owner.swordEffect.setFreezeGlow(false);
            owner.appearance.changeApperanceState(SwordAppearanceState.uncaught, false);
            owner.swordEffect.HideNormalTail(0);
        }

        public override object? onMessage(Sword owner, SwordEvent message)
        {
            if (message.eventID == ID.treadIn) owner.fsm!.changeState(new StepState(), message.eventData);
            else if (message.eventID == ID.freeze) owner.fsm!.changeState(new FreezeState());
            return null;
        }
    }

    /// <summary>Held, and pulled to where its holder wants it.</summary>
    public sealed class BeControlledState : BaseState<Sword, SwordEvent>
    {
        public override void enter(Sword owner, object? param)
        {
            base.enter(owner, param);
            if (param is CatchForceParam caught) owner.doChangeOwner(caught.holder);
            owner.appearance.changeApperanceState(owner.heldAppearance, false);
            owner.swordEffect.setCatchingDegree(0);
            owner.swordEffect.playCatchAni();
            if (owner.CurHolder == Holder.Hero && TalismanManager.Instance?.IsCanGenerateFire() == true) owner.GenerateFire();
            else owner.DisponseFire();
            owner.showTail();
        }

        public override void exit(Sword owner)
        {
            base.exit(owner);
            owner.resetMass();
            owner.appearance.changeApperanceState(SwordAppearanceState.uncaught, false);
            owner.swordEffect.HideNormalTail(0);
        }

        public override object? onMessage(Sword owner, SwordEvent message)
        {
            switch (message.eventID)
            {
                case ID.controlForce: owner.bodies.pulledBody.AddForce(((ControlParam)message.eventData!).force); break;
                case ID.freeze: owner.fsm!.changeState(new FreezeState()); break;
                case ID.free: owner.fsm!.changeState(new FreeState()); break;
                case ID.shoot: owner.fsm!.changeState(new ShootState(), message.eventData); break;
                case ID.treadIn: owner.fsm!.changeState(new StepState(), message.eventData); break;
            }
            return null;
        }
    }

    /// <summary>Held, but still stuck in the ground. It can't be pulled through that.</summary>
    public sealed class BeControlledInFreezeState : BaseState<Sword, SwordEvent>
    {
        public override void enter(Sword owner, object? param)
        {
            base.enter(owner, param);
            if (param is CatchForceParam caught) owner.doChangeOwner(caught.holder);
            owner.throwUpDust();
        }

        public override void update(Sword owner)
        {
            if (owner.hasLostGround) owner.updateGround();
        }

        // A stroke along the ground would otherwise push the sword in deeper and deeper.
        static Vector2 outOfGround(Sword owner, Vector2 force) =>
            force + owner.exitDirection * Math.Max(0, force.Length() * .6f - Vector2.Dot(force, owner.exitDirection));

        public override object? onMessage(Sword owner, SwordEvent message)
        {
            switch (message.eventID)
            {
                case ID.controlForce when message.eventData is ControlParam control && !owner.hasTerrainBlockInBetween(control.posVec):
                    owner.bodies.pulledBody.AddForce(outOfGround(owner, control.force));
                    break;
                case ID.exitFreezeSub: owner.fsm!.changeState(new BeControlledState()); break;
                case ID.free or ID.shoot or ID.treadIn:
                    owner.fsm!.changeState(new FreezeState(), new FreezeParam(message.eventID == ID.free));
                    owner.playStuckSound();
                    break;
                case ID.freeze: owner.fsm!.changeState(new FreezeState()); break;
            }
            return null;
        }
    }

    /// <summary>Stuck in the ground.</summary>
    public sealed class FreezeState : BaseState<Sword, SwordEvent>
    {
        /// <summary>Seconds until the sword is moved to the surface once more, because it slides on a little after the impact.</summary>
        const float SettleTime = .3f;

        float time;

        public override void enter(Sword owner, object? param)
        {
            base.enter(owner, param);
            owner.doChangeOwner(Holder.None);
            owner.raiseToSurface();
            owner.turnUpright();
            owner.bodies.setGravity(false);
            owner.bodies.setFreezeFriction(owner.isHeavy, param is FreezeParam { absolute: true });
            if (owner.isHeavy) owner.swordEffect.hideHeavyWords();
            owner.swordEffect.setFreezeGlow(!owner.landing.IsFalling);
            owner.DisponseFire();
        }

        public override void exit(Sword owner)
        {
            base.exit(owner);
            owner.bodies.setZeroFriction();
            owner.swordEffect.setFreezeGlow(false);
            owner.landing.LeaveGround();
        }

        public override void update(Sword owner)
        {
            if (owner.hasLostGround) owner.updateGround();
            else if (time < SettleTime && (time += Time.Delta) >= SettleTime) owner.raiseToSurface();
        }

        public override object? onMessage(Sword owner, SwordEvent message)
        {
            if (message.eventID == ID.exitFreezeSub) owner.fsm!.changeState(new FreeState());
            return null;
        }
    }

    /// <summary>Knocked away, spinning.</summary>
    public sealed class ReboundState : BaseState<Sword, SwordEvent>
    {
        const float TorqueForceMaxValue = 1, DireForceMaxValue = 20;

        public override void enter(Sword owner, object? param)
        {
            base.enter(owner, param);
            var push = (ReboundParam)param!;
            owner.doChangeOwner(Holder.None);
            owner.setMass(.002f, 1);
            owner.setSpeed(default);
            owner.swordbody.AddImpulse(directionOf(push.impactDire) * push.normalizedForce * DireForceMaxValue);
            owner.swordbody.AddAngularImpulse(push.normalizedTorqueForce * TorqueForceMaxValue * owner.swordData.reboundTurn
                * (MathUtil.randomBool() ? -1 : 1));
            owner.bodies.setZeroFriction();
            if (owner.isHeavy) owner.swordEffect.hideHeavyWords();
            owner.swordEffect.setFreezeGlow(true);
        }

        public override void update(Sword owner)
        {
            owner.swordHead.AddForce(new(0, -2 * owner.swordData.reboundWeight));
            owner.swordbody.AddForce(new(0, -4 * owner.swordData.reboundWeight));
        }

        public override void exit(Sword owner)
        {
            base.exit(owner);
            owner.resetMass();
            owner.exitReound();
            owner.swordEffect.setFreezeGlow(false);
        }

        public override object? onMessage(Sword owner, SwordEvent message)
        {
            if (message.eventID == ID.freeze) owner.fsm!.changeState(new FreezeState());
            return null;
        }
    }

    /// <summary>Carries the hero, who stands on the sword.</summary>
    public sealed class StepState(bool isFree = false) : BaseState<Sword, SwordEvent>
    {
        bool freeMark = isFree;

        public override void enter(Sword owner, object? param)
        {
            base.enter(owner, param);
            var (target, duration) = (TreadParam)param!;
            var head = owner.swordHead.Object;
            head.MoveTo(target.Position2D, duration).InPhysicsStep().OnComplete(() =>
            {
                if (!IsStateReady) return;
                owner.setSpeed(default);
                owner.bodies.setFreezeFriction(owner.isHeavy, false);
                owner.swordHead.FreezeRotation = true;
            });
            head.TurnTo(MathUtil.calculRotation(target.Right, head.Rotation), duration).InPhysicsStep();
        }

        public override void exit(Sword owner)
        {
            base.exit(owner);
            App.Current.Tweens.Kill(owner.swordHead.Object);
            owner.bodies.setTemplateFriction();
        }

        public override object? onMessage(Sword owner, SwordEvent message)
        {
            if (message.eventID == ID.free) freeMark = true;
            else if (message.eventID == ID.treadOut) owner.fsm!.changeState(freeMark ? new FreeState() : new BeControlledState());
            return null;
        }
    }

    public sealed class DeadState : BaseState<Sword, SwordEvent>
    {
        public override void enter(Sword owner, object? param)
        {
            base.enter(owner, param);
            owner.doDie();
        }
    }
}
