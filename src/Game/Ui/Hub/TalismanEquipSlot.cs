namespace Vorlane;

/// <summary>A slot for an equipped talisman, on the bough of the talisman page. Only equipped talismans have an effect.</summary>
public sealed class TalismanEquipSlot : DragSlot
{
    [Authored] readonly Button _Button = null!;
    [Authored] readonly Image _Icon = null!;

    /// <summary>Lit while the slot holds a talisman.</summary>
    [Authored] readonly SceneObject _BGEffect = null!;

    UITalismanPanel page = null!;
    int index;

    static UserDataManager user => UserDataManager.Instance;

    /// <summary>The talisman in this slot, or null.</summary>
    public UserDataManager.TalismanData? Talisman => user.GetTalismanData(index);

    /// <summary>Prepares the slot. owner: the page that it is on. index: its number among these slots, from 0.</summary>
    public void Init(UITalismanPanel owner, int index)
    {
        (page, this.index) = (owner, index);
        _Button.Clicked = () =>
        {
            page.OnEquipSlotClick(Talisman);
            page.OnTalismanClick(Talisman?.TalismanType ?? TalismanType.None);
        };
    }

    /// <summary>Shows the talisman in the slot, or an empty slot.</summary>
    public void UpdateView()
    {
        var held = Talisman;
        _Icon.Object.Active = _BGEffect.Active = held is not null;
        if (held is not null) _Icon.Picture = ConfigManager.Instance.GetTalismanConfig(held.TalismanType)?.GetSprite(held.Level);
    }

    /// <summary>
    /// Returns the talisman's image, which follows the pointer, or null if the slot is empty. During the drag, the talisman is
    /// hidden here, and its slot in the collection is lit.
    /// </summary>
    protected override SceneObject? take()
    {
        if (Talisman is not { } held) return null;
        _Icon.Object.Active = false;
        page.HighlightOwnSlot(held.TalismanType);
        return page.GetImage(_Icon);
    }

    /// <summary>Hides the dragged image, shows the talisman that is in the slot now, and darkens the slot in the collection.</summary>
    protected override void putBack(SceneObject dragged)
    {
        dragged.Active = false;
        page.HighlightOwnSlot(TalismanType.None);
        UpdateView();
    }

    /// <summary>
    /// Equips the talisman that was dropped here, in place of the one before. If it comes from another slot for equipped
    /// talismans, the two are exchanged.
    /// </summary>
    protected override void receive(DragSlot sourceSlot)
    {
        var before = Talisman?.TalismanType;
        if (sourceSlot is TalismanItemSlot { IsDraging: true } item)
        {
            if (before is { } taken) user.UpdateEquipTalisman(taken, -1);
            user.UpdateEquipTalisman(item.TalismanType, index);
            page.OnItemSlotClick(item);
        }
        else if (sourceSlot is TalismanEquipSlot { Talisman: { } moved } other)
        {
            if (before is { } exchanged) user.UpdateEquipTalisman(exchanged, other.index);
            user.UpdateEquipTalisman(moved.TalismanType, index);
        }
        else return;
        page.UpdateView();
        page.ShowDropEffect(Object);
        SoundController.Instance.PlaySoundClickedEvent(SoundController.UIClickedEvents.Play_UI_FaBao);
    }
}
