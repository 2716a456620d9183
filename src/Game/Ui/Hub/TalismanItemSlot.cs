namespace Vorlane;

/// <summary>
/// A slot of the collection for one of the game's talismans, empty until the player has found it. While the talisman is equipped,
/// it is pale here.
/// </summary>
public sealed class TalismanItemSlot : DragSlot
{
    static readonly Color shadow = Color.White.WithAlpha(.4f);

    [Authored] readonly Button _Button = null!;
    [Authored] readonly Image _Icon = null!;

    /// <summary>Lit while this talisman is dragged from the bough.</summary>
    [Authored] readonly SceneObject _Home = null!;

    UITalismanPanel page = null!;

    /// <summary>Settings of the talisman that belongs here, with its texts and images.</summary>
    public TalismanBase Config { get; private set; } = null!;

    /// <summary>Type of the talisman that belongs here.</summary>
    public TalismanType TalismanType => Config.TalismanType;

    static UserDataManager user => UserDataManager.Instance;
    // Null if the player doesn't have this talisman.
    UserDataManager.TalismanData? owned => user.GetTalismanData(TalismanType);

    /// <summary>Prepares the slot. owner: the page that it is on. config: the talisman that belongs here.</summary>
    public void Init(UITalismanPanel owner, TalismanBase config)
    {
        (page, Config) = (owner, config);
        _Button.Clicked = () =>
        {
            page.OnItemSlotClick(this);
            page.OnTalismanClick(TalismanType);
        };
    }

    /// <summary>Lights the slot (true) or darkens it (false). It is lit while its talisman is being dragged out of the equipped ones.</summary>
    public void SetHighlighted(bool shown) => _Home.Active = shown;

    /// <summary>Shows the talisman: clearly, pale while it is equipped, or not at all if the player hasn't found it.</summary>
    public void UpdateView()
    {
        _Icon.Object.Active = owned is not null;
        if (owned is not { } data) return;
        _Icon.Picture = Config.GetSprite(data.Level);
        _Icon.Tint = data.EquipIndex < 0 ? Color.White : shadow;
    }

    /// <summary>Returns the talisman's image, which follows the pointer. Null if the player doesn't have the talisman, or has equipped it.</summary>
    protected override SceneObject? take() => owned is { EquipIndex: < 0 } ? page.GetImage(_Icon) : null;

    /// <summary>Hides the image that has followed the pointer.</summary>
    protected override void putBack(SceneObject dragged) => dragged.Active = false;

    /// <summary>Unequips the talisman that belongs here, if it was dropped here. Ignores other talismans.</summary>
    protected override void receive(DragSlot sourceSlot)
    {
        if (sourceSlot is not TalismanEquipSlot { IsDraging: true, Talisman: { } worn } || worn.TalismanType != TalismanType) return;
        user.UpdateEquipTalisman(TalismanType, -1);
        page.UpdateView();
        SoundController.Instance.PlaySoundClickedEvent(SoundController.UIClickedEvents.Play_UI_Remove);
    }
}
