namespace Vorlane;

/// <summary>
/// A slot of the collection for one of the game's talismans, empty until the player has found it. While the talisman hangs on the
/// bough, it is pale here.
/// </summary>
public sealed class TalismanItemSlot : DragSlot
{
    static readonly Color shadow = Color.White.WithAlpha(.4f);

    [Authored] readonly Button _Button = null!;
    [Authored] readonly Image _Icon = null!;

    /// <summary>Lit while this talisman is dragged from the bough.</summary>
    [Authored] readonly SceneObject _Home = null!;

    UITalismanPanel page = null!;

    public TalismanBase Config { get; private set; } = null!;
    public TalismanType TalismanType => Config.TalismanType;

    static UserDataManager user => UserDataManager.Instance;
    // Null if the player doesn't have this talisman.
    UserDataManager.TalismanData? owned => user.GetTalismanData(TalismanType);

    public void Init(UITalismanPanel owner, TalismanBase config)
    {
        (page, Config) = (owner, config);
        _Button.Clicked = () =>
        {
            page.OnItemSlotClick(this);
            page.Click(TalismanType);
        };
    }

    /// <summary>Lights the slot, or darkens it.</summary>
    public void ShowHome(bool shown) => _Home.Active = shown;

    public void UpdateView()
    {
        _Icon.Object.Active = owned is not null;
        if (owned is not { } data) return;
        _Icon.Picture = Config.GetSprite(data.Level);
        _Icon.Tint = data.EquipIndex < 0 ? Color.White : shadow;
    }

    // Only a talisman that doesn't hang on the bough can be dragged.
    protected override SceneObject? take() => owned is { EquipIndex: < 0 } ? page.GetImage(_Icon) : null;
    protected override void putBack(SceneObject dragged) => dragged.Active = false;

    protected override void receive(DragSlot from)
    {
        if (from is not TalismanEquipSlot { IsDraging: true, Talisman: { } worn } || worn.TalismanType != TalismanType) return;
        user.UpdateEquipTalisman(TalismanType, -1);
        page.UpdateView();
        SoundController.Instance.PlaySoundClickedEvent(SoundController.UIClickedEvents.Play_UI_Remove);
    }
}
