using static Vorlane.CommonEvent;

namespace Vorlane;

/// <summary>A request to the hero's animation. eventID is what she does or what happens to her, eventData the details, or null.</summary>
public readonly record struct HeroAniEvent(HeroAniEvent.ID eventID, object? eventData = null)
{
    /// <summary>
    /// What the hero does or what happens to her. turnScene: she turns round. yujianChange: she starts or stops riding a sword
    /// (yujian) or steering it.
    /// </summary>
    public enum ID
    {
        hurt, die, idle, run, jump, control, controlEnd, yujianChange, fightReady, hear, response, rest, rapidRest, getOb, setOb, turnScene,
    }
}

/// <summary>
/// Animates the hero's figure, and adds inertia, the arc of a jump, falls and the flash of a hit. Never moves the hero's position
/// and never affects gameplay.
/// </summary>
public sealed partial class HeroAni : Component
{
    /// <summary>
    /// The hero's jump animations. little, big: a short and a long jump on her way. moveMentLeft, moveMentRight: a single jump to
    /// the left or right, straight to her destination.
    /// </summary>
    public enum jumpType { little, big, moveMentLeft, moveMentRight }

    /// <summary>
    /// The skills for which the hero has a pose. stream is the sword stream, Virtual stands for the wave skills, and Ultimate for
    /// the ultimate ones.
    /// </summary>
    public enum SkillControlType { stream, LightVirtual, HeavyVirtual, LightUltimate, HeavyUltimate }

    /// <summary>
    /// How the player has ended a skill. giveup: cancelled, or a stroke without a target. shootForward: swords were shot towards
    /// the right, or any other skill was used. shootBack: swords were shot towards the left. beRob isn't used.
    /// </summary>
    public enum ControlEndType { giveup, shootForward, shootBack, beRob }

    /// <summary>
    /// A jump to animate. jType selects the animation, and duration is the time in the air in seconds. isRejump is true if
    /// another jump came directly before.
    /// </summary>
    public sealed record JumpParam(jumpType jType, float duration, bool isRejump = false);

    /// <summary>
    /// The pose for a skill that the player is using. skillType: the skill, for example stream for the sword stream.
    /// controlBlend: height of the finger on the screen, from 0 (top) to 1 (bottom). isBehind: true if the finger is behind the
    /// hero's back. Only the sword stream uses controlBlend and isBehind.
    /// </summary>
    public sealed record ControlParam(SkillControlType skillType, float controlBlend, bool isBehind);

    /// <summary>
    /// How the player has ended a skill (eType), and the world position of the finger at that moment (endPos). For the sword
    /// stream, endPos is always zero.
    /// </summary>
    public sealed record ControlEndParam(ControlEndType eType, Vector2 endPos);

    sealed record SkillEnd(SkillControlType Skill, ControlEndParam Param);

    [Authored] readonly Animator animator = null!;
    [Authored] readonly Particles? runVFX, jumpVFX;

    /// <summary>Tint of the figure for players with the preference "useDarkSkin".</summary>
    [Authored] readonly Color darkSkin = Color.White;

    readonly EventHelper eventHelper = new();

    /// <summary>True while the hero rides a sword, and while the player steers it.</summary>
    bool isYujian, isYujianMove;
    bool fightReady;

    /// <summary>False if the hero doesn't play the flute during a long rest.</summary>
    bool restPlayDizi = true;

    /// <summary>The state machine of the animation. Null before init and after unInit.</summary>
    public FSM<HeroAni, HeroAniEvent>? fsm { get; private set; }

    /// <summary>Starts the animation with the hero standing on the ground. Called when she is put into play.</summary>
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

    /// <summary>Stops the state machine of the animation. Called when the hero is taken out of play.</summary>
    public void unInit()
    {
        NuvaCrash.LogInfo(NuvaCrashLevel.FizzetLogLevelInfo, "HeroAni", "unInit");
        fsm?.stop();
        fsm = null;
        eventHelper.removeAllListener();
    }

    // ---- actions of the hero

    /// <summary>Shows the hero standing. She gets up if she sits or lies.</summary>
    public void idle() => send(HeroAniEvent.ID.idle);

    /// <summary>Shows the hero running, or walking if iswalk is true.</summary>
    public void move(bool iswalk) => send(HeroAniEvent.ID.run, iswalk);

    /// <summary>Shows a jump that takes duration seconds. type selects the animation.</summary>
    public void jump(jumpType type, float duration) => send(HeroAniEvent.ID.jump, new JumpParam(type, duration));

    /// <summary>Shows the hero's death: she collapses, or falls down if type is Fall.</summary>
    public void die(HeroDeathType type) => send(HeroAniEvent.ID.die, type);

    /// <summary>
    /// Shows the pose for a skill that the player is using. Has no effect while the hero runs, jumps, listens or rests. vec is
    /// the finger's position in the world; only the pose of the sword stream follows it up and down.
    /// </summary>
    public void onSkill(SkillControlType skillType, Vector2 vec)
    {
        float height = Utils.WorldToScreenPoint(new(vec, 0)).Y / App.Current.Platform.Renderer.Height;
        var hero = Object.Parent!;
        send(HeroAniEvent.ID.control, new ControlParam(skillType, 1 - height, (vec.X - hero.Position2D.X) * hero.LocalScale.X < 0));
    }

    /// <summary>
    /// Shows how a skill ends. endParam: whether the skill was cancelled or to which side it was shot, and where the finger was.
    /// Has no effect while the hero shows the pose of another skill.
    /// </summary>
    public void onSkillEnd(SkillControlType skillType, ControlEndParam endParam) =>
        send(HeroAniEvent.ID.controlEnd, new SkillEnd(skillType, endParam));

    /// <summary>Shows the hero falling to her knees, for level scripts. She stays alive.</summary>
    public void storyNoDie() => animator.SetTrigger("storyNoDie");

    /// <summary>Shows the hero falling to the ground, for scripts.</summary>
    public void storyLay() => animator.SetTrigger("storyLay");

    /// <summary>Shows the hero playing her flute, for level scripts. She must already kneel or sit.</summary>
    public void storyFlute() => animator.SetTrigger("restShow");

    // Always returns true: as the result of an event handler, that hides the event from later subscribers.
    bool send(HeroAniEvent.ID id, object? data = null)
    {
        fsm?.onMessage(new(id, data));
        return true;
    }

    bool sendFlag(HeroAniEvent.ID id, CommonEvent eventObj) => eventObj.eventData is not bool || send(id, eventObj.eventData);

    // ---- event handlers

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

    /// <summary>Shows or hides the dust of running.</summary>
    public void setRunVFX(bool show)
    {
        if (runVFX is null || show == runVFX.IsPlaying) return;
        if (show) runVFX.Play();
        else runVFX.Stop();
    }

    /// <summary>Shows the dust of a jump or a landing.</summary>
    public void playJumpVFX()
    {
        jumpVFX?.Stop();
        jumpVFX?.Play();
    }
}
