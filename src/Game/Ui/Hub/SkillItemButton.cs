using Words = Vorlane.UIResourceManager.Text;
using static Vorlane.SoundController;

namespace Vorlane;

/// A level of a skill on the page of skills. A sword soul dropped here buys it; dragged back to the others, it is given up with all that grows on it.
public sealed class SkillItemButton : SoulPlace
{
    [field: Authored] public HeroSkillType HeroSkillType { get; init; }

    /// From 0 on.
    [field: Authored] public int Level { get; init; }

    /// What the player gets without paying can't be given up either.
    [Authored] readonly bool _CanDragAndDrop = true;

    /// Those that this one opens once it is bought.
    [Authored] readonly SkillItemButton[] _ChildItemButtons = [];

    [Authored] readonly Button _Button = null!;
    [Authored] readonly Image _Sign = null!;
    [Authored] readonly SceneObject _Locked = null!, _Open = null!, _Bought = null!, _MaxLevelTips = null!;

    /// A pip for each soul of the price; those that are in are filled.
    [Authored] readonly SceneObject[] _SoulTipsImages = [];
    [Authored] readonly KeyframePlayer _Bloom = null!;

    static readonly Color locked = Color.Parse("grey 60")!.Value;

    readonly List<SkillBranch> toParent = [];
    readonly List<SkillItemButton> parentItemButtons = [];
    int price;

    /// Never kept: a developer's command may put others in the save.
    HeroSkillManager.SkillItemInfo saved => skills.GetHeroSkillItemData(HeroSkillType, Level)!;

    public SkillLevelConfig SkillLevelConfig { get; private set; } = null!;
    public bool IsCanDragAndDrop => _CanDragAndDrop;
    public int SwordSoulNum => saved.SwordSoulNum;
    public bool IsUpgradeMax() => SwordSoulNum >= price;

    /// What has to come before a soul is of use here; empty once nothing has.
    public string Needs => !_CanDragAndDrop ? ""
        : !user.IsUnlockSwordSoul ? Words.UI_TIPS_01
        : saved.IsUnlock ? ""
        : isUltima && !user.IsSoulDiskActive() ? Words.SkillNeedsDiskTips : Words.SkillNeedsParentTips;

    /// It waits for the realm of sword souls, whatever is bought below it.
    bool isSecondOfStream => Level == 1 && HeroSkillType is HeroSkillType.lightSwordStream or HeroSkillType.heavySwordStream;
    bool isUltima => HeroSkillType is HeroSkillType.lightSwordUltima or HeroSkillType.heavySwordUltima;

    /// Says so if its skill has no such level.
    public bool CheckLevel()
    {
        bool exists = Level < ConfigManager.Instance.GetSkillConfig(HeroSkillType)!.SkillLevelConfigs.Length;
        if (!exists) ZLog.ErrorFormat("{0} 技能等级错误，检查技能配置", HeroSkillType);
        return exists;
    }

    /// Grows branches to those that it opens.
    public void Init(Template<SkillBranch> branch, SceneObject branches, Action<SkillItemButton> click)
    {
        var config = ConfigManager.Instance.GetSkillConfig(HeroSkillType)!;
        SkillLevelConfig = config.SkillLevelConfigs[Level];
        price = SkillLevelConfig.UpgradeSwordSoulNum;
        if (price > _SoulTipsImages.Length) ZLog.ErrorFormat("{0} 技能按钮配置错误，等级Icon个数小于技能升级所需剑魄数", Object.Name);
        _Sign.Picture = config.Sign;
        _Button.Clicked += () => click(this);
        for (int i = 0; i < _SoulTipsImages.Length; i++) _SoulTipsImages[i].Parent!.Active = i < price;
        foreach (var child in _ChildItemButtons)
        {
            var grown = branch.Spawn(branches);
            grown.Grow(Object.Position2D, child.Object.Position2D);
            child.parentItemButtons.Add(this);
            child.toParent.Add(grown);
        }
    }

    /// After its parents: it is open when all of them are bought, and an ultimate skill only while the soul disk is charged.
    public void UpdateView()
    {
        if (parentItemButtons.Count > 0)
            skills.SetSkillItemUnlock(HeroSkillType, Level,
                parentItemButtons.TrueForAll(static parent => parent.IsUpgradeMax()) && (!isUltima || user.IsSoulDiskActive()));
        bool isBought = SwordSoulNum > 0, isOpen = saved.IsUnlock && !isBought && (user.IsUnlockSwordSoul || !isSecondOfStream);
        (_Bought.Active, _Open.Active, _Locked.Active) = (isBought, isOpen, !isBought && !isOpen);
        _Sign.Tint = isBought ? Color.Paper : isOpen ? Color.Ink : locked;
        foreach (var branch in toParent) branch.SetLit(isBought || isOpen);
        for (int i = 0; i < _SoulTipsImages.Length; i++) _SoulTipsImages[i].Active = i < SwordSoulNum;
        _MaxLevelTips.Active = skills.GetSkillLatestLevel(HeroSkillType) == Level + 1 && IsUpgradeMax();
    }

    // ---- souls

    protected override bool givesSouls => _CanDragAndDrop && SwordSoulNum > 0;
    protected override bool wants(SoulPlace from) => from is SwordSoulButton && _CanDragAndDrop && saved.IsUnlock && !IsUpgradeMax();

    protected override void receive(DragPlace from)
    {
        if (!_CanDragAndDrop || IsUpgradeMax()) return;
        if (Needs.Length > 0) helper.ShowNotEnoughTips(Needs);
        else if (from is not SwordSoulButton { IsDraging: true }) return;
        else if (user.SwordSoul < price)
            helper.ShowNotEnoughTips(StringHelper.Format(Words.SkillNeedsSoulsTips, ChineseNumberConvert.NumberToChinese(price)));
        else buy();
    }

    void buy()
    {
        skills.SkillAddSwordSoul(HeroSkillType, Level);
        UpdateView();
        helper.SoulFlyToSkillItem(Object);
        _Bloom.Play();
        SoundController.Instance.PlaySoundClickedEvent(UIClickedEvents.Play_UI_JianPo);
        foreach (var child in _ChildItemButtons) child.UpdateView();
    }

    public override void SetDropSuccess()
    {
        int souls = SwordSoulNum;
        if (skills.ReturnSwordSoul(souls, HeroSkillType, Level))
        {
            if (souls > 0) helper.SoulFlyToSoulButton(Object);
            UpdateView();
            foreach (var child in _ChildItemButtons) child.SetDropSuccess();
        }
        SoundController.Instance.PlaySoundClickedEvent(UIClickedEvents.Play_UI_Remove);
    }
}
