using static Vorlane.Sword.SwordEvent;

namespace Vorlane;

public sealed partial class Sword
{
    /// What holds in every state: how it is caught, that it bounces and breaks, and that nothing drifts for ever.
    public sealed class GlobalState : BaseState<Sword, SwordEvent>
    {
        /// Seconds for which progress stands still once nobody tries any more. Then it is lost again.
        const float _waitFixSecond = .1f;

        readonly CatchForceReturn answer = new();
        ShakeSwordUtil? _shakeUtil;
        float _maxCatchSecond = 1, _curCatchSecond, _curWaitFixSecond, adrift;

        public override object? onMessage(Sword owner, SwordEvent message)
        {
            if (owner.isInState<DeadState>()) return null;
            switch (message.eventID)
            {
                case ID.tryToCatch: return tryToCatch(owner, (CatchForceParam)message.eventData!);
                case ID.catchDirectly:
                    owner._curControlPower = ((CatchForceParam)message.eventData!).controlPower;
                    owner.fsm!.changeState(new BeControlledState(), message.eventData);
                    break;
                case ID.rebound: owner.fsm!.changeState(new ReboundState(), message.eventData); break;
                case ID.dead: owner.fsm!.changeState(new DeadState()); break;
            }
            return null;
        }

        CatchForceReturn tryToCatch(Sword owner, CatchForceParam attempt)
        {
            _shakeUtil ??= new(owner);
            answer.haveCatch = catchForceAffect(owner, attempt);
            if (answer.haveCatch)
            {
                _curCatchSecond = 0;
                owner.fsm!.changeState(owner.isInState<FreezeState>() ? new BeControlledInFreezeState() : new BeControlledState(), attempt);
            }
            answer.catchDegree = _maxCatchSecond == 0 ? 0 : _curCatchSecond / _maxCatchSecond;
            return answer;
        }

        /// Only as strong a hand can work it loose. A stronger one first takes over the hold.
        bool catchForceAffect(Sword owner, CatchForceParam attempt)
        {
            _curWaitFixSecond = 0;
            if (attempt.controlPower != owner._curControlPower)
            {
                _curCatchSecond = 0;
                if (attempt.controlPower < owner._curControlPower) return false;
                owner._curControlPower = attempt.controlPower;
                showProgress(owner, false);
                return false;
            }
            _maxCatchSecond = attempt.catchSecond;
            _curCatchSecond += Time.Delta * attempt.catchRatio;
            bool isCaught = _curCatchSecond >= _maxCatchSecond;
            if (isCaught) _curCatchSecond = 0;
            showProgress(owner, !isCaught);
            return isCaught;
        }

        void showProgress(Sword owner, bool shakes)
        {
            owner._swordEffect.setCatchingDegree(_maxCatchSecond == 0 ? 0 : _curCatchSecond / _maxCatchSecond);
            if (shakes) _shakeUtil?.update();
            else _shakeUtil?.resume();
        }

        public override void update(Sword owner)
        {
            _curWaitFixSecond += Time.Delta;
            if (_curWaitFixSecond > _waitFixSecond && _curCatchSecond > 0)
            {
                _curCatchSecond = Math.Max(0, _curCatchSecond - Time.Delta);
                showProgress(owner, false);
            }
            bool isLoose = owner.isInState<FreeState>() || owner.isInState<ReboundState>() || owner.isInState<ShootState>();
            adrift = isLoose ? adrift + Time.Delta : 0;
            if (adrift > owner.swordData.lostAfter) owner.dissolve();
            else if (owner.hasMissed && !game.swordManager.getSceneToWorldRect().Contains(owner.headPos)) game.swordManager.replace(owner);
        }
    }

    /// Lets a sword tremble while somebody works it loose.
    sealed class ShakeSwordUtil(Sword sword)
    {
        readonly SceneObject look = sword.getAppearanceTrans();
        readonly float rest = sword.getAppearanceTrans().LocalRotation;
        readonly float _shakeStep = sword.isHeavy ? 1 : 4, _maxShakeRotate = sword.isHeavy ? 2 : 4;
        bool _isShakeLeft;

        public void update()
        {
            float turned = look.LocalRotation - rest + (_isShakeLeft ? _shakeStep : -_shakeStep);
            if (Math.Abs(turned) >= _maxShakeRotate) _isShakeLeft = turned < 0;
            look.LocalRotation = rest + Math.Clamp(turned, -_maxShakeRotate, _maxShakeRotate);
        }

        public void resume() => look.LocalRotation = rest;
    }
}
