using static Vorlane.CommonEvent;

namespace Vorlane;

/// <summary>
/// The panel that opens at a campfire, with pages for skills, talismans and the book. Meanwhile the level's script and switches
/// are paused, but the simulation goes on.
/// </summary>
public sealed class UI_MainPanel : UI_Panel
{
    const float OpenTime = .1f, OpenScale = .8f;

    /// <summary>The pages of the panel: skills (Skill), talismans (Talisman), and the book about creatures and places (Story).</summary>
    public enum MainPage { Skill, Talisman, Story }

    /// <summary>One for each page, in the same order.</summary>
    [Authored] readonly TabButton[] _Tabs = [];

    [Authored] readonly SceneObject[] _Backgrounds = [];

    /// <summary>The talisman page and the book are created when they are first opened.</summary>
    [Authored] readonly UISkillPanel _SkillPanel = null!;

    [Authored] readonly Prefab<HubPage> _TalismanPanelAddress = null!, _StoryPanelAddress = null!;
    [Authored] readonly SceneObject _SubPanelParent = null!;

    [Authored] readonly Button _BackButton = null!;

    readonly HubPage?[] pages = new HubPage?[3];
    readonly EventHelper eventHelper = new();
    MainPage curPage;
    bool initialized;

    /// <summary>Lets the tabs open their pages, and the back button close the panel.</summary>
    protected override void Wake()
    {
        _BackButton.Clicked += OnBackButton;
        for (int i = 0; i < _Tabs.Length; i++)
        {
            var page = (MainPage)i;
            _Tabs[i].Init(() => ClickButton(page));
        }
        pages[(int)MainPage.Skill] = _SkillPanel;
    }

    /// <summary>Prepares the skill page. The other pages are created when they are first opened.</summary>
    public override void Prepare() => _SkillPanel.Init();

    /// <summary>Opens the same page as last time, and pauses the level's script and switches. The simulation goes on.</summary>
    public override void OnShow()
    {
        base.OnShow();
        Object.LocalScale = new(OpenScale);
        Object.ScaleTo(1, OpenTime).Unscaled();
        CanvasGroup.Alpha = 0;
        CanvasGroup.FadeTo(1, OpenTime).Unscaled();
        ClickButton(curPage);
        initialized = true;
        setPause(true, SoundController.SoundEvents.Start_VoulmeFilter_Scenes);
    }

    /// <summary>Saves the game, closes the panel and resumes the level's script and switches.</summary>
    public override void OnHide()
    {
        base.OnHide();
        initialized = false;
        _SkillPanel.Hide();
        UserDataManager.Instance.Save(false); // saves which talismans hang on the bough
        setPause(false, SoundController.SoundEvents.End_VoulmeFilter_Scenes);
    }

    void setPause(bool isPaused, SoundController.SoundEvents sound)
    {
        SoundController.Instance.PlaySoundEvent(sound);
        eventHelper.fireEvent(ID.onPauseGame, isPaused);
    }

    /// <summary>While the panel is open, the whole interface only reacts to the first finger.</summary>
    protected override void OnEnabled() => App.Current.Pointers.FirstFingerOnly = true;

    /// <summary>Lets the interface react to all fingers again. While the panel was open, only the first one counted.</summary>
    protected override void OnDisabled() => App.Current.Pointers.FirstFingerOnly = false;

    void OnBackButton()
    {
        foreach (var page in pages) page?.Hide();
        UIPanelManager.Instance.Back();
        eventHelper.fireEvent(ID.onShowHideSkillBtnUI, true);
    }

    // ---- pages

    /// <summary>Opens a page of the panel. When the talisman page or the book is opened for the first time, it is created one frame later.</summary>
    public void ClickButton(MainPage page)
    {
        if (page == curPage && initialized) return;
        curPage = page;
        if (pages[(int)page] is not null) open(page);
        else load(page);
    }

    // Creates a page one frame later. Until then the old page stays and the tabs are disabled.
    void load(MainPage page)
    {
        EnableButtons(false);
        App.Current.Scheduler.RunAfterFrames(1, () =>
        {
            if (!this.Exists()) return;
            pages[(int)page] ??= (page == MainPage.Talisman ? _TalismanPanelAddress : _StoryPanelAddress).Spawn(_SubPanelParent);
            if (page == curPage) open(page);
        });
    }

    void open(MainPage page)
    {
        for (int i = 0; i < pages.Length; i++)
            if (i != (int)page) pages[i]?.Hide();
        pages[(int)page]!.Show();
        EnableButtons(true);
        SwitchTabButton(page);
    }

    void EnableButtons(bool enable)
    {
        foreach (var tab in _Tabs) tab.Enable(enable);
    }

    void SwitchTabButton(MainPage page)
    {
        for (int i = 0; i < _Tabs.Length; i++)
        {
            _Tabs[i].Selected(i == (int)page);
            _Backgrounds[i].Active = i == (int)page;
        }
    }
}
