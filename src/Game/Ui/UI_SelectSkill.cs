using static Vorlane.CommonEvent;

namespace Vorlane;

/// <summary>
/// The buttons for the hero's skills in a fight. Hidden while the player has fewer than two skills, because then there is nothing
/// to choose.
/// </summary>
public sealed class UI_SelectSkill : UI_Panel
{
    const float FadeTime = .1f;

    /// <summary>
    /// Seconds until the buttons appear while the hero rides her sword, if the screen isn't touched and no target is behind them.
    /// Without this delay they would appear whenever the player lifts his finger for a moment.
    /// </summary>
    const float DelayWhileRiding = 1;

    [Authored] readonly UISkillButton _LSButton = null!, _LWButton = null!, _LUButton = null!;
    [Authored] readonly UISkillButton _HSButton = null!, _HWButton = null!, _HUButton = null!;

    [Authored] readonly UISoulDisk _UISoulDisk = null!;

    readonly Dictionary<HeroSkillType, UISkillButton> skillButtonDic = [];
    readonly EventHelper eventHelper = new();

    /// <summary>The skill that was selected before the player began to steer with two fingers.</summary>
    HeroSkillType preSelectedSkill;

    // Whether there is anything to choose; whether the panel is open; whether the buttons are visible now.
    bool isCanShowPanel, isOpen, isSeen;
    // Seconds since the buttons could have appeared, while the hero rides her sword.
    float idleSeconds;

    static HeroSkillManager manager => HeroSkillManager.Instance;
    static SwordManager swords => GamePlay.instance!.swordManager;

    // Called once, when the panel is first opened. It lies below all other panels.
    void InitOnce()
    {
        Object.SiblingIndex = 0;
        foreach (var (type, button) in ((HeroSkillType, UISkillButton)[])[
            (HeroSkillType.lightSwordStream, _LSButton), (HeroSkillType.lightSwordWave, _LWButton), (HeroSkillType.lightSwordUltima, _LUButton),
            (HeroSkillType.heavySwordStream, _HSButton), (HeroSkillType.heavySwordWave, _HWButton), (HeroSkillType.heavySwordUltima, _HUButton)])
        {
            skillButtonDic.Add(type, button);
            button.Init(OnSkillButtonClick);
        }
        _UISoulDisk.Init();
        eventHelper.addListener(ID.OnSwordSoulChanged, OnSwordSoulChanged);
        eventHelper.addListener(ID.OnChangedMultiInput, OnChangedMultiInput);
        eventHelper.addListener(ID.onHeroSkillSwitch, OnHeroSkillSwitch);
        eventHelper.addListener(ID.OnYuJianSwordActivated, OnYujianSwordActivated);
    }

    /// <summary>Unsubscribes from the events of the level.</summary>
    protected override void OnDestroyed() => eventHelper.removeAllListener();

    // ---- visibility: the panel stays active even while it is closed

    /// <summary>Opens the panel and selects the hero's current skill. The buttons become visible when they are needed.</summary>
    public override void OnShow()
    {
        if (skillButtonDic.Count == 0) InitOnce();
        SelectSkill(manager.CurSkillType);
        _UISoulDisk.Object.Active = UserDataManager.Instance.IsUnlockSoulDisk;
        Object.Active = isOpen = true;
    }

    /// <summary>Closes the panel. It stays active, and its buttons fade out.</summary>
    public override void OnHide() => isOpen = false;

    /// <summary>
    /// Fades the buttons in or out: they are hidden while an ultimate skill strikes, during scenes of the story, and after the
    /// hero's death. On a ride they appear only after a second without a touch.
    /// </summary>
    protected override void LateUpdate()
    {
        var skill = GamePlay.instance?.heroSkillManager?.curSkill;
        bool isFree = skill is not (null or UltimaSkill { isStriking: true })
            && (Metronome.instance is { isPaused: false } || GamePlay.instance?.taskManager?.getCurTask() is not { isOnlyWatched: true });
        idleSeconds = isOpen && !(skill is YuJianSkill && coversTarget()) ? idleSeconds + Time.Delta : 0;
        bool shown = isOpen && isCanShowPanel && isFree && (skill is not YuJianSkill || idleSeconds >= DelayWhileRiding);
        if (shown != isSeen) fade(shown);
    }

    // True if a button would cover an enemy or a mechanism that the player may want to aim at.
    bool coversTarget() => covers(GamePlay.instance!.enemyManager.getEnemySet()) || covers(GamePlay.instance.gearManager.getGearSet());

    bool covers(IReadOnlyList<BaseActor> actors)
    {
        for (int i = 0; i < actors.Count; i++)
        {
            var target = actors[i] is BaseGearRoot gear ? gear.Object.GetInChildren<TriggerGear>() : actors[i];
            if (target is not { canBeAimingAt: true }) continue;
            foreach (var button in skillButtonDic.Values)
                if (button.Covers(target.getAimPos())) return true;
        }
        return false;
    }

    void fade(bool shown)
    {
        isSeen = shown;
        _UISoulDisk.canPlayVFX = shown;
        App.Current.Tweens.Kill(CanvasGroup);
        CanvasGroup.Interactable = CanvasGroup.Blocks = shown;
        CanvasGroup.FadeTo(shown ? 1 : 0, FadeTime);
    }

    // ---- choosing

    void SelectSkill(HeroSkillType type)
    {
        if (type == HeroSkillType.yujianSword)
        {
            UpdateView(HeroSkillType.heavySwordStream);
            return;
        }
        if (type == HeroSkillType.none) type = HeroSkillType.lightSwordStream;
        if (!manager.HeroSkillDataDic[type].IsUseable()) type = HeroSkillType.lightSwordStream;
        UpdateView(type);
        OnSkillButtonClick(type);
    }

    void UpdateView(HeroSkillType current)
    {
        isCanShowPanel = manager.HeroSkillDataDic.Values.Count(static data => data.IsUseable()) >= 2;
        foreach (var (type, data) in manager.HeroSkillDataDic)
        {
            if (isCanShowPanel && data.IsUseable()) skillButtonDic[type].Show();
            else skillButtonDic[type].Hide();
        }
        if (!skillButtonDic.ContainsKey(current)) ZLog.ErrorFormat("UpdateView curSkillType:{0}", current);
        mark(current);
    }

    void OnSkillButtonClick(HeroSkillType type)
    {
        if (type == manager.CurSkillType) return;
        mark(type);
        bool rides = type == HeroSkillType.heavySwordStream && swords.isRiding;
        eventHelper.fireEventImmediately(ID.onHeroSkillSwitch, rides ? HeroSkillType.yujianSword : type);
    }

    void mark(HeroSkillType chosen)
    {
        foreach (var (type, button) in skillButtonDic) button.Selected(type == chosen);
    }

    /// <summary>Returns the button of a skill, or null while the button isn't visible. type: one of the six skills that have a button.</summary>
    public SceneObject? buttonOf(HeroSkillType type) => isSeen && skillButtonDic[type].Object is { ActiveInHierarchy: true } button ? button : null;

    // ---- events

    // Skills are also selected by other code.
    bool OnHeroSkillSwitch(CommonEvent eventObj)
    {
        if (eventObj.eventData is HeroSkillType type) mark(HeroSkillManager.skillWithLevels(type));
        return false;
    }

    bool OnSwordSoulChanged(CommonEvent eventObj)
    {
        _UISoulDisk.Refrush();
        UpdateView(manager.CurSkillType == HeroSkillType.yujianSword ? HeroSkillType.heavySwordStream : manager.CurSkillType);
        if (eventObj.eventData is HeroSkillType type && skillButtonDic.TryGetValue(type, out var button)) button.Refrush();
        return false;
    }

    // Steering the ridden sword with two fingers selects the heavy stream. When the player lifts a finger, the previous skill is
    // selected again.
    bool OnChangedMultiInput(CommonEvent eventObj)
    {
        if (eventObj.eventData is false)
        {
            if (preSelectedSkill != HeroSkillType.none) OnSkillButtonClick(preSelectedSkill);
            return false;
        }
        preSelectedSkill = manager.CurSkillType;
        if (preSelectedSkill == HeroSkillType.none) ZLog.ErrorFormat("_PreSelectedSkill is HeroSkillType.none");
        else if (swords.IsYuJianSword && preSelectedSkill != HeroSkillType.yujianSword) OnSkillButtonClick(HeroSkillType.heavySwordStream);
        return false;
    }

    bool OnYujianSwordActivated(CommonEvent eventObj)
    {
        if (eventObj.eventData is true) mark(HeroSkillType.heavySwordStream);
        return false;
    }
}
