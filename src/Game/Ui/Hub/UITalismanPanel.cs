namespace Vorlane;

/// The player's talismans. Those that are dragged to the bough are at work; a double click hangs one up, or takes it down.
public sealed class UITalismanPanel : HubPage
{
    const float DoubleClick = .35f;

    [Authored] readonly Text _TitleText = null!, _DescriptionText = null!, _FiguresText = null!;
    /// Of one that she has not found; of a free place on the bough; before the description of one that hangs there.
    [Authored] readonly string _UnknownTitle = "", _FreeTitle = "", _FreeDescription = "", _WornFormat = "";
    [Authored] readonly Template<TalismanEquipSlot> _EquipSlotPrefab = null!;
    [Authored] readonly Template<TalismanItemSlot> _ItemSlotPrefab = null!;
    [Authored] readonly SceneObject _EquipSlotParent = null!, _SlotGridParent = null!;

    /// Follows the finger.
    [Authored] readonly Image _DragImage = null!;
    [Authored] readonly SceneObject _SelectedImage = null!;
    [Authored] readonly KeyframePlayer _DropEffect = null!;

    readonly List<TalismanEquipSlot> equipSlots = [];
    readonly List<TalismanItemSlot> itemSlots = [];
    (TalismanType Type, double At) clicked;

    static UserDataManager user => UserDataManager.Instance;

    public override void Show()
    {
        base.Show();
        while (equipSlots.Count < user.EquipSlotNum)
        {
            equipSlots.Add(_EquipSlotPrefab.Spawn(_EquipSlotParent));
            equipSlots[^1].Init(this, equipSlots.Count - 1);
        }
        if (itemSlots.Count == 0)
            foreach (var config in ConfigManager.Instance.TalismanConfigs ?? [])
            {
                itemSlots.Add(_ItemSlotPrefab.Spawn(_SlotGridParent));
                itemSlots[^1].Init(this, config);
            }
        UpdateView();
        if ((itemSlots.Find(static slot => user.GetTalismanData(slot.TalismanType) is not null) ?? itemSlots.FirstOrDefault()) is { } first)
            OnItemSlotClick(first);
    }

    public void UpdateView()
    {
        foreach (var slot in equipSlots) slot.UpdateView();
        foreach (var slot in itemSlots) slot.UpdateView();
    }

    public void OnItemSlotClick(TalismanItemSlot slot)
    {
        _SelectedImage.SetParent(slot.Object, keepWorldTransform: false);
        _SelectedImage.Get<Box>()!.Offset = default;
        (_TitleText.Words, _DescriptionText.Words, _FiguresText.Words) = user.GetTalismanData(slot.TalismanType) is { } owned
            ? (slot.Config.Name, slot.Config.Description, slot.Config.DescribeFigures(owned.Level)) : (_UnknownTitle, "", "");
    }

    public void OnEquipSlotClick(UserDataManager.TalismanData? held)
    {
        if (held is not null && itemSlots.Find(slot => slot.TalismanType == held.TalismanType) is { } item)
        {
            OnItemSlotClick(item);
            _DescriptionText.Words = StringHelper.Format(_WornFormat + item.Config.Description, item.Config.Name, held.Level);
        }
        else (_TitleText.Words, _DescriptionText.Words, _FiguresText.Words) = (_FreeTitle, _FreeDescription, "");
    }

    /// A second click on the same one moves it to the bough, or from there.
    public void Click(TalismanType type)
    {
        bool isSecond = type == clicked.Type && Time.UnscaledNow - clicked.At < DoubleClick;
        clicked = isSecond ? default : (type, Time.UnscaledNow);
        if (!isSecond || user.GetTalismanData(type) is not { } owned) return;
        int place = owned.EquipIndex < 0 ? MakePlace() : -1;
        if (place == owned.EquipIndex) return; // the bough has none
        user.UpdateEquipTalisman(type, place);
        UpdateView();
        if (place >= 0) ShowDropEffect(equipSlots[place].Object);
        SoundController.Instance.PlaySoundClickedEvent(place >= 0
            ? SoundController.UIClickedEvents.Play_UI_FaBao : SoundController.UIClickedEvents.Play_UI_Remove);
    }

    /// The first free one, else the last: what hangs there lies down again.
    int MakePlace()
    {
        int free = equipSlots.FindIndex(static slot => slot.Talisman is null);
        if (free >= 0 || equipSlots.LastOrDefault()?.Talisman is not { } hanging) return free;
        user.UpdateEquipTalisman(hanging.TalismanType, -1);
        return equipSlots.Count - 1;
    }

    // ---- dragging

    /// Where one that hung on the bough is to be put down; None: nowhere.
    public void ShowHome(TalismanType dragged)
    {
        foreach (var slot in itemSlots) slot.ShowHome(slot.TalismanType == dragged);
    }

    public SceneObject GetImage(Image like)
    {
        _DragImage.Picture = like.Picture;
        _DragImage.Object.Active = true;
        return _DragImage.Object;
    }

    public void ShowDropEffect(SceneObject at)
    {
        _DropEffect.Object.Position2D = at.Position2D;
        _DropEffect.Play();
    }
}
