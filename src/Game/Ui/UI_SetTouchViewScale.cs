using static Vorlane.UserDataManager;

namespace Vorlane;

/// <summary>The panel before a new game: the player chooses the difficulty and can try out the size of the mark below his finger.</summary>
public sealed class UI_SetTouchViewScale : UI_Panel
{
    [Authored] readonly Button _CloseButton = null!, _BackButton = null!;
    [Authored] readonly Slider _Slider = null!;
    [Authored] readonly ToggleGroup _Difficulties = null!; // from easy to hard
    [Authored] readonly Text _DiffTitle = null!, _DiffDescription = null!;
    [Authored] readonly SceneObject _TouchViewUI = null!;

    /// <summary>Sets what the controls do.</summary>
    protected override void Wake()
    {
        _CloseButton.Clicked += OnCloseButton;
        _BackButton.Clicked += static () => UIPanelManager.Instance.CoverScreenThen(static () => UIPanelManager.Instance.Back());
        _Difficulties.Changed += OnDifficulty;
        _Slider.Changed += OnValueChanged;
    }

    /// <summary>Shows the current difficulty and size, and uncovers the screen.</summary>
    public override void OnShow()
    {
        base.OnShow();
        int chosen = (int)UserDataManager.Instance.GetUserInfo()!.gameDiffLevel;
        if (_Difficulties.SelectedIndex == chosen) describe(chosen);
        else _Difficulties.SelectedIndex = chosen;
        OnValueChanged(_Slider.Value = UserDataManager.Instance.SettingConfig.TouchScaleFactor);
        UIPanelManager.Instance.Uncover();
    }

    void OnDifficulty(int level)
    {
        describe(level);
        UserDataManager.Instance.SetDifficulty((DiffLevel)level);
    }

    void describe(int level)
    {
        var item = ConfigManager.Instance.GetDiffLevelItem(level);
        (_DiffTitle.Words, _DiffDescription.Words) = (item.Title, item.Destription);
    }

    // Changes only the mark on this panel, not the setting.
    void OnValueChanged(float value) => _TouchViewUI.LocalScale = new(value);

    static void OnCloseButton()
    {
        var level = UserDataManager.Instance.GetFirstRestLevel();
        if (level.IsValid()) HallSceneMain.PlayLevel(level);
    }

    // ---- for developers who start later in the game

    /// <summary>For developers: unlocks all levels of the first chapter and adds three sword souls.</summary>
    public static void OnUnlockFirstChapter()
    {
        UserDataManager.Instance.UnlockFirstChapter(ChapterType.Chapter01);
        for (int i = 0; i < 3; i++) UserDataManager.Instance.AddSwordSoul();
    }

    /// <summary>
    /// For developers: unlocks the second chapter's first scene with all levels, the scene after it and the sword souls, and adds
    /// a talisman.
    /// </summary>
    public static void OnUnlockHuangQuan()
    {
        UserDataManager.Instance.UnlockHuangQuan();
        new EventHelper().fireEvent(CommonEvent.ID.OnUnlockSwordSoul);
        CollectionDataJudge.Instance.gainTalisman(TalismanType.CureMedicine);
    }
}
