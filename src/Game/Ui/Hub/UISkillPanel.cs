using Words = Vorlane.UIResourceManager.Text;
using static Vorlane.CommonEvent;

namespace Vorlane;

/// <summary>
/// The skill page: a tree with light skills on one side and heavy ones on the other. The player drags sword souls to skills to buy
/// them, and back to give them up.
/// </summary>
public sealed class UISkillPanel : HubPage
{
    /// <summary>Opacity of skills that the player hasn't unlocked, and of ultimate skills while the soul disk has no sword soul.</summary>
    const float DISABLE_ALPHA = .2f, DISABLE_ALPHA2 = .6f;

    // Colours for the titles of light, heavy and missing skills.
    static readonly Color light = Color.Parse("#AADEFF")!.Value, heavy = Color.Parse("#ECD09D")!.Value, empty = Color.Parse("#676767")!.Value;

    [Authored] readonly SwordSoulButton _SwordSoulButton = null!;
    [Authored] readonly UISoulDisk _UISoulDisk = null!;
    [Authored] readonly SoulDiskButton _SoulDiskButton = null!;

    /// <summary>All skill levels above the first ones, and the ultimate skills.</summary>
    [Authored] readonly CanvasGroup _SecondGroup = null!, _ThirdGroup = null!;

    [Authored] readonly SceneObject _Branches = null!;
    [Authored] readonly Prefab<SkillBranch> _Branch = null!;

    /// <summary>Texts about the selected slot, and the ring around it.</summary>
    [Authored] readonly Text _SkillTitleText = null!, _SkillDescriptionText = null!, _NoUnlockTips = null!, _NeedsText = null!;

    [Authored] readonly SceneObject _SelectedAnim = null!;

    /// <summary>Tells the player that his active soul disk has no ultimate skill to use.</summary>
    [Authored] readonly SceneObject _NotActiveUltiSkillTips = null!;

    [Authored] readonly SkillLessons _Lessons = null!;

    readonly EventHelper eventHelper = new();

    // Sorted so that a slot follows those that it depends on.
    List<SkillItemButton> slots = null!;
    // The player's skills, at the bottom of the page.
    readonly List<UISkillButtonNew> levels = [];

    // Null while the unused souls are selected.
    SkillItemButton? currentSelectedButton;

    static HeroSkillManager skills => HeroSkillManager.Instance;
    static UserDataManager user => UserDataManager.Instance;

    /// <summary>Subscribes to changes of the player's sword souls.</summary>
    protected override void Wake() => eventHelper.addListener(ID.OnSwordSoulChanged, OnSwordSoulChanged);

    /// <summary>Unsubscribes from changes of the player's sword souls.</summary>
    protected override void OnDestroyed() => eventHelper.removeAllListener();

    /// <summary>Prepares the page. Called once, before it is first shown.</summary>
    public void Init()
    {
        slots = Object.GetAllInChildren<SkillItemButton>().FindAll(static slot => slot.LevelExists());
        slots.Sort(static (a, b) => a.HeroSkillType != b.HeroSkillType ? a.HeroSkillType - b.HeroSkillType : a.Level - b.Level);
        foreach (var slot in slots) slot.Init(_Branch, _Branches, OnSkillButtonClick);
        Object.GetAllInChildren(levels, withInactive: true);
        _SwordSoulButton.OnClickAction = OnSoulButtonClick;
        _SoulDiskButton.Init();
    }

    /// <summary>Shows the page with the player's current skills and souls, and starts the general lesson about souls if that is due.</summary>
    public override void Show()
    {
        base.Show();
        foreach (var slot in slots) slot.UpdateView();
        UpdateGroupAlpha();
        _UISoulDisk.Object.Active = user.IsUnlockSoulDisk;
        showDisk();
        _SwordSoulButton.SetLevel(user.IsUnlockSoulDisk ? SwordSoulButton.Level.SoulDisk : user.IsUnlockSwordSoul
            ? SwordSoulButton.Level.SwordSoul : SwordSoulButton.Level.Locked);
        if (user.IsUnlockSoulDisk || user.IsUnlockSwordSoul) OnSoulButtonClick();
        else select(slots[0]);
        _SwordSoulButton.UpdateView();
        UpdateBottomSkillButton();
        UpdateUltiSkillTips();
        _Lessons.checkShowGuideButton();
        // the skill buttons may have been opened late, after a lesson
        if (UIPanelManager.Instance.IsOpen(UIPanelType.SelectSkill)) UIPanelManager.Instance.Close(UIPanelType.SelectSkill);
    }

    // ---- selection

    // The sound for a missing skill is played only after a click, since slots are also selected when the page opens or a soul is removed.
    void OnSkillButtonClick(SkillItemButton slot)
    {
        select(slot);
        if (slot.SwordSoulNum == 0) SoundController.Instance.PlaySoundClickedEvent(SoundController.UIClickedEvents.Play_UI_Error);
    }

    void select(SkillItemButton slot)
    {
        currentSelectedButton = slot;
        bool isBought = slot.SwordSoulNum > 0, isFree = slot.IsCanDragAndDrop;
        bool isLight = slot.HeroSkillType is HeroSkillType.lightSwordStream or HeroSkillType.lightSwordWave or HeroSkillType.lightSwordUltima;
        string price = ChineseNumberConvert.NumberToChinese(slot.SkillLevelConfig.UpgradeSwordSoulNum);
        string tips = isBought ? isFree ? Words.SkillUnlockTips : Words.SkillUnlockFixedTips : isFree
            ? StringHelper.Format(Words.SkillLockTips, price) : Words.SkillLockFixedTips;
        var tint = isBought ? isLight ? light : heavy : empty;
        tell(slot.SkillLevelConfig.Title, tint, slot.SkillLevelConfig.Description, tips, slot.MissingRequirement, slot.Object);
        if (isBought) SoundController.Instance.PlaySoundClickedEvent(SoundController.UIClickedEvents.Play_UI_Choose_Small);
    }

    void OnSoulButtonClick()
    {
        currentSelectedButton = null;
        var common = ConfigManager.Instance.CommonConfig;
        tell(common.SoulButtonTitle, Color.White, common.SoulButtonDescriptions, Words.SoulButtonTips, "", _SwordSoulButton.Object);
    }

    void tell(string title, Color tint, string description, string tips, string needs, SceneObject selected)
    {
        (_SkillTitleText.Words, _SkillTitleText.Tint) = (title, tint);
        (_SkillDescriptionText.Words, _NoUnlockTips.Words, _NeedsText.Words) = (description, tips, needs);
        _SelectedAnim.SetParent(selected, keepWorldTransform: false);
        _SelectedAnim.Get<Box>()!.Offset = default;
    }

    // ---- changes of sword souls

    bool OnSwordSoulChanged(CommonEvent eventObj)
    {
        if (!Object.ActiveInHierarchy) return false;
        if (eventObj.eventData is HeroSkillType.none) refreshUltimas();
        reselectSkill();
        UpdateBottomSkillButton();
        _SwordSoulButton.UpdateView();
        if (currentSelectedButton is { } slot) select(slot);
        UpdateUltiSkillTips();
        if (eventObj.eventData is HeroSkillType bought and not HeroSkillType.none) _Lessons.TryToShwoGuideVideo(bought.ToString());
        else if (user.IsSoulDiskActive()) _Lessons.TryToShwoGuideVideo("Souldisk");
        return false;
    }

    // The selected skill may have another level now. If the player has given it up, a stream is selected instead.
    void reselectSkill()
    {
        var inHand = isUseable(skills.CurSkillType) ? skills.CurSkillType
            : isUseable(HeroSkillType.lightSwordStream) || !isUseable(HeroSkillType.heavySwordStream)
                ? HeroSkillType.lightSwordStream : HeroSkillType.heavySwordStream;
        eventHelper.fireEventImmediately(ID.onHeroSkillSwitch, inHand);
    }

    static bool isUseable(HeroSkillType skill) => skills.HeroSkillDataDic[HeroSkillManager.skillWithLevels(skill)].IsUseable();

    void showDisk()
    {
        _UISoulDisk.Refrush();
        if (user.IsUnlockSoulDisk) _SoulDiskButton.Unlock();
    }

    void refreshUltimas()
    {
        showDisk();
        foreach (var slot in slots)
            if (slot.HeroSkillType is HeroSkillType.lightSwordUltima or HeroSkillType.heavySwordUltima) slot.UpdateView();
        UpdateGroupAlpha();
    }

    void UpdateGroupAlpha()
    {
        _SecondGroup.Alpha = user.IsUnlockSwordSoul ? 1 : DISABLE_ALPHA;
        _ThirdGroup.Alpha = user.IsSoulDiskActive() ? 1 : user.IsUnlockSoulDisk ? DISABLE_ALPHA2 : DISABLE_ALPHA;
    }

    // Shown while the soul disk is active, but the player has no ultimate skill.
    void UpdateUltiSkillTips() => _NotActiveUltiSkillTips.Active = user.IsSoulDiskActive()
        && skills.GetSkillLatestLevel(HeroSkillType.lightSwordUltima) == 0 && skills.GetSkillLatestLevel(HeroSkillType.heavySwordUltima) == 0;

    void UpdateBottomSkillButton()
    {
        foreach (var button in levels) button.SetLevel(skills.GetSkillLatestLevel(button.HeroSkillType));
    }
}
