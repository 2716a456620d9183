using Words = Vorlane.UIResourceManager.Text;
using static Vorlane.CommonEvent;

namespace Vorlane;

/// The skills as a plum tree: light ones to one side, heavy ones to the other. Sword souls are dragged onto them, and back.
public sealed class UISkillPanel : HubPage
{
    /// How pale is what the player has not reached yet, and the ultimate skills while the soul disk waits for a soul.
    const float DISABLE_ALPHA = .2f, DISABLE_ALPHA2 = .6f;

    static readonly Color light = Color.Parse("#AADEFF")!.Value, heavy = Color.Parse("#ECD09D")!.Value, empty = Color.Parse("#676767")!.Value;

    [Authored] readonly SwordSoulButton _SwordSoulButton = null!;
    [Authored] readonly UISoulDisk _UISoulDisk = null!;
    [Authored] readonly SoulDiskButton _SoulDiskButton = null!;

    /// All but the first levels, and the ultimate skills.
    [Authored] readonly CanvasGroup _SecondGroup = null!, _ThirdGroup = null!;
    [Authored] readonly SceneObject _Branches = null!;
    [Authored] readonly Template<SkillBranch> _Branch = null!;

    /// Of what is selected.
    [Authored] readonly Text _SkillTitleText = null!, _SkillDescriptionText = null!, _NoUnlockTips = null!, _NeedsText = null!;
    [Authored] readonly SceneObject _SelectedAnim = null!;

    [Authored] readonly SceneObject _NotActiveUltiSkillTips = null!;
    [Authored] readonly SkillLessons _Lessons = null!;

    readonly EventHelper eventHelper = new();

    /// Parents before those that grow on them.
    List<SkillItemButton> slots = null!;
    readonly List<UISkillButtonNew> levels = [];

    /// null while the souls themselves are selected.
    SkillItemButton? currentSelectedButton;

    static HeroSkillManager skills => HeroSkillManager.Instance;
    static UserDataManager user => UserDataManager.Instance;

    protected override void Wake() => eventHelper.addListener(ID.OnSwordSoulChanged, OnSwordSoulChanged);
    protected override void OnDestroyed() => eventHelper.removeAllListener();

    /// Before it is first shown.
    public void Init()
    {
        slots = Object.GetAllInChildren<SkillItemButton>().FindAll(static slot => slot.CheckLevel());
        slots.Sort(static (a, b) => a.HeroSkillType != b.HeroSkillType ? a.HeroSkillType - b.HeroSkillType : a.Level - b.Level);
        foreach (var slot in slots) slot.Init(_Branch, _Branches, OnSkillButtonClick);
        Object.GetAllInChildren(levels, withInactive: true);
        _SwordSoulButton.OnClickAction = OnSoulButtonClick;
        _SoulDiskButton.Init();
    }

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
        // it comes later after a lesson
        if (UIPanelManager.Instance.IsOpen(UIPanelType.SelectSkill)) UIPanelManager.Instance.Close(UIPanelType.SelectSkill);
    }

    // ---- selecting

    /// An empty one says no, though only to who has pressed it: it is also selected when a page opens or a soul goes.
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
        tell(slot.SkillLevelConfig.Title, tint, slot.SkillLevelConfig.Description, tips, slot.Needs, slot.Object);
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

    // ---- souls were moved

    bool OnSwordSoulChanged(CommonEvent eventObj)
    {
        if (!Object.ActiveInHierarchy) return false;
        if (eventObj.eventData is HeroSkillType.none) refreshUltimas();
        takeUpWhatIsLeft();
        UpdateBottomSkillButton();
        _SwordSoulButton.UpdateView();
        if (currentSelectedButton is { } slot) select(slot);
        UpdateUltiSkillTips();
        if (eventObj.eventData is HeroSkillType bought and not HeroSkillType.none) _Lessons.TryToShwoGuideVideo(bought.ToString());
        else if (user.IsSoulDiskActive()) _Lessons.TryToShwoGuideVideo("Souldisk");
        return false;
    }

    /// The skill in hand may have another level now. If it was given up, a stream takes its place.
    void takeUpWhatIsLeft()
    {
        var inHand = isUseable(skills.CurSkillType) ? skills.CurSkillType
            : isUseable(HeroSkillType.lightSwordStream) || !isUseable(HeroSkillType.heavySwordStream)
                ? HeroSkillType.lightSwordStream : HeroSkillType.heavySwordStream;
        eventHelper.fireEventImmediately(ID.onHeroSkillSwitch, inHand);
    }

    static bool isUseable(HeroSkillType skill) => skills.HeroSkillDataDic[HeroSkillManager.withLevels(skill)].IsUseable();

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

    /// The disk has its soul, but nothing to spend it on.
    void UpdateUltiSkillTips() => _NotActiveUltiSkillTips.Active = user.IsSoulDiskActive()
        && skills.GetSkillLatestLevel(HeroSkillType.lightSwordUltima) == 0 && skills.GetSkillLatestLevel(HeroSkillType.heavySwordUltima) == 0;

    void UpdateBottomSkillButton()
    {
        foreach (var button in levels) button.SetLevel(skills.GetSkillLatestLevel(button.HeroSkillType));
    }
}
