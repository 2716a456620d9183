namespace Vorlane;

/// <summary>A slot on the bough of the talisman page. Only talismans that hang there have an effect.</summary>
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

    /// <summary>Prepares the slot. owner: the page that it is on. index: its position on the bough, from 0.</summary>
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
    /// Returns the talisman's image, which follows the pointer, or null if the slot is empty. Meanwhile hides the talisman here
    /// and lights its slot in the collection.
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
    /// Hangs a talisman of the collection here, in place of the one before. If the talisman comes from another slot on the bough,
    /// the two are exchanged.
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
