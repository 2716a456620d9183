using static Vorlane.SoundController;
using State = Vorlane.BaseState<Vorlane.HeroAni, Vorlane.HeroAniEvent>;

namespace Vorlane;

// Animates the hero's figure. This part of the class has the states in which she listens or rests.
public sealed partial class HeroAni
{
    /// <summary>State of the animation: the hero listens to another character, answers, and handles objects.</summary>
    sealed class HearState : State
    {
        /// <summary>Starts the animation of listening.</summary>
        public override void enter(HeroAni owner, object? param)
        {
            base.enter(owner, param);
            owner.animator.SetTrigger("hear");
        }

        /// <summary>
        /// Handles a request to the hero's animation: she nods, shakes her head or handles an object, or changes to standing or
        /// sitting. Always returns null.
        /// </summary>
        public override object? onMessage(HeroAni owner, HeroAniEvent innerMsg)
        {
            bool yes = innerMsg.eventData is true;
            switch (innerMsg.eventID)
            {
                case HeroAniEvent.ID.response: owner.animator.SetTrigger(yes ? "yes" : "no"); break;
                case HeroAniEvent.ID.getOb: playHandling(owner, yes, "getOb", "getObBack"); break;
                case HeroAniEvent.ID.setOb: playHandling(owner, yes, "setOb", "setObBack"); break;
                case HeroAniEvent.ID.hear when !yes: owner.fsm!.changeState(new IdleState()); break;
                case HeroAniEvent.ID.fightReady: owner.fsm!.changeState(new IdleState()); break;
                case HeroAniEvent.ID.rest: owner.fsm!.changeState(new RestState()); break;
            }
            return null;
        }

        static void playHandling(HeroAni owner, bool begins, string trigger, string backTrigger)
        {
            if (!begins) owner.resetTriggers(trigger);
            owner.animator.SetTrigger(begins ? trigger : backTrigger);
        }

        /// <summary>Cancels requested animations that haven't started yet.</summary>
        public override void exit(HeroAni owner)
        {
            base.exit(owner);
            owner.resetTriggers("hear", "yes", "no", "getOb", "getObBack", "setOb", "setObBack");
        }
    }

    /// <summary>State of the animation: the hero sits, and plays the flute from time to time.</summary>
    sealed class RestState : State
    {
        const float ShowGapTime = 20, soundTime = 2, ShowTime = 23;

        static readonly SoundEvents[] solos =
            [SoundEvents.Play_DiziSolo_Music_01, SoundEvents.Play_DiziSolo_Music_02, SoundEvents.Play_DiziSolo_Music_03];

        Utils.CallBackTimer callBackTimer = new();

        /// <summary>Starts the animation of sitting down. If param is true, the hero sits at once.</summary>
        public override void enter(HeroAni owner, object? param)
        {
            base.enter(owner, param);
            owner.animator.SetTrigger(param is true ? "rapidRest" : "rest");
            play(SoundEvents.Play_SitDown);
            waitForFlute(owner);
        }

        void waitForFlute(HeroAni owner) => (callBackTimer = new Utils.CallBackTimer().addCallBack(ShowGapTime, () => playFlute(owner))).active();

        void playFlute(HeroAni owner)
        {
            if (!owner.restPlayDizi) return;
            owner.animator.SetTrigger("restShow");
            callBackTimer = new Utils.CallBackTimer()
                .addCallBack(soundTime, static () => play(App.Current.CosmeticRandom.Pick(solos)))
                .addCallBack(ShowTime, () =>
                {
                    owner.animator.SetTrigger("rest");
                    waitForFlute(owner);
                });
            callBackTimer.active();
        }

        /// <summary>Counts the time until the hero starts or ends playing the flute.</summary>
        public override void update(HeroAni owner) => callBackTimer.timeUpdate(Time.Delta);

        /// <summary>
        /// Handles a request to the hero's animation: lets her get up if she is to stand, and ignores all others. Always returns
        /// null.
        /// </summary>
        public override object? onMessage(HeroAni owner, HeroAniEvent innerMsg)
        {
            if (innerMsg.eventID == HeroAniEvent.ID.idle) owner.fsm!.changeState(new IdleState());
            return null;
        }

        /// <summary>Ends the music of the hero's flute, and plays the sound of getting up.</summary>
        public override void exit(HeroAni owner)
        {
            base.exit(owner);
            owner.resetTriggers("rest", "restShow");
            play(SoundEvents.Stop_DiziSolo);
            play(SoundEvents.Play_GetUp);
            SoundController.Instance.SwitchMusic(BGMusicEvents.Music_none);
        }
    }
}
