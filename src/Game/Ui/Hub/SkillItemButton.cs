using Words = Vorlane.UIResourceManager.Text;
using static Vorlane.SoundController;

namespace Vorlane;

/// <summary>
/// A slot in the skill tree for one level of a skill. The player buys the level by dropping a sword soul here. If he drags the soul
/// back, he loses the level and all that depend on it.
/// </summary>
public sealed class SkillItemButton : SoulSlot
{
    /// <summary>The skill to which the level belongs.</summary>
    [field: Authored] public HeroSkillType HeroSkillType { get; init; }

    /// <summary>Index of the skill's level. 0 is the first.</summary>
    [field: Authored] public int Level { get; init; }

    [Authored] readonly bool _CanDragAndDrop = true;

    /// <summary>Slots that can be bought when this one has been.</summary>
    [Authored] readonly SkillItemButton[] _ChildItemButtons = [];

    [Authored] readonly Button _Button = null!;
    [Authored] readonly Image _Sign = null!;
    [Authored] readonly SceneObject _Locked = null!, _Open = null!, _Bought = null!, _MaxLevelTips = null!;

    /// <summary>A mark for each soul of the price. Marks of souls that were paid are filled.</summary>
    [Authored] readonly SceneObject[] _SoulTipsImages = [];

    /// <summary>Played when the level is bought.</summary>
    [Authored] readonly KeyframePlayer _Bloom = null!;

    static readonly Color locked = Color.Parse("grey 60")!.Value;

    // The lines that lead here, and the slots that they begin at.
    readonly List<SkillBranch> toParent = [];
    readonly List<SkillItemButton> parentItemButtons = [];
    // In sword souls.
    int price;

    // Read from the save each time, because a developer's command may replace that.
    HeroSkillManager.SkillItemInfo saved => skills.GetHeroSkillItemData(HeroSkillType, Level)!;

    /// <summary>Texts and price of the level, from the tables. Null before Init.</summary>
    public SkillLevelConfig SkillLevelConfig { get; private set; } = null!;

    /// <summary>True if the player can buy the level with sword souls, and give it up. False if he gets the level automatically.</summary>
    public bool IsCanDragAndDrop => _CanDragAndDrop;

    /// <summary>Number of sword souls in this slot. 0 if the player doesn't have the level.</summary>
    public int SwordSoulNum => saved.SwordSoulNum;

    /// <summary>Despite its name, returns whether the player has bought this level, not whether it is the skill's highest one.</summary>
    public bool IsUpgradeMax() => SwordSoulNum >= price;

    /// <summary>
    /// Text that tells the player what he must unlock before he can buy the level. Empty if nothing is missing. The price isn't
    /// checked: he may still have too few sword souls.
    /// </summary>
    public string MissingRequirement => !_CanDragAndDrop ? ""
        : !user.IsUnlockSwordSoul ? Words.UI_TIPS_01
        : saved.IsUnlock ? ""
        : isUltima && !user.IsSoulDiskActive() ? Words.SkillNeedsDiskTips : Words.SkillNeedsParentTips;

    // The second levels of both streams can't be bought until sword souls are unlocked.
    bool isSecondOfStream => Level == 1 && HeroSkillType is HeroSkillType.lightSwordStream or HeroSkillType.heavySwordStream;
    bool isUltima => HeroSkillType is HeroSkillType.lightSwordUltima or HeroSkillType.heavySwordUltima;

    /// <summary>Returns false, and logs an error, if the skill has no such level.</summary>
    public bool LevelExists()
    {
        bool exists = Level < ConfigManager.Instance.GetSkillConfig(HeroSkillType)!.SkillLevelConfigs.Length;
        if (!exists) ZLog.ErrorFormat("{0} 技能等级错误，检查技能配置", HeroSkillType);
        return exists;
    }

    /// <summary>
    /// Prepares the slot. branchPrefab: the line to a slot that depends on this one. branchParent: the parent of all these lines.
    /// onClick: called when the slot is clicked.
    /// </summary>
    public void Init(Prefab<SkillBranch> branchPrefab, SceneObject branchParent, Action<SkillItemButton> onClick)
    {
        var config = ConfigManager.Instance.GetSkillConfig(HeroSkillType)!;
        SkillLevelConfig = config.SkillLevelConfigs[Level];
        price = SkillLevelConfig.UpgradeSwordSoulNum;
        if (price > _SoulTipsImages.Length) ZLog.ErrorFormat("{0} 技能按钮配置错误，等级Icon个数小于技能升级所需剑魄数", Object.Name);
        _Sign.Picture = config.Sign;
        _Button.Clicked += () => onClick(this);
        for (int i = 0; i < _SoulTipsImages.Length; i++) _SoulTipsImages[i].Parent!.Active = i < price;
        foreach (var child in _ChildItemButtons)
        {
            var grown = branchPrefab.Spawn(branchParent);
            grown.Connect(Object.Position2D, child.Object.Position2D);
            child.parentItemButtons.Add(this);
            child.toParent.Add(grown);
        }
    }

    /// <summary>
    /// Finds out whether the level is unlocked, and shows the level as bought, unlocked or locked. A level is unlocked when all
    /// levels that it depends on are bought; an ultimate skill also needs the active soul disk. The result is written with the
    /// next save.
    /// </summary>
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

    // ---- sword souls

    /// <summary>True if the level was bought and can be given up.</summary>
    protected override bool canGiveSouls => _CanDragAndDrop && SwordSoulNum > 0;

    /// <summary>True for an unused soul, if the level is unlocked and not bought yet. Doesn't check whether the player has enough souls.</summary>
    protected override bool accepts(SoulSlot sourceSlot) => sourceSlot is SwordSoulButton && _CanDragAndDrop && saved.IsUnlock && !IsUpgradeMax();

    /// <summary>Buys the level if one of the player's unused souls was dropped here. If that isn't possible, shows what is missing.</summary>
    protected override void receive(DragSlot sourceSlot)
    {
        if (!_CanDragAndDrop || IsUpgradeMax()) return;
        if (MissingRequirement.Length > 0) helper.ShowNotEnoughTips(MissingRequirement);
        else if (sourceSlot is not SwordSoulButton { IsDraging: true }) return;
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

    /// <summary>
    /// Gives up this level and all that depend on it, and returns their souls to the player. Called when a soul from this slot
    /// was dropped on the unused souls or on the soul disk.
    /// </summary>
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
