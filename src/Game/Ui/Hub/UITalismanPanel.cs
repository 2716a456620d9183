namespace Vorlane;

/// <summary>
/// The talisman page, with all talismans that the player has found. Only those that he has equipped have an effect: they hang on
/// a bough. He drags them there and back, or moves them by a double click.
/// </summary>
public sealed class UITalismanPanel : HubPage
{
    // Longest time in seconds between the two clicks.
    const float DoubleClick = .35f;

    [Authored] readonly Text _TitleText = null!, _DescriptionText = null!, _FiguresText = null!;

    /// <summary>
    /// Texts for a talisman that the player hasn't found, for a free slot on the bough, and before the description of a talisman on
    /// the bough.
    /// </summary>
    [Authored] readonly string _UnknownTitle = "", _FreeTitle = "", _FreeDescription = "", _WornFormat = "";

    [Authored] readonly Prefab<TalismanEquipSlot> _EquipSlotPrefab = null!;
    [Authored] readonly Prefab<TalismanItemSlot> _ItemSlotPrefab = null!;
    [Authored] readonly SceneObject _EquipSlotParent = null!, _SlotGridParent = null!;

    /// <summary>Follows the pointer during a drag.</summary>
    [Authored] readonly Image _DragImage = null!;

    [Authored] readonly SceneObject _SelectedImage = null!;
    [Authored] readonly KeyframePlayer _DropEffect = null!;

    readonly List<TalismanEquipSlot> equipSlots = [];
    readonly List<TalismanItemSlot> itemSlots = [];
    // The last click on a talisman, until the second one follows.
    (TalismanType Type, double At) clicked;

    static UserDataManager user => UserDataManager.Instance;

    /// <summary>Shows the page with the player's current talismans, and selects the first one that he has.</summary>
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

    /// <summary>Shows the player's current talismans in all slots.</summary>
    public void UpdateView()
    {
        foreach (var slot in equipSlots) slot.UpdateView();
        foreach (var slot in itemSlots) slot.UpdateView();
    }

    /// <summary>Selects a slot of the collection, and describes its talisman if the player has found it.</summary>
    public void OnItemSlotClick(TalismanItemSlot slot)
    {
        _SelectedImage.SetParent(slot.Object, keepWorldTransform: false);
        _SelectedImage.Get<Box>()!.Offset = default;
        (_TitleText.Words, _DescriptionText.Words, _FiguresText.Words) = user.GetTalismanData(slot.TalismanType) is { } owned
            ? (slot.Config.Name, slot.Config.Description, slot.Config.DescribeFigures(owned.Level)) : (_UnknownTitle, "", "");
    }

    /// <summary>Shows the description of this equipped talisman, or that of an empty slot for null.</summary>
    public void OnEquipSlotClick(UserDataManager.TalismanData? talisman)
    {
        if (talisman is not null && itemSlots.Find(slot => slot.TalismanType == talisman.TalismanType) is { } item)
        {
            OnItemSlotClick(item);
            _DescriptionText.Words = StringHelper.Format(_WornFormat + item.Config.Description, item.Config.Name, talisman.Level);
        }
        else (_TitleText.Words, _DescriptionText.Words, _FiguresText.Words) = (_FreeTitle, _FreeDescription, "");
    }

    /// <summary>
    /// Call this for each click on a talisman. A double click equips the talisman, or unequips it. If all slots are full, it
    /// replaces the last one.
    /// </summary>
    public void OnTalismanClick(TalismanType type)
    {
        bool isSecond = type == clicked.Type && Time.UnscaledNow - clicked.At < DoubleClick;
        clicked = isSecond ? default : (type, Time.UnscaledNow);
        if (!isSecond || user.GetTalismanData(type) is not { } owned) return;
        int slotIndex = owned.EquipIndex < 0 ? FreeSlot() : -1;
        if (slotIndex == owned.EquipIndex) return; // there are no slots on the bough
        user.UpdateEquipTalisman(type, slotIndex);
        UpdateView();
        if (slotIndex >= 0) ShowDropEffect(equipSlots[slotIndex].Object);
        SoundController.Instance.PlaySoundClickedEvent(slotIndex >= 0
            ? SoundController.UIClickedEvents.Play_UI_FaBao : SoundController.UIClickedEvents.Play_UI_Remove);
    }

    // Returns the first free slot on the bough. If there is none, empties the last one and returns that; -1 without any slots.
    int FreeSlot()
    {
        int free = equipSlots.FindIndex(static slot => slot.Talisman is null);
        if (free >= 0 || equipSlots.LastOrDefault()?.Talisman is not { } hanging) return free;
        user.UpdateEquipTalisman(hanging.TalismanType, -1);
        return equipSlots.Count - 1;
    }

    // ---- dragging

    /// <summary>Lights the slot in the collection where this talisman belongs, and darkens all others. TalismanType.None darkens all.</summary>
    public void HighlightOwnSlot(TalismanType dragged)
    {
        foreach (var slot in itemSlots) slot.SetHighlighted(slot.TalismanType == dragged);
    }

    /// <summary>Shows a copy of this image that the player can drag, and returns the copy's object. Hide that object after the drag.</summary>
    public SceneObject GetImage(Image image)
    {
        _DragImage.Picture = image.Picture;
        _DragImage.Object.Active = true;
        return _DragImage.Object;
    }

    /// <summary>Plays the effect for a talisman that was just equipped, at the position of this slot.</summary>
    public void ShowDropEffect(SceneObject slot)
    {
        _DropEffect.Object.Position2D = slot.Position2D;
        _DropEffect.Play();
    }
}
