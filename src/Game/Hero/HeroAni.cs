using static Vorlane.CommonEvent;

namespace Vorlane;

/// What a message to the hero's animation is about, and with what.
public readonly record struct HeroAniEvent(HeroAniEvent.ID eventID, object? eventData = null)
{
    public enum ID
    {
        hurt, die, idle, run, jump, control, controlEnd, yujianChange, fightReady, hear, response, rest, rapidRest, getOb, setOb, turnScene,
    }
}

/// Shows what the hero does: its states choose the motions of her figure. It never moves her, and decides nothing.
public sealed partial class HeroAni : Component
{
    public enum jumpType { little, big, moveMentLeft, moveMentRight }
    public enum SkillControlType { stream, LightVirtual, HeavyVirtual, LightUltimate, HeavyUltimate }
    public enum ControlEndType { giveup, shootForward, shootBack, beRob }

    public sealed record JumpParam(jumpType jType, float duration, bool isRejump = false);

    /// controlBlend: how low the finger is in the picture, from 0 to 1. isBehind: at her back.
    public sealed record ControlParam(SkillControlType skillType, float controlBlend, bool isBehind);

    /// endPos: where the stroke ended.
    public sealed record ControlEndParam(ControlEndType eType, Vector2 endPos);

    sealed record SkillEnd(SkillControlType Skill, ControlEndParam Param);

    [Authored] readonly Animator animator = null!;
    [Authored] readonly Particles? runVFX, jumpVFX;

    /// For players who have "useDarkSkin" among their preferences.
    [Authored] readonly Color darkSkin = Color.White;

    readonly EventHelper eventHelper = new();

    /// She rides a sword, and the player steers it.
    bool isYujian, isYujianMove;
    bool fightReady;

    /// A long rest may become a tune on the flute.
    bool restPlayDizi = true;

    /// None before init and after unInit.
    public FSM<HeroAni, HeroAniEvent>? fsm { get; private set; }

    public void init()
    {
        fsm = FSMManager.instance.createFSM(this, new IdleState(), new GlobalState());
        fsm.start();
        land();
        NuvaCrash.LogInfo(NuvaCrashLevel.FizzetLogLevelInfo, "HeroAni", "init");
        setRunVFX(false);
        if (App.Current.Preferences.GetInt("useDarkSkin") > 0) figure.Tint = darkSkin;
        eventHelper.addListener(ID.onHeroYujianChange, onHeroYujianChange);
        eventHelper.addListener(ID.OnPlayerPressStart, _ => onYujianMove(true));
        eventHelper.addListener(ID.OnPlayerPressEnd, _ => onYujianMove(false));
        eventHelper.addListener(ID.onHeroFightReadyAni, onHeroFightReadyAni);
        eventHelper.addListener(ID.onHeroHearAni, eventObj => isYujian || sendFlag(HeroAniEvent.ID.hear, eventObj));
        eventHelper.addListener(ID.onHeroResponseAni, eventObj => sendFlag(HeroAniEvent.ID.response, eventObj));
        eventHelper.addListener(ID.onHeroGetAni, eventObj => sendFlag(HeroAniEvent.ID.getOb, eventObj));
        eventHelper.addListener(ID.onHeroSetAni, eventObj => sendFlag(HeroAniEvent.ID.setOb, eventObj));
        eventHelper.addListener(ID.onHeroTurnAni, _ => send(HeroAniEvent.ID.turnScene));
        eventHelper.addListener(ID.onHeroRestStandAni, onHeroRestAni);
        eventHelper.addListener(ID.onHeroRestNoDizi, onRestNoDizi);
        eventHelper.addListener(ID.onHeroRapidRestAni, _ => send(HeroAniEvent.ID.rapidRest));
        eventHelper.addListener(ID.fightTrans, onFightTrans);
    }

    public void unInit()
    {
        NuvaCrash.LogInfo(NuvaCrashLevel.FizzetLogLevelInfo, "HeroAni", "unInit");
        fsm?.stop();
        fsm = null;
        eventHelper.removeAllListener();
    }

    // ---- what the hero tells it

    public void idle() => send(HeroAniEvent.ID.idle);
    public void move(bool iswalk) => send(HeroAniEvent.ID.run, iswalk);
    public void jump(jumpType type, float duration) => send(HeroAniEvent.ID.jump, new JumpParam(type, duration));
    public void die(HeroDeathType type) => send(HeroAniEvent.ID.die, type);

    /// vec: where the finger is in the world.
    public void onSkill(SkillControlType skillType, Vector2 vec)
    {
        float height = Utils.WorldToScreenPoint(new(vec, 0)).Y / App.Current.Platform.Renderer.Height;
        var hero = Object.Parent!;
        send(HeroAniEvent.ID.control, new ControlParam(skillType, 1 - height, (vec.X - hero.Position2D.X) * hero.LocalScale.X < 0));
    }

    /// Another one may have come to hand meanwhile: she keeps the pose of that.
    public void onSkillEnd(SkillControlType skillType, ControlEndParam endParam) =>
        send(HeroAniEvent.ID.controlEnd, new SkillEnd(skillType, endParam));

    public void storyNoDie() => animator.SetTrigger("storyNoDie");
    public void storyLay() => animator.SetTrigger("storyLay");
    public void storyFlute() => animator.SetTrigger("restShow");

    /// True, as the handlers of events that nobody else is to hear answer.
    bool send(HeroAniEvent.ID id, object? data = null)
    {
        fsm?.onMessage(new(id, data));
        return true;
    }

    bool sendFlag(HeroAniEvent.ID id, CommonEvent eventObj) => eventObj.eventData is not bool || send(id, eventObj.eventData);

    // ---- what the game tells it

    bool onHeroYujianChange(CommonEvent eventObj)
    {
        if (eventObj.eventData is not bool rides || rides == isYujian) return false;
        isYujian = rides;
        isYujianMove |= rides;
        send(HeroAniEvent.ID.yujianChange);
        return false;
    }

    bool onYujianMove(bool steers)
    {
        if (!isYujian) return false;
        isYujianMove = steers;
        send(HeroAniEvent.ID.yujianChange);
        return false;
    }

    bool onHeroFightReadyAni(CommonEvent eventObj)
    {
        if (eventObj.eventData is not bool ready) return false;
        fightReady = ready;
        send(HeroAniEvent.ID.fightReady);
        return false;
    }

    bool onHeroRestAni(CommonEvent eventObj)
    {
        if (eventObj.eventData is not bool rests) return true;
        restPlayDizi |= !rests;
        return send(rests ? HeroAniEvent.ID.rest : HeroAniEvent.ID.idle);
    }

    bool onRestNoDizi(CommonEvent eventObj)
    {
        restPlayDizi = false;
        return true;
    }

    bool onFightTrans(CommonEvent eventObj)
    {
        if (eventObj.eventData is bool toFight) StartRoutine(doFightTrans(toFight));
        return true;
    }

    IEnumerator<Wait> doFightTrans(bool toFight)
    {
        animator.SetSwitch("fightTrans", true);
        animator.SetNumber("bt_fightTrans", toFight ? 0 : 1);
        yield return Wait.EndOfFrame;
        animator.SetSwitch("fightTrans", false);
    }

    // ---- dust

    public void setRunVFX(bool show)
    {
        if (runVFX is null || show == runVFX.IsPlaying) return;
        if (show) runVFX.Play();
        else runVFX.Stop();
    }

    /// Of a leap and of a landing.
    public void playJumpVFX()
    {
        jumpVFX?.Stop();
        jumpVFX?.Play();
    }
}
