using static Vorlane.Sword.SwordEvent;

namespace Vorlane;

// The part of Sword with its states. GlobalState handles what is the same in all of them, for example how a sword is caught.
public sealed partial class Sword
{
    /// <summary>
    /// The state of a sword that nobody holds and that isn't stuck in the ground. It falls, or flies on if the hero has released
    /// it.
    /// </summary>
    public sealed class FreeState : BaseState<Sword, SwordEvent>
    {
        const float DriftForce = 5;

        Vector2 freeVelocity;

        /// <summary>
        /// Lets a sword of the hero fly on, still on her side. Any other sword becomes neutral and glows, because anyone can
        /// catch it.
        /// </summary>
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

        /// <summary>Lets a sword that the hero has released fly on. Other swords just fall.</summary>
        public override void update(Sword owner) => owner.bodies.pulledBody.AddForce(freeVelocity * DriftForce);

        /// <summary>Hides the glow and the trail.</summary>
        public override void exit(Sword owner)
        {
            base.exit(owner);
            owner.swordEffect.setFreezeGlow(false);
            owner.appearance.changeApperanceState(SwordAppearanceState.uncaught, false);
            owner.swordEffect.HideNormalTail(0);
        }

        /// <summary>Changes the state when the sword gets stuck in the ground, or becomes a step for the hero. Always returns null.</summary>
        public override object? onMessage(Sword owner, SwordEvent message)
        {
            if (message.eventID == ID.treadIn) owner.fsm!.changeState(new StepState(), message.eventData);
            else if (message.eventID == ID.freeze) owner.fsm!.changeState(new FreezeState());
            return null;
        }
    }

    /// <summary>The state of a held sword, which is pulled to where its holder wants it.</summary>
    public sealed class BeControlledState : BaseState<Sword, SwordEvent>
    {
        /// <summary>
        /// Gives the sword to its new holder, and changes its sprite and trail. With the fire talisman, a sword of the hero may
        /// catch fire. param is a <see cref="CatchForceParam"/>, or null if the sword already has its holder.
        /// </summary>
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

        /// <summary>
        /// Called when the state ends, for example because the sword is shot. Gives the sword the look of one that nobody holds,
        /// and restores the original masses of its head and blade.
        /// </summary>
        public override void exit(Sword owner)
        {
            base.exit(owner);
            owner.resetMass();
            owner.appearance.changeApperanceState(SwordAppearanceState.uncaught, false);
            owner.swordEffect.HideNormalTail(0);
        }

        /// <summary>
        /// Reacts to what happens to the held sword. If its holder pulls it, moves the sword. Changes the state if the sword is
        /// released or shot, gets stuck in the ground, or has to stop in the air for the hero to stand on. Always returns null.
        /// </summary>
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

    /// <summary>The state of a sword that was caught while it was stuck in the ground. Its holder still has to pull it out.</summary>
    public sealed class BeControlledInFreezeState : BaseState<Sword, SwordEvent>
    {
        /// <summary>Gives the sword to its new holder, with dust from the ground. param is a <see cref="CatchForceParam"/>.</summary>
        public override void enter(Sword owner, object? param)
        {
            base.enter(owner, param);
            if (param is CatchForceParam caught) owner.doChangeOwner(caught.holder);
            owner.throwUpDust();
        }

        /// <summary>Checks whether the ground around the sword has vanished, which frees it.</summary>
        public override void update(Sword owner)
        {
            if (owner.hasLostGround) owner.updateGround();
        }

        // A stroke along the ground would otherwise push the sword in deeper and deeper.
        static Vector2 outOfGround(Sword owner, Vector2 force) =>
            force + owner.exitDirection * Math.Max(0, force.Length() * .6f - Vector2.Dot(force, owner.exitDirection));

        /// <summary>
        /// Reacts to what happens to the sword. If its holder pulls it (controlForce), moves it out of the ground. If it is
        /// released or shot too early, it stays stuck, and nobody holds it any more. Always returns null.
        /// </summary>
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

    /// <summary>The state of a sword that is stuck in the ground.</summary>
    public sealed class FreezeState : BaseState<Sword, SwordEvent>
    {
        /// <summary>Seconds until the sword is moved to the surface once more, because it slides on a little after the impact.</summary>
        const float SettleTime = .3f;

        float time;

        /// <summary>
        /// Takes the sword from its holder, moves it to the surface, stops it and shows the glow of a sword that anyone can
        /// catch. param is a <see cref="FreezeParam"/> or null.
        /// </summary>
        public override void enter(Sword owner, object? param)
        {
            base.enter(owner, param);
            owner.doChangeOwner(Holder.None);
            owner.raiseToSurface();
            owner.turnUpright();
            owner.bodies.setGravity(false);
            owner.bodies.setGroundDrag(owner.isHeavy, param is FreezeParam { absolute: true });
            if (owner.isHeavy) owner.swordEffect.hideHeavyWords();
            owner.swordEffect.setFreezeGlow(!owner.landing.IsFalling);
            owner.DisponseFire();
        }

        /// <summary>Lets the sword move again.</summary>
        public override void exit(Sword owner)
        {
            base.exit(owner);
            owner.bodies.removeDrag();
            owner.swordEffect.setFreezeGlow(false);
            owner.landing.LeaveGround();
        }

        /// <summary>
        /// Frees the sword if its ground has vanished. Also lifts the sword to the surface 0.3 seconds after the impact, in case
        /// it has slid too deep into the ground.
        /// </summary>
        public override void update(Sword owner)
        {
            if (owner.hasLostGround) owner.updateGround();
            else if (time < SettleTime && (time += Time.Delta) >= SettleTime) owner.raiseToSurface();
        }

        /// <summary>Changes the state when the sword has come out of the ground, so that it falls. Always returns null.</summary>
        public override object? onMessage(Sword owner, SwordEvent message)
        {
            if (message.eventID == ID.exitFreezeSub) owner.fsm!.changeState(new FreeState());
            return null;
        }
    }

    /// <summary>The state of a sword that was knocked away, and spins.</summary>
    public sealed class ReboundState : BaseState<Sword, SwordEvent>
    {
        const float TorqueForceMaxValue = 1, DireForceMaxValue = 20;

        /// <summary>Takes the sword from its holder and pushes it away. param is a <see cref="ReboundParam"/>.</summary>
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
            owner.bodies.removeDrag();
            if (owner.isHeavy) owner.swordEffect.hideHeavyWords();
            owner.swordEffect.setFreezeGlow(true);
        }

        /// <summary>Called in every frame. Pulls the sword down, in addition to gravity.</summary>
        public override void update(Sword owner)
        {
            owner.swordHead.AddForce(new(0, -2 * owner.swordData.reboundWeight));
            owner.swordbody.AddForce(new(0, -4 * owner.swordData.reboundWeight));
        }

        /// <summary>Called when the sword gets stuck or is caught. Ends the effects of the rebound on its mass and its collisions.</summary>
        public override void exit(Sword owner)
        {
            base.exit(owner);
            owner.resetMass();
            owner.exitReound();
            owner.swordEffect.setFreezeGlow(false);
        }

        /// <summary>Changes the state when the sword gets stuck in the ground. Always returns null.</summary>
        public override object? onMessage(Sword owner, SwordEvent message)
        {
            if (message.eventID == ID.freeze) owner.fsm!.changeState(new FreezeState());
            return null;
        }
    }

    /// <summary>
    /// The state of a sword that stays in one place, so that the hero can stand on it. isFree: true if the sword was shot, so
    /// that nobody holds it when she steps off.
    /// </summary>
    public sealed class StepState(bool isFree = false) : BaseState<Sword, SwordEvent>
    {
        bool freeMark = isFree;

        /// <summary>Moves the sword to the place where the hero will step on it, and stops it there. param is a <see cref="TreadParam"/>.</summary>
        public override void enter(Sword owner, object? param)
        {
            base.enter(owner, param);
            var (target, duration) = (TreadParam)param!;
            var head = owner.swordHead.Object;
            head.MoveTo(target.Position2D, duration).InPhysicsStep().OnComplete(() =>
            {
                if (!IsStateReady) return;
                owner.setSpeed(default);
                owner.bodies.setGroundDrag(owner.isHeavy, false);
                owner.swordHead.FreezeRotation = true;
            });
            head.TurnTo(MathUtil.calculRotation(target.Right, head.Rotation), duration).InPhysicsStep();
        }

        /// <summary>Stops the movement, and restores the drag.</summary>
        public override void exit(Sword owner)
        {
            base.exit(owner);
            App.Current.Tweens.Kill(owner.swordHead.Object);
            owner.bodies.restoreDrag();
        }

        /// <summary>
        /// Returns the sword to its holder when the hero steps off. If it was shot or released before, nobody holds it
        /// afterwards. Always returns null.
        /// </summary>
        public override object? onMessage(Sword owner, SwordEvent message)
        {
            if (message.eventID == ID.free) freeMark = true;
            else if (message.eventID == ID.treadOut) owner.fsm!.changeState(freeMark ? new FreeState() : new BeControlledState());
            return null;
        }
    }

    /// <summary>The state of a destroyed sword, which is removed a frame later.</summary>
    public sealed class DeadState : BaseState<Sword, SwordEvent>
    {
        /// <summary>Ends all collisions, shows how a heavy sword breaks, and removes the sword a frame later.</summary>
        public override void enter(Sword owner, object? param)
        {
            base.enter(owner, param);
            owner.doDie();
        }
    }
}
