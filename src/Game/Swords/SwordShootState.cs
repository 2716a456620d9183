using static Vorlane.Sword.SwordEvent;

namespace Vorlane;

// A flying sword. This part of the class is about its flight after a shot.
public sealed partial class Sword
{
    /// <summary>True from the shot until the sword has reached or passed its target.</summary>
    public bool isFlyingToTarget { get; private set; }

    /// <summary>True for a sword of the hero that has no target any more.</summary>
    bool hasMissed => curTeam == Team.playerSide && !isFlyingToTarget && (isInState<FreeState>() || isInState<ShootState>());

    Vector2 targetPoint;

    /// <summary>
    /// The state of a shot sword. It turns towards the target, flies at it, and continues straight on after reaching or passing
    /// it.
    /// </summary>
    public sealed class ShootState : BaseState<Sword, SwordEvent>
    {
        enum ShootingState { waitShoot, shootTarget, shootFree }

        const float ShootTargeteError = 1, PassedAngle = 60, TrackForce = .125f, TurnSpeedFactor = 1.2f;

        Sword sword = null!;
        ShootingState shootingState;
        Vector2 shootingForce, originDir;
        float shootForceMagnitude, delayTime, curDelayTimeMark, aimRotation, initRotation, aimRotationIncre;
        bool rotateFixDelay;
        PureMoveAbility.moveParam? moveparam;

        PureMoveAbility track => sword.trackMark.getPureMove();

        /// <summary>
        /// Keeps the sword on the side of the one who has shot it, and begins to turn towards the target. param is a
        /// <see cref="ShootParam"/>.
        /// </summary>
        public override void enter(Sword owner, object? param)
        {
            base.enter(owner, param);
            sword = owner;
            var holder = owner.CurHolder;
            owner.doChangeOwner(Holder.None);
            owner.CurHolder = holder; // still decides how the shot looks
            owner.appearance.changeApperanceState(owner.heldAppearance, false);
            prepare((ShootParam)param!);
            owner.fixUpdateEvent += onFixUpdate;
            owner.isFlyingToTarget = true;
        }

        void prepare(ShootParam shot)
        {
            var head = sword.swordHead.Object;
            sword.setMaxSpeed(sword.curShootMaxSpeed);
            shootForceMagnitude = sword.curShootMaxPower * shot.forceMagnitude;
            (sword.targetPoint, delayTime, rotateFixDelay, moveparam) = (shot.destPos, shot.delayTime, shot.rotateFixDelay, shot.moveparam);
            initRotation = head.Rotation;
            aimRotation = MathUtil.calculRotation(shot.destPos - head.Position2D, head.Rotation);
            if (rotateFixDelay && delayTime > 0) aimRotationIncre = (aimRotation - initRotation) / delayTime * TurnSpeedFactor;
            sword.setMass(1, 0); // the head leads, and the blade has no weight
        }

        /// <summary>Ends the flight: hides the trail and restores the masses.</summary>
        public override void exit(Sword owner)
        {
            base.exit(owner);
            owner.fixUpdateEvent -= onFixUpdate;
            owner.isFlyingToTarget = false;
            owner.appearance.changeApperanceState(SwordAppearanceState.uncaught, false);
            hideTail(.3f);
            owner.resetMass();
            if (moveparam is null) return;
            track.moveEndEvent -= onTrackEnd;
            track.stop();
            owner.trackMark.CacheTransform.LocalPosition = default;
        }

        void hideTail(float delay) => sword.swordEffect.HideShootTail(delay, sword.tip.Position);

        /// <summary>Changes the state when the sword gets stuck in the ground, or becomes a step for the hero. Always returns null.</summary>
        public override object? onMessage(Sword owner, SwordEvent message)
        {
            if (message.eventID == ID.rebound) hideTail(0);
            else if (message.eventID == ID.freeze) owner.fsm!.changeState(new FreezeState());
            else if (message.eventID == ID.treadIn) owner.fsm!.changeState(new StepState(isFree: true), message.eventData);
            return null;
        }

        // ---- in each physics step

        void onFixUpdate(Sword sword)
        {
            switch (shootingState)
            {
                case ShootingState.waitShoot: turnToTarget(); break;
                case ShootingState.shootTarget when moveparam is not null: followTrackMark(); break;
                case ShootingState.shootTarget: flyAtTarget(); break;
                case ShootingState.shootFree: sword.bodies.pulledBody.AddForce(shootingForce); break;
            }
        }

        void turnToTarget()
        {
            curDelayTimeMark += Time.StepLength;
            var head = sword.swordHead.Object;
            bool isTurned = Math.Abs(head.Rotation - aimRotation) < 2 * Math.Abs(Time.StepLength * aimRotationIncre);
            head.Rotation = !rotateFixDelay || isTurned ? aimRotation : initRotation + curDelayTimeMark * aimRotationIncre;
            if (curDelayTimeMark > delayTime) launch(head);
        }

        void launch(SceneObject head)
        {
            shootingState = ShootingState.shootTarget;
            sword.shootVFX(sword.targetPoint);
            head.Rotation = aimRotation;
            sword.showShootTail();
            originDir = sword.targetPoint - head.Position2D;
            if (moveparam is not null)
            {
                track.setSpaceMoveParam(moveparam);
                track.moveEndEvent += onTrackEnd;
                track.move(new(sword.targetPoint, 0), originDir.Length() / sword.curShootMaxSpeed, "trackShoot");
            }
            sword.resetMass();
        }

        void followTrackMark()
        {
            var offset = sword.trackMark.CacheTransform.Position2D - sword.headPos;
            sword.bodies.pulledBody.AddForce(directionOf(offset) * sword.curShootMaxSpeed * TrackForce);
        }

        void onTrackEnd(string callerInfo) => flyOn(track.tangentVec);

        void flyAtTarget()
        {
            var toTarget = sword.targetPoint - sword.headPos;
            if (hasPassed(toTarget)) flyOn(originDir);
            else if (toTarget.Length() < ShootTargeteError) flyOn(toTarget);
            else shootingForce = directionOf(toTarget) * shootForceMagnitude;
            sword.bodies.pulledBody.AddForce(shootingForce);
        }

        bool hasPassed(Vector2 toTarget) =>
            Vector2.Dot(directionOf(toTarget), directionOf(originDir)) < MathF.Cos(PassedAngle * MathF.PI / 180) && toTarget != default;

        void flyOn(Vector2 direction)
        {
            shootingState = ShootingState.shootFree;
            sword.isFlyingToTarget = false;
            shootingForce = (direction == default ? Vector2.UnitX : directionOf(direction)) * shootForceMagnitude;
        }
    }
}
