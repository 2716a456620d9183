using static Vorlane.Sword.SwordEvent;

namespace Vorlane;

public sealed partial class Sword
{
    /// Shot, and not past its target yet.
    public bool isAimed { get; private set; }

    /// The hero's, and on its way to nobody.
    bool hasMissed => curTeam == Team.playerSide && !isAimed && (isInState<FreeState>() || isInState<ShootState>());

    Vector2 aimedAt;

    /// On its way as a shot: it turns to its target, flies at it, and flies on once it is there or past it.
    public sealed class ShootState : BaseState<Sword, SwordEvent>
    {
        enum ShootingState { waitShoot, shootTarget, shootFree }

        const float _shootTargeteError = 1, PassedAngle = 60, TrackForce = .125f, TurnHaste = 1.2f;

        Sword _sword = null!;
        ShootingState _shootingState;
        Vector2 _shootingForce, _originDir;
        float _shootForceMagnitude, _delayTime, _curDelayTimeMark, _aimRotation, _initRotation, _aimRotationIncre;
        bool _rotateFixDelay;
        PureMoveAbility.moveParam? _moveparam;

        PureMoveAbility track => _sword._trackMark.getPureMove();

        public override void enter(Sword owner, object? param)
        {
            base.enter(owner, param);
            _sword = owner;
            var holder = owner.CurHolder;
            owner.doChangeOwner(Holder.None);
            owner.CurHolder = holder; // whose shot it is decides how it looks
            owner.appearance.changeApperanceState(owner.caughtLook, false);
            prepare((ShootParam)param!);
            owner.fixUpdateEvent += onFixUpdate;
            owner.isAimed = true;
        }

        void prepare(ShootParam shot)
        {
            var head = _sword.swordHead.Object;
            _sword.setMaxSpeed(_sword._curShootMaxSpeed);
            _shootForceMagnitude = _sword._curShootMaxPower * shot.forceMagnitude;
            (_sword.aimedAt, _delayTime, _rotateFixDelay, _moveparam) = (shot.destPos, shot.delayTime, shot.rotateFixDelay, shot.moveparam);
            _initRotation = head.Rotation;
            _aimRotation = MathUtil.calculRotation(shot.destPos - head.Place, head.Rotation);
            if (_rotateFixDelay && _delayTime > 0) _aimRotationIncre = (_aimRotation - _initRotation) / _delayTime * TurnHaste;
            _sword.setMass(1, 0); // the head leads, the blade weighs nothing
        }

        public override void exit(Sword owner)
        {
            base.exit(owner);
            owner.fixUpdateEvent -= onFixUpdate;
            owner.isAimed = false;
            owner.appearance.changeApperanceState(SwordAppearanceState.uncaught, false);
            hideTail(.3f);
            owner.resetMass();
            if (_moveparam is null) return;
            track.moveEndEvent -= onTrackEnd;
            track.stop();
            owner._trackMark.CacheTransform.LocalPosition = default;
        }

        void hideTail(float delay) => _sword._swordEffect.HideShootTail(delay, _sword.tip.Position);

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
            switch (_shootingState)
            {
                case ShootingState.waitShoot: turn(); break;
                case ShootingState.shootTarget when _moveparam is not null: follow(); break;
                case ShootingState.shootTarget: flyAtTarget(); break;
                case ShootingState.shootFree: sword.bodies.pulled.AddForce(_shootingForce); break;
            }
        }

        void turn()
        {
            _curDelayTimeMark += Time.StepLength;
            var head = _sword.swordHead.Object;
            bool isThere = Math.Abs(head.Rotation - _aimRotation) < 2 * Math.Abs(Time.StepLength * _aimRotationIncre);
            head.Rotation = !_rotateFixDelay || isThere ? _aimRotation : _initRotation + _curDelayTimeMark * _aimRotationIncre;
            if (_curDelayTimeMark > _delayTime) leave(head);
        }

        void leave(SceneObject head)
        {
            _shootingState = ShootingState.shootTarget;
            _sword.shootVFX(_sword.aimedAt);
            head.Rotation = _aimRotation;
            _sword.showShootTail();
            _originDir = _sword.aimedAt - head.Place;
            if (_moveparam is not null)
            {
                track.setSpaceMoveParam(_moveparam);
                track.moveEndEvent += onTrackEnd;
                track.move(new(_sword.aimedAt, 0), _originDir.Length() / _sword._curShootMaxSpeed, "trackShoot");
            }
            _sword.resetMass();
        }

        void follow()
        {
            var way = _sword._trackMark.CacheTransform.Place - _sword.headPos;
            _sword.bodies.pulled.AddForce(directionOf(way) * _sword._curShootMaxSpeed * TrackForce);
        }

        void onTrackEnd(string callerInfo) => flyOn(track.tangentVec);

        void flyAtTarget()
        {
            var way = _sword.aimedAt - _sword.headPos;
            if (hasPassed(way)) flyOn(_originDir);
            else if (way.Length() < _shootTargeteError) flyOn(way);
            else _shootingForce = directionOf(way) * _shootForceMagnitude;
            _sword.bodies.pulled.AddForce(_shootingForce);
        }

        bool hasPassed(Vector2 way) =>
            Vector2.Dot(directionOf(way), directionOf(_originDir)) < MathF.Cos(PassedAngle * MathF.PI / 180) && way != default;

        void flyOn(Vector2 direction)
        {
            _shootingState = ShootingState.shootFree;
            _sword.isAimed = false;
            _shootingForce = (direction == default ? Vector2.UnitX : directionOf(direction)) * _shootForceMagnitude;
        }
    }
}
