using static Vorlane.SoundController;
using State = Vorlane.BaseState<Vorlane.HeroAni, Vorlane.HeroAniEvent>;

namespace Vorlane;

// The part of HeroAni with its states for standing, moving, fighting and dying.
public sealed partial class HeroAni
{
    /// <summary>State of the hero's animation that receives each request after the current state.</summary>
    sealed class GlobalState : State
    {
        /// <summary>Handles a request to the hero's animation that is possible in any state: she runs or dies. Always returns null.</summary>
        public override object? onMessage(HeroAni owner, HeroAniEvent innerMsg)
        {
            var fsm = owner.fsm!;
            if (innerMsg.eventID == HeroAniEvent.ID.run && !fsm.isInState<RunState>()) fsm.changeState(new RunState(), innerMsg.eventData);
            else if (innerMsg.eventID == HeroAniEvent.ID.die)
            {
                bool inAir = fsm.isInState<JumpState>();
                fsm.changeState(new DieState(), inAir ? HeroDeathType.Fall : innerMsg.eventData);
            }
            return null;
        }
    }

    /// <summary>State of the animation: the hero stands, relaxed or ready to fight, or rides a sword.</summary>
    sealed class IdleState : State
    {
        /// <summary>Seconds until the idle animation starts. It is skipped if the hero moves on at once.</summary>
        const float s_delayIdleTime = .04f;
        const float blendTime = .15f;

        float destBlend, step, delayMark;
        bool setIdle, walkIdle;

        float idleBlend(HeroAni owner) => owner.isYujian ? owner.isYujianMove ? 1 : .7f : owner.fightReady ? .3f : 0;

        /// <summary>
        /// Lets the hero stand. The animation starts a moment later, unless she has already moved on. param: true if she stops
        /// after walking, otherwise false or null.
        /// </summary>
        public override void enter(HeroAni owner, object? param)
        {
            base.enter(owner, param);
            walkIdle = param is true;
            if (!owner.isYujian) owner.animator.SetNumber("bt_idleY", 0);
        }

        /// <summary>Starts the animation of standing, then blends between its stances: relaxed, ready to fight, and riding a sword.</summary>
        public override void update(HeroAni owner)
        {
            if (!setIdle)
            {
                delayMark += Time.Delta;
                if (delayMark <= s_delayIdleTime) return;
                startBlend(owner);
                owner.animator.SetTrigger(walkIdle ? "walk_idle" : "idle");
                setIdle = true;
                return;
            }
            if (step != 0) blend(owner.animator);
            if (owner is { isYujian: true, isYujianMove: true } && GamePlay.instance?.swordManager.YuJianSword is { } sword)
                owner.animator.SetNumber("bt_idleY", sword.getSwordRotationRatio());
        }

        void startBlend(HeroAni owner)
        {
            destBlend = idleBlend(owner);
            step = (destBlend - owner.animator.GetNumber("bt_idleX")) / blendTime;
        }

        void blend(Animator animator)
        {
            float now = animator.GetNumber("bt_idleX") + step * Time.Delta;
            bool isThere = step > 0 ? now >= destBlend : now <= destBlend;
            animator.SetNumber("bt_idleX", isThere ? destBlend : now);
            if (isThere) step = 0;
        }

        /// <summary>Handles a request to the hero's animation: adapts the stance, or changes to the requested state. Always returns null.</summary>
        public override object? onMessage(HeroAni owner, HeroAniEvent innerMsg)
        {
            var fsm = owner.fsm!;
            switch (innerMsg.eventID)
            {
                case HeroAniEvent.ID.yujianChange or HeroAniEvent.ID.fightReady: startBlend(owner); break;
                case HeroAniEvent.ID.hear when innerMsg.eventData is true: fsm.changeState(new HearState()); break;
                case HeroAniEvent.ID.control: fsm.changeState(new ControlState(), innerMsg.eventData); break;
                case HeroAniEvent.ID.jump: fsm.changeState(new JumpState(), innerMsg.eventData); break;
                case HeroAniEvent.ID.rest: fsm.changeState(new RestState()); break;
                case HeroAniEvent.ID.rapidRest: fsm.changeState(new RestState(), true); break;
                case HeroAniEvent.ID.turnScene:
                    owner.resetTriggers("idle", "walk_idle");
                    owner.animator.SetTrigger("turn");
                    break;
            }
            return null;
        }

        /// <summary>Cancels requested animations that haven't started yet.</summary>
        public override void exit(HeroAni owner)
        {
            base.exit(owner);
            owner.resetTriggers("idle", "walk_idle", "turn", "cancelControl");
        }
    }

    /// <summary>State of the animation: the hero runs or walks.</summary>
    sealed class RunState : State
    {
        const float walkAnimationSpeed = 1.7f;

        bool isWalk;

        /// <summary>Starts to run, or to walk if param is true.</summary>
        public override void enter(HeroAni owner, object? param)
        {
            base.enter(owner, param);
            owner.animator.SetTrigger("run");
            setWalking(owner, param is true);
        }

        void setWalking(HeroAni owner, bool walk)
        {
            isWalk = walk;
            owner.animator.SetNumber("bt_run", walk ? 1 : 0);
            owner.animator.Speed = walk ? walkAnimationSpeed : 1;
            owner.setRunVFX(!walk);
        }

        /// <summary>
        /// Handles a request to the hero's animation: changes between running and walking, or to a jump or to standing. Always
        /// returns null.
        /// </summary>
        public override object? onMessage(HeroAni owner, HeroAniEvent innerMsg)
        {
            if (innerMsg.eventID == HeroAniEvent.ID.idle) owner.fsm!.changeState(new IdleState(), isWalk);
            else if (innerMsg.eventID == HeroAniEvent.ID.run) setWalking(owner, innerMsg.eventData is true);
            else if (innerMsg.eventID == HeroAniEvent.ID.jump) owner.fsm!.changeState(new JumpState(), innerMsg.eventData);
            return null;
        }

        /// <summary>Hides the dust of running, and resets the speed of the animation.</summary>
        public override void exit(HeroAni owner)
        {
            base.exit(owner);
            owner.resetTriggers("run");
            owner.animator.Speed = 1;
            owner.setRunVFX(false);
        }
    }

    /// <summary>State of the animation: the hero jumps. Ends when she runs on, jumps again or stands.</summary>
    sealed class JumpState : State
    {
        /// <summary>Part of the animation that has been played when the hero lands.</summary>
        const float playedPart = .9f;

        string curTrigger = "";

        /// <summary>Starts the animation of a jump, at a speed that fits the jump's duration. param is a <see cref="JumpParam"/>.</summary>
        public override void enter(HeroAni owner, object? param)
        {
            base.enter(owner, param);
            var jump = (JumpParam)param!;
            if (jump.duration == 0)
            {
                App.Current.Journal.Error("HeroAni JumpState 除0！");
                return;
            }
            var (clip, blend) = jump.jType switch
            {
                jumpType.moveMentLeft => ("jump_left", .6f),
                jumpType.big => ("jump", .3f),
                jumpType.moveMentRight => ("jump_right", 1f),
                _ => ("jump_small_cut", 0f),
            };
            play(SoundEvents.Play_Big_Jump);
            owner.animator.SetNumber("bt_jump", blend);
            owner.animator.SetTrigger(curTrigger = jump.isRejump ? "reJump" : "jump");
            owner.animator.Speed = owner.animator.LengthOf(clip) / jump.duration * playedPart;
            owner.playJumpVFX();
            owner.startJump(jump.duration);
        }

        /// <summary>
        /// Handles a request to the hero's animation. A request to jump starts another jump; a request to stand lets her land.
        /// Always returns null.
        /// </summary>
        public override object? onMessage(HeroAni owner, HeroAniEvent innerMsg)
        {
            if (innerMsg.eventID == HeroAniEvent.ID.jump)
                owner.fsm!.changeState(new JumpState(), (JumpParam)innerMsg.eventData! with { isRejump = true });
            else if (innerMsg.eventID == HeroAniEvent.ID.idle) owner.fsm!.changeState(new IdleState());
            return null;
        }

        /// <summary>Shows the hero landing, with dust and a sound.</summary>
        public override void exit(HeroAni owner)
        {
            base.exit(owner);
            if (curTrigger != "") owner.resetTriggers(curTrigger);
            owner.animator.Speed = 1;
            owner.startJump(0);
            owner.playJumpVFX();
            play(SoundEvents.Play_Fall);
        }
    }

    /// <summary>State of the animation: the hero holds the pose of a skill that the player is using.</summary>
    sealed class ControlState : State
    {
        /// <summary>Largest change of the two blend values per frame.</summary>
        const float FollowSpeed = .003f, StanceSpeed = .15f;

        float followBlend = .15f, dstBlend = .15f;

        /// <summary>
        /// Current and wanted value of "bt_stance". Poses -1 and 0 are for fingers in front of the hero, 1 and 2 for those behind
        /// her. Each stroke uses one of each pair.
        /// </summary>
        float stance, dstStance;
        readonly int poseVariant = App.Current.CosmeticRandom.Chance(.5f) ? 1 : 0;
        SkillControlType curControlType;

        /// <summary>Shows the pose of the skill. param is a <see cref="ControlParam"/>.</summary>
        public override void enter(HeroAni owner, object? param)
        {
            base.enter(owner, param);
            owner.animator.SetTrigger("control");
            apply(owner.animator, (ControlParam)param!);
            owner.animator.SetNumber("bt_stance", stance = dstStance);
            if (curControlType == SkillControlType.stream) owner.animator.SetNumber("bt_control", followBlend); // starts in the middle of its range
        }

        void apply(Animator animator, ControlParam param)
        {
            curControlType = param.skillType;
            dstStance = param.isBehind ? 1 + poseVariant : -poseVariant;
            if (curControlType == SkillControlType.stream) dstBlend = param.controlBlend * .3f;
            else animator.SetNumber("bt_control", curControlType switch
            {
                SkillControlType.LightVirtual => .5f,
                SkillControlType.HeavyVirtual => .7f,
                SkillControlType.LightUltimate => .8f,
                _ => 1,
            });
        }

        /// <summary>Changes the pose smoothly, so that it follows the player's finger.</summary>
        public override void update(HeroAni owner)
        {
            approach(owner.animator, "bt_control", ref followBlend, dstBlend, FollowSpeed);
            approach(owner.animator, "bt_stance", ref stance, dstStance, StanceSpeed);
        }

        static void approach(Animator animator, string number, ref float now, float target, float maxStep)
        {
            if (now == target) return;
            now += Math.Clamp(target - now, -maxStep, maxStep);
            animator.SetNumber(number, now);
        }

        /// <summary>
        /// Handles a request to the hero's animation: follows the player's finger, shows how the skill ends, or changes to a jump
        /// or to sitting. Always returns null.
        /// </summary>
        public override object? onMessage(HeroAni owner, HeroAniEvent innerMsg)
        {
            if (innerMsg.eventID == HeroAniEvent.ID.control) apply(owner.animator, (ControlParam)innerMsg.eventData!);
            else if (innerMsg.eventID == HeroAniEvent.ID.jump) owner.fsm!.changeState(new JumpState(), innerMsg.eventData);
            else if (innerMsg.eventID == HeroAniEvent.ID.rest) owner.fsm!.changeState(new RestState());
            else if (innerMsg.eventData is SkillEnd ended && ended.Skill == curControlType)
            {
                end(owner, ended.Param);
                owner.fsm!.changeState(new IdleState());
            }
            return null;
        }

        void end(HeroAni owner, ControlEndParam param)
        {
            owner.animator.SetNumber("bt_controlEnd", curControlType switch
            {
                SkillControlType.stream => param.eType switch { ControlEndType.shootBack => .3f, ControlEndType.shootForward => .1f, _ => 0 },
                SkillControlType.LightVirtual => .45f + (param.eType == ControlEndType.shootForward ? getAimBlend(owner, param.endPos) : 0),
                SkillControlType.HeavyVirtual => .7f,
                SkillControlType.LightUltimate => .8f,
                _ => 1,
            });
            if (param.eType == ControlEndType.giveup && curControlType != SkillControlType.stream) owner.animator.SetTrigger("cancelControl");
        }

        /// <summary>Returns the vertical aim for the blend tree, from -0.05 (up) to 0.05 (down).</summary>
        static float getAimBlend(HeroAni owner, Vector2 endPos)
        {
            var offset = endPos - owner.centre;
            float angle = MathF.Abs(MathF.Atan2(offset.Y, offset.X)) * 180 / MathF.PI;
            return Math.Clamp(angle / 90 * .1f * (offset.Y > 0 ? -1 : 1), -.05f, .05f);
        }

        /// <summary>Cancels the pose if its animation hasn't started yet.</summary>
        public override void exit(HeroAni owner)
        {
            base.exit(owner);
            owner.resetTriggers("control");
        }
    }

    /// <summary>State of the animation: the hero dies, and lies until she is revived.</summary>
    sealed class DieState : State
    {
        /// <summary>Shows the hero collapsing, or falling down if param is HeroDeathType.Fall.</summary>
        public override void enter(HeroAni owner, object? param)
        {
            base.enter(owner, param);
            bool falls = param is HeroDeathType.Fall;
            owner.animator.SetTrigger("die");
            owner.animator.SetNumber("bt_death", falls ? 1 : 0);
            if (falls)
            {
                owner.startFall();
                return;
            }
            owner.dieVFX?.Play();
            play(SoundEvents.Play_Vo_Actor_Die);
        }

        /// <summary>
        /// Handles a request to the hero's animation: lets her stand again after her revival, and ignores all others. Always
        /// returns null.
        /// </summary>
        public override object? onMessage(HeroAni owner, HeroAniEvent innerMsg)
        {
            if (innerMsg.eventID != HeroAniEvent.ID.idle) return null;
            owner.land();
            owner.fsm!.changeState(new IdleState());
            return null;
        }

        /// <summary>Cancels the animation of dying if it hasn't started yet.</summary>
        public override void exit(HeroAni owner)
        {
            base.exit(owner);
            owner.resetTriggers("die");
        }
    }

    static void play(SoundEvents sound) => SoundController.Instance.PlaySoundEvent(sound);

    void resetTriggers(params ReadOnlySpan<string> triggers)
    {
        foreach (string trigger in triggers) animator.ResetTrigger(trigger);
    }
}
