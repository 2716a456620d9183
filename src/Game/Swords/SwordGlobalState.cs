using static Vorlane.Sword.SwordEvent;

namespace Vorlane;

// A flying sword. This part of the class has GlobalState, which does what is the same in all states of the sword.
public sealed partial class Sword
{
    /// <summary>
    /// Runs besides each of the other states. Handles how a sword is caught, knocked away and broken, and removes swords that get
    /// lost.
    /// </summary>
    public sealed class GlobalState : BaseState<Sword, SwordEvent>
    {
        /// <summary>Seconds for which the progress of a catch is kept after the last attempt. After that, it decreases.</summary>
        const float WaitFixSecond = .1f;

        readonly CatchForceReturn result = new();
        ShakeSwordUtil? shakeUtil;
        float maxCatchSecond = 1, curCatchSecond, curWaitFixSecond, looseTime;

        /// <summary>
        /// Handles attempts to catch the sword, and lets it be knocked away or destroyed. Returns a
        /// <see cref="CatchForceReturn"/> for tryToCatch, otherwise null.
        /// </summary>
        public override object? onMessage(Sword owner, SwordEvent message)
        {
            if (owner.isInState<DeadState>()) return null;
            switch (message.eventID)
            {
                case ID.tryToCatch: return tryToCatch(owner, (CatchForceParam)message.eventData!);
                case ID.catchDirectly:
                    owner.curControlPower = ((CatchForceParam)message.eventData!).controlPower;
                    owner.fsm!.changeState(new BeControlledState(), message.eventData);
                    break;
                case ID.rebound: owner.fsm!.changeState(new ReboundState(), message.eventData); break;
                case ID.dead: owner.fsm!.changeState(new DeadState()); break;
            }
            return null;
        }

        CatchForceReturn tryToCatch(Sword owner, CatchForceParam attempt)
        {
            shakeUtil ??= new(owner);
            result.haveCatch = catchForceAffect(owner, attempt);
            if (result.haveCatch)
            {
                curCatchSecond = 0;
                owner.fsm!.changeState(owner.isInState<FreezeState>() ? new BeControlledInFreezeState() : new BeControlledState(), attempt);
            }
            result.catchDegree = maxCatchSecond == 0 ? 0 : curCatchSecond / maxCatchSecond;
            return result;
        }

        // A sword can only be caught with exactly the power that controls it. A stronger catcher first takes over control, and a
        // weaker one fails.
        bool catchForceAffect(Sword owner, CatchForceParam attempt)
        {
            curWaitFixSecond = 0;
            if (attempt.controlPower != owner.curControlPower)
            {
                curCatchSecond = 0;
                if (attempt.controlPower < owner.curControlPower) return false;
                owner.curControlPower = attempt.controlPower;
                showProgress(owner, false);
                return false;
            }
            maxCatchSecond = attempt.catchSecond;
            curCatchSecond += Time.Delta * attempt.catchRatio;
            bool isCaught = curCatchSecond >= maxCatchSecond;
            if (isCaught) curCatchSecond = 0;
            showProgress(owner, !isCaught);
            return isCaught;
        }

        void showProgress(Sword owner, bool shakes)
        {
            owner.swordEffect.setCatchingDegree(maxCatchSecond == 0 ? 0 : curCatchSecond / maxCatchSecond);
            if (shakes) shakeUtil?.update();
            else shakeUtil?.resume();
        }

        /// <summary>
        /// If nobody is catching the sword any more, lets the progress of the catch fall back to 0. Also removes a sword that
        /// flies or falls for too long, or has left the view after a miss.
        /// </summary>
        public override void update(Sword owner)
        {
            curWaitFixSecond += Time.Delta;
            if (curWaitFixSecond > WaitFixSecond && curCatchSecond > 0)
            {
                curCatchSecond = Math.Max(0, curCatchSecond - Time.Delta);
                showProgress(owner, false);
            }
            bool isLoose = owner.isInState<FreeState>() || owner.isInState<ReboundState>() || owner.isInState<ShootState>();
            looseTime = isLoose ? looseTime + Time.Delta : 0;
            if (looseTime > owner.swordData.lostAfter) owner.dissolve();
            else if (owner.hasMissed && !game.swordManager.getSceneToWorldRect().Contains(owner.headPos)) game.swordManager.replaceLostSword(owner);
        }
    }

    /// <summary>Shakes a sword while it is being caught.</summary>
    sealed class ShakeSwordUtil(Sword sword)
    {
        readonly SceneObject visual = sword.getAppearanceTrans();
        readonly float restRotation = sword.getAppearanceTrans().LocalRotation;
        readonly float shakeStep = sword.isHeavy ? 1 : 4, maxShakeRotate = sword.isHeavy ? 2 : 4;
        bool isShakeLeft;

        /// <summary>Turns the visuals a little further. Call it every frame.</summary>
        public void update()
        {
            float offset = visual.LocalRotation - restRotation + (isShakeLeft ? shakeStep : -shakeStep);
            if (Math.Abs(offset) >= maxShakeRotate) isShakeLeft = offset < 0;
            visual.LocalRotation = restRotation + Math.Clamp(offset, -maxShakeRotate, maxShakeRotate);
        }

        /// <summary>Despite its name, ends the shaking: puts the visuals back into their rest position.</summary>
        public void resume() => visual.LocalRotation = restRotation;
    }
}
