using static Vorlane.SoundController;
using State = Vorlane.BaseState<Vorlane.HeroAni, Vorlane.HeroAniEvent>;

namespace Vorlane;

// The part of HeroAni with its states in fights and on the way.
public sealed partial class HeroAni
{
    /// <summary>Receives each message after the current state.</summary>
    sealed class GlobalState : State
    {
        /// <summary>Starts to run from any state, and shows the hero's death.</summary>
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

    /// <summary>Stands, relaxed or ready to fight, or rides a sword.</summary>
    sealed class IdleState : State
    {
        /// <summary>Seconds until the idle animation starts. It is skipped if the hero moves on at once.</summary>
        const float s_delayIdleTime = .04f;
        const float blendTime = .15f;

        float destBlend, step, delayMark;
        bool setIdle, walkIdle;

        float idleBlend(HeroAni owner) => owner.isYujian ? owner.isYujianMove ? 1 : .7f : owner.fightReady ? .3f : 0;

        /// <summary>
        /// Starts to stand. The animation follows a moment later, unless the hero moves on at once. param is true if she has
        /// walked.
        /// </summary>
        public override void enter(HeroAni owner, object? param)
        {
            base.enter(owner, param);
            walkIdle = param is true;
            if (!owner.isYujian) owner.animator.SetNumber("bt_idleY", 0);
        }

        /// <summary>Blends between the stances: relaxed, ready to fight, and riding a sword.</summary>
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

        /// <summary>Adapts the stance, or changes to what the hero does next.</summary>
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

        /// <summary>Forgets animations that haven't started yet.</summary>
        public override void exit(HeroAni owner)
        {
            base.exit(owner);
            owner.resetTriggers("idle", "walk_idle", "turn", "cancelControl");
        }
    }

    /// <summary>Runs or walks.</summary>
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

        /// <summary>Changes between running and walking, or to a jump or standing.</summary>
        public override object? onMessage(HeroAni owner, HeroAniEvent innerMsg)
        {
            if (innerMsg.eventID == HeroAniEvent.ID.idle) owner.fsm!.changeState(new IdleState(), isWalk);
            else if (innerMsg.eventID == HeroAniEvent.ID.run) setWalking(owner, innerMsg.eventData is true);
            else if (innerMsg.eventID == HeroAniEvent.ID.jump) owner.fsm!.changeState(new JumpState(), innerMsg.eventData);
            return null;
        }

        /// <summary>Ends the dust and the speed of the animation.</summary>
        public override void exit(HeroAni owner)
        {
            base.exit(owner);
            owner.resetTriggers("run");
            owner.animator.Speed = 1;
            owner.setRunVFX(false);
        }
    }

    /// <summary>Lasts until the hero lands and runs on, jumps again, or arrives.</summary>
    sealed class JumpState : State
    {
        /// <summary>Part of the animation that has been played when the hero lands.</summary>
        const float playedPart = .9f;

        string curTrigger = "";

        /// <summary>Starts the animation of a jump, as fast as the jump is long. param is a <see cref="JumpParam"/>.</summary>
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

        /// <summary>Starts the next jump, or lands and stands.</summary>
        public override object? onMessage(HeroAni owner, HeroAniEvent innerMsg)
        {
            if (innerMsg.eventID == HeroAniEvent.ID.jump)
                owner.fsm!.changeState(new JumpState(), (JumpParam)innerMsg.eventData! with { isRejump = true });
            else if (innerMsg.eventID == HeroAniEvent.ID.idle) owner.fsm!.changeState(new IdleState());
            return null;
        }

        /// <summary>Lands, with dust and a sound.</summary>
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

    /// <summary>Holds a skill, or aims it.</summary>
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

        /// <summary>Turns the hero smoothly towards the finger.</summary>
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

        /// <summary>Follows the finger, and shows how the skill ends.</summary>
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

        /// <summary>Forgets an animation that hasn't started yet.</summary>
        public override void exit(HeroAni owner)
        {
            base.exit(owner);
            owner.resetTriggers("control");
        }
    }

    /// <summary>Dies, and lies until the hero is revived.</summary>
    sealed class DieState : State
    {
        /// <summary>Shows the hero collapsing, or falling if param is HeroDeathType.Fall.</summary>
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

        /// <summary>Lets the hero stand again when she was revived.</summary>
        public override object? onMessage(HeroAni owner, HeroAniEvent innerMsg)
        {
            if (innerMsg.eventID != HeroAniEvent.ID.idle) return null;
            owner.land();
            owner.fsm!.changeState(new IdleState());
            return null;
        }

        /// <summary>Forgets an animation that hasn't started yet.</summary>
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
