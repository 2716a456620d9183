namespace Vorlane;

/// The player's talismans. Those that are dragged to the hero's belt are at work.
public sealed class UITalismanPanel : HubPage
{
    [Authored] readonly Text _TitleText = null!, _DescriptionText = null!;
    [Authored] readonly Template<TalismanEquipSlot> _EquipSlotPrefab = null!;
    [Authored] readonly Template<TalismanItemSlot> _ItemSlotPrefab = null!;
    [Authored] readonly SceneObject _EquipSlotParent = null!, _SlotGridParent = null!;

    /// Follows the finger.
    [Authored] readonly Image _DragImage = null!;
    [Authored] readonly SceneObject _SelectedImage = null!;
    [Authored] readonly KeyframePlayer _DropEffect = null!;

    readonly List<TalismanEquipSlot> _EquipSlots = [];
    readonly List<TalismanItemSlot> _ItemSlots = [];

    static UserDataManager user => UserDataManager.Instance;

    public override void Show()
    {
        base.Show();
        while (_EquipSlots.Count < user.EquipSlotNum)
        {
            _EquipSlots.Add(_EquipSlotPrefab.Spawn(_EquipSlotParent));
            _EquipSlots[^1].Init(this, _EquipSlots.Count - 1);
        }
        if (_ItemSlots.Count == 0)
            foreach (var config in ConfigManager.Instance.TalismanConfigs ?? [])
            {
                _ItemSlots.Add(_ItemSlotPrefab.Spawn(_SlotGridParent));
                _ItemSlots[^1].Init(this, config);
            }
        UpdateView();
        if ((_ItemSlots.Find(static slot => user.GetTalismanData(slot.TalismanType) is not null) ?? _ItemSlots.FirstOrDefault()) is { } first) OnItemSlotClick(first);
    }

    public void UpdateView()
    {
        foreach (var slot in _EquipSlots) slot.UpdateView();
        foreach (var slot in _ItemSlots) slot.UpdateView();
    }

    public void OnItemSlotClick(TalismanItemSlot slot)
    {
        _SelectedImage.SetParent(slot.Object, keepPlace: false);
        _SelectedImage.Get<Box>()!.Offset = default;
        bool isOwned = user.GetTalismanData(slot.TalismanType) is not null;
        (_TitleText.Words, _DescriptionText.Words) = isOwned ? (slot.Config.Name, slot.Config.Description) : ("未获得", "");
    }

    public void OnEquipSlotClick(UserDataManager.TalismanData? held)
    {
        if (held is not null && _ItemSlots.Find(slot => slot.TalismanType == held.TalismanType) is { } item)
        {
            OnItemSlotClick(item);
            _DescriptionText.Words = StringHelper.Format("{0} 当前等级: {1} " + item.Config.Description, item.Config.Name, held.Level);
        }
        else (_TitleText.Words, _DescriptionText.Words) = ("空", "法宝装备槽");
    }

    // ---- dragging

    public SceneObject GetImage(Image like)
    {
        _DragImage.Picture = like.Picture;
        _DragImage.Object.Active = true;
        return _DragImage.Object;
    }

    public void ShowDropEffect(SceneObject at)
    {
        _DropEffect.Object.Place = at.Place;
        _DropEffect.Play();
    }
}
