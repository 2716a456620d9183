using static Vorlane.CommonEvent;

namespace Vorlane;

/// <summary>
/// Manages the hero's skills: which one is selected, whether it can be used now, its level, and what it costs. Skills are paid
/// for with energy balls, which the hero gets in fights. Ultimate skills also need a full soul disk, which fills with the damage
/// that she deals.
/// </summary>
public sealed partial class HeroSkillManager : SceneSingleton<HeroSkillManager>
{
    [Authored] BaseHeroSkill[] allHeroSkill = [];
    [Authored] AllHeroSkillConfig? allConfig;

    readonly Dictionary<HeroSkillType, BaseHeroSkill> allSkills = [];
    EventHelper eventHelper = null!;

    static GameManager game => GameManager.Instance;
    static UserDataManager user => UserDataManager.Instance;
    static CommonConfig common => ConfigManager.Instance.CommonConfig;
    static Hero? hero => GamePlay.instance?.hero;

    /// <summary>The selected skill.</summary>
    public HeroSkillType CurSkillType { get; private set; } = HeroSkillType.lightSwordStream;

    /// <summary>True while the hero's skills are in use, from init to unInit.</summary>
    public bool HasInit { get; private set; }

    /// <summary>The hero's energy balls. Null in scenes without them.</summary>
    [field: Authored] public EnergyContainer? energyContainer { get; }

    /// <summary>True if skills can be paid with energy balls: the scene has an EnergyContainer, and its maximum isn't negative.</summary>
    public bool useEnergyContainer => energyContainer is { MaxEnergyNum: >= 0 };

    /// <summary>Starts the hero's skills, and selects one of them. Called once in each level scene, by the hero's init.</summary>
    public void init()
    {
        HasInit = true;
        fillFirstStreamSlots();
        if (isUseable(HeroSkillType.lightSwordStream)) CurSkillType = HeroSkillType.lightSwordStream;
        else if (isUseable(HeroSkillType.heavySwordStream)) CurSkillType = HeroSkillType.heavySwordStream;
        foreach (var skill in allHeroSkill) allSkills.Add(skill.skillType, skill);
        listen();
        if (user.IsUnlockSwordSoul)
        {
            InitEnergyContainer();
            UpdateEnergyMaxNum();
        }
        if (game.IsGuideScene) (CurSkillType, currentAccumulateDamage) = (game.GuideSceneSkillType, common.SoulDiskFullNum);
        else CurrentAccumulateDamage = user.GetSoulDiskAccumulateDamage();
        selectSkill(CurSkillType, game.IsGuideScene ? 1 : GetSkillLatestLevel(CurSkillType));
        eventHelper.fireEvent(ID.onHeroSkillinitUI, CurSkillType);
    }

    void listen()
    {
        eventHelper = new EventHelper();
        eventHelper.addListener(ID.onHeroSkillSwitch, onPlayerChangeSkill);
        eventHelper.addListener(ID.onTurn, addEnergy);
        eventHelper.addListener(ID.OnEnergyEnable, OnEnergyEnable);
        eventHelper.addListener(ID.onEnemyHurt, OnEnemyHurt);
        eventHelper.addListener(ID.OnUnlockSwordSoul, OnUnlockSwordSoul);
        eventHelper.addListener(ID.OnHideEnergyBall, OnHideEnergyBall);
    }

    /// <summary>Ends the selected skill, and any attack of an ultimate skill. Saves nothing, since every change was saved when it was made.</summary>
    public void unInit()
    {
        if (!HasInit) return;
        ZLog.log("uninit, save skill data to disk");
        eventHelper.removeAllListener();
        (curSkill as UltimaSkill)?.hideAttack();
        curSkill?.unInit();
        allSkills.Clear();
        HasInit = false;
    }

    // ---- selected skill

    /// <summary>The selected skill. Null if the scene doesn't have it, or the hero isn't in play.</summary>
    public BaseHeroSkill? curSkill => GetHeroSkill(CurSkillType);

    /// <summary>Returns a skill of the scene. Null if the scene doesn't have it, or the hero isn't in play.</summary>
    public BaseHeroSkill? GetHeroSkill(HeroSkillType heroSkillType) => allSkills.GetValueOrDefault(heroSkillType);

    /// <summary>
    /// Returns true while the selected skill is being charged, attacks or holds swords. During a ride, stays true once the player
    /// has begun to steer.
    /// </summary>
    public bool isAttacking() => curSkill?.isAttacking == true;

    bool onPlayerChangeSkill(CommonEvent eventObj)
    {
        if (eventObj.eventData is not HeroSkillType wanted || curSkill is null) return false;
        if (wanted == CurSkillType) UpgradeSkill(wanted);
        else changeSkill(wanted);
        return false;
    }

    void changeSkill(HeroSkillType typeToChange)
    {
        int level = GetSkillLatestLevel(typeToChange);
        if (GetHeroSkill(typeToChange) is null) App.Current.Journal.Error(typeToChange + "does not have right data. change fails.");
        else if (level <= 0 && typeToChange is not (HeroSkillType.lightSwordStream or HeroSkillType.yujianSword))
            App.Current.Journal.Error(StringHelper.Format("技能{0}没有0级配置, 切换技能失败", typeToChange));
        else
        {
            curSkill?.unInit();
            CurSkillType = typeToChange;
            App.Current.Journal.Info(StringHelper.Format("初始化{0}技能数据 level{1} ", typeToChange, level));
            selectSkill(typeToChange, level);
        }
    }

    void selectSkill(HeroSkillType type, int level)
    {
        if (GetHeroSkill(type) is not { } skill)
        {
            ZLog.ErrorFormat("找不到技能:{0}", type);
            return;
        }
        configure(skill, level);
        skill.init();
    }

    // If a level has no settings, the skill keeps the previous ones.
    void configure(BaseHeroSkill skill, int level)
    {
        if (allConfig?.getConfig(skill.skillType, level) is { } item) skill.SetSkillData(item.config);
        else App.Current.Journal.Error(StringHelper.Format("{0}没有等级为{1}的配置", skill.skillType, level));
    }

    /// <summary>
    /// Called when the level of a skill has changed. Applies the settings of the new level, if the skill is selected. Doesn't
    /// raise the level.
    /// </summary>
    public void UpgradeSkill(HeroSkillType skillType)
    {
        if (curSkill is { } skill && skillType == CurSkillType) configure(skill, GetSkillLatestLevel(skillType));
    }

    /// <summary>
    /// Despite its general name, only works for the light sword stream: returns its settings at a level, counted from 1, or null
    /// if there are none. Always returns null for other skills.
    /// </summary>
    public T? GetSkillConfig<T>(HeroSkillType skillType, int level) where T : DataAsset =>
        skillType == HeroSkillType.lightSwordStream ? allConfig?.getConfig(skillType, level)?.config as T : null;

    // ---- availability

    /// <summary>
    /// Returns whether a skill that costs energy can be used now, or the reason why not. energyNeeded: number of energy balls
    /// that the skill costs. Doesn't check whether the player has learned the skill.
    /// </summary>
    public SkillAvailableResult IsCanUseSkill(HeroSkillType heroSkillType, int energyNeeded)
    {
        if (energyContainer is not { IsBattleState: true }) return SkillAvailableResult.NonFightState;
        if (!useEnergyContainer || getCurEnergyNum() < energyNeeded) return SkillAvailableResult.NonEnergy;
        if (!isUltima(heroSkillType)) return SkillAvailableResult.Usable;
        if (heroSkillType == HeroSkillType.lightSwordUltima && !isHeroInView()) return SkillAvailableResult.NoInScene;
        return CurrentAccumulateDamage < common.SoulDiskFullNum ? SkillAvailableResult.NonSwordSoul : SkillAvailableResult.Usable;
    }

    static bool isUltima(HeroSkillType type) => type is HeroSkillType.lightSwordUltima or HeroSkillType.heavySwordUltima;

    /// <summary>Returns true for the light and the heavy sword stream.</summary>
    internal static bool isStream(HeroSkillType type) => type is HeroSkillType.lightSwordStream or HeroSkillType.heavySwordStream;

    static bool isHeroInView() => hero is { } she && MathUtil.isPointInsideScreen(she.getAimPos().AsVector2());

    // ---- lessons

    /// <summary>
    /// Returns true if the player can use a skill whose lesson isn't completed. The two sword streams don't count, because they
    /// have no lessons.
    /// </summary>
    public bool IsHasGuideButtonActive()
    {
        foreach (var (type, data) in HeroSkillDataDic)
            if (!isStream(type) && data.IsUseable() && !data.IsGuideComplete) return true;
        return false;
    }

    /// <summary>Marks the lesson that the player is in as completed, and saves.</summary>
    public void SetSkillGuideFinish()
    {
        if (HeroSkillDataDic.GetValueOrDefault(game.GuideSceneSkillType) is not { IsGuideComplete: false } data || !data.IsUseable()) return;
        data.IsGuideComplete = true;
        user.Save(true);
    }

    /// <summary>
    /// Marks a lesson as due, so that it is shown once. flagName: name of the lesson, which is a HeroSkillType as text,
    /// "SwordGuide" or "Souldisk". Does nothing if the lesson is due or was shown already. Doesn't save.
    /// </summary>
    public static void SetFirstUnlockFlag(string flagName) =>
        user.GetUserInfo()!.Lessons.TryAdd(flagName, UserDataManager.LessonState.due);
}
