namespace Vorlane;

/// One of the game's talismans, as far as the player has found it. While it is worn only its shadow lies here.
public sealed class TalismanItemSlot : DragPlace
{
    static readonly Color shadow = Color.White.WithAlpha(.4f);

    [Authored] readonly Button _Button = null!;
    [Authored] readonly Image _Icon = null!;

    /// Lit while its talisman is dragged from the bough.
    [Authored] readonly SceneObject _Home = null!;

    UITalismanPanel page = null!;

    public TalismanBase Config { get; private set; } = null!;
    public TalismanType TalismanType => Config.TalismanType;

    static UserDataManager user => UserDataManager.Instance;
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

    public void ShowHome(bool shown) => _Home.Active = shown;

    public void UpdateView()
    {
        _Icon.Object.Active = owned is not null;
        if (owned is not { } data) return;
        _Icon.Picture = Config.GetSprite(data.Level);
        _Icon.Tint = data.EquipIndex < 0 ? Color.White : shadow;
    }

    protected override SceneObject? take() => owned is { EquipIndex: < 0 } ? page.GetImage(_Icon) : null;
    protected override void putBack(SceneObject dragged) => dragged.Active = false;

    protected override void receive(DragPlace from)
    {
        if (from is not TalismanEquipSlot { IsDraging: true, Talisman: { } worn } || worn.TalismanType != TalismanType) return;
        user.UpdateEquipTalisman(TalismanType, -1);
        page.UpdateView();
        SoundController.Instance.PlaySoundClickedEvent(SoundController.UIClickedEvents.Play_UI_Remove);
    }
}
