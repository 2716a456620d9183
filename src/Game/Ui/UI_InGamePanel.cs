using static Vorlane.CommonEvent;

namespace Vorlane;

/// <summary>
/// The buttons at the corner of a level's screen. The pause button opens the menu and pauses the simulation; at a campfire another
/// button opens the panel for resting.
/// </summary>
public sealed class UI_InGamePanel : UI_Panel
{
    const float FADE_DURATION = .5f, FADE_END_VALUE = .3f, CLEAR_DURATION = .3f;

    /// <summary>Height of the resting button above the campfire, in units of the level.</summary>
    const float STATEBUTTON_OFFSET_Y = 4.5f;

    [Authored] readonly CanvasGroup _ButtonsCanvasGroup = null!;
    [Authored] readonly Button _RootButton = null!, _ReloadButton = null!, _SettingButton = null!, _ExitButton = null!, _MapButton = null!;

    /// <summary>Says what leaving the level costs. Hidden in lessons, after which the player returns to where he was.</summary>
    [Authored] readonly SceneObject _Price = null!;

    /// <summary>The text of the pause button, while playing and while paused.</summary>
    [Authored] readonly Text _RootWord = null!;

    [Authored] readonly string _PlayingWord = "", _PausedWord = "";

    /// <summary>Opens the menu, and closes it when played backwards. Runs while the simulation is paused.</summary>
    [Authored] readonly TweenAnimation _MenuAnimation = null!;

    [Authored] readonly SceneObject _Menu = null!;

    /// <summary>
    /// Veils the level while the menu is open. The veil clears slowly at first, so that the screen doesn't flicker if the menu is
    /// opened and closed quickly.
    /// </summary>
    [Authored] readonly CanvasGroup _Mask = null!;

    /// <summary>The button at a campfire.</summary>
    [Authored] readonly Button _OpenMainPanelButton = null!;

    [Authored] readonly TweenAnimation _StateButtonAppearAni = null!;

    /// <summary>Marks where the campfire is on the screen.</summary>
    [Authored] readonly SceneObject _Fire = null!;

    [Authored] readonly SceneObject _CollectionCacheMarkParent = null!;

    readonly EventHelper eventHelper = new();

    /// <summary>True while the player has paused the game with the menu.</summary>
    public bool IsMenuOpen { get; private set; }

    /// <summary>Parent of the marks for what was gained since the last campfire.</summary>
    public SceneObject CollectionCacheMarkParent => _CollectionCacheMarkParent;

    /// <summary>Sets what the buttons do.</summary>
    protected override void Wake()
    {
        _RootButton.Clicked += OnRootButton;
        _ReloadButton.Clicked += OnReloadButton;
        _SettingButton.Clicked += static () => UIPanelManager.Instance.Push(UIPanelType.Setting);
        _ExitButton.Clicked += OnExitButton;
        _MapButton.Clicked += OnMapButton;
        _MapButton.Interactable = _Price.Active = !GameManager.Instance.IsGuideScene;
        _MenuAnimation.OnRewind += hideMenu;
        eventHelper.addListener(ID.onShowHideTopButton, OnShowHideTopButton);
        hideMenu();
        _OpenMainPanelButton.Clicked += OnOpenMainPanelButton;
        _StateButtonAppearAni.OnRewind += () => _OpenMainPanelButton.Object.Active = false;
        eventHelper.addListener(ID.OnRestEvent, OnRestEvent);
    }

    /// <summary>Unsubscribes from the events of the level.</summary>
    protected override void OnDestroyed() => eventHelper.removeAllListener();

    /// <summary>Shows the buttons. After a practice scene, also opens the panels that were open before it.</summary>
    public override void OnShow()
    {
        base.OnShow();
        if (GameManager.Instance.IsGuideScene) return;
        foreach (var panel in GameManager.Instance.CachePanels) UIPanelManager.Instance.Push(panel.Type);
        GameManager.Instance.CachePanels.Clear();
    }

    /// <summary>Shows the buttons again and uncovers the screen.</summary>
    public override void OnBack()
    {
        base.OnBack();
        UIPanelManager.Instance.Uncover();
    }

    // While the player draws a stroke, the buttons are pale and don't react, so that the stroke can pass over them.
    bool OnShowHideTopButton(CommonEvent eventObj)
    {
        bool shown = eventObj.eventData is true;
        _ButtonsCanvasGroup.Blocks = shown;
        App.Current.Tweens.Kill(_ButtonsCanvasGroup);
        _ButtonsCanvasGroup.FadeTo(shown ? 1 : FADE_END_VALUE, FADE_DURATION).Unscaled();
        return false;
    }

    // ---- at a campfire

    // Handled even if another panel hides this one, as it does when the player returns from a lesson.
    bool OnRestEvent(CommonEvent eventObj)
    {
        if (eventObj.eventData is true)
        {
            _OpenMainPanelButton.Object.Active = true;
            followFire();
            _StateButtonAppearAni.PlayForward();
        }
        else _StateButtonAppearAni.PlayBackward();
        return false;
    }

    /// <summary>Keeps the button for resting above the campfire, since the camera still moves.</summary>
    protected override void LateUpdate()
    {
        if (_OpenMainPanelButton.Object.Active) followFire();
    }

    // The camera still moves after the hero has sat down.
    void followFire()
    {
        if (GamePlay.instance?.taskManager.getCurTask() is not RestTask restTask) return;
        if (CameraManager.instance is not { mainCamera: { } world, uiCamera: { } eye }) return;
        _Fire.Position2D = seen(restTask.Object.Position2D + new Vector2(0, 1));
        _OpenMainPanelButton.Object.Position2D = seen(restTask.Object.Position2D + new Vector2(0, STATEBUTTON_OFFSET_Y));

        Vector2 seen(Vector2 position) => eye.ViewportToWorld(world.WorldToViewport(new(position, 0)));
    }

    void OnOpenMainPanelButton() => UIPanelManager.Instance.Push(UIPanelType.MainPanel, _ => close());

    // ---- the menu

    void OnRootButton()
    {
        IsMenuOpen = !IsMenuOpen;
        _RootWord.Words = IsMenuOpen ? _PausedWord : _PlayingWord;
        if (IsMenuOpen)
        {
            Time.Pause(this);
            App.Current.Tweens.Kill(_Mask);
            (_Mask.Opacity, _Mask.Blocks) = (1, true);
            _Menu.Active = true;
            _MenuAnimation.PlayForward();
        }
        else
        {
            Time.Resume(this);
            App.Current.Pointers.Gamepad.Deselect(); // the next press is meant for the level, not for the pause button again
            _MenuAnimation.PlayBackward();
            _Mask.Blocks = false;
            _Mask.FadeTo(0, CLEAR_DURATION).Ease(Ease.InCubic).Unscaled();
        }
    }

    void hideMenu() => _Menu.Active = false;

    void close()
    {
        if (IsMenuOpen) OnRootButton();
    }

    void OnReloadButton()
    {
        close();
        if (!GameManager.Instance.IsGuideScene && GamePlay.instance!.swordManager.IsYuJianSword)
            eventHelper.fireEvent(ID.onLevelFinish, new LevelFinishParam(IsLevelSuccess: false, IsLoadSpecifyLevel: false));
        else eventHelper.fireEvent(ID.onExitGame, ExitGameReason.ReloadScene);
    }

    // Opens the map at the current scene.
    static void OnMapButton()
    {
        tellTime(1);
        UIPanelManager.Instance.PushWhileCovered(UIPanelType.LevelSelect, onCovered: static () => tellTime(2), onShown: static panel =>
        {
            var here = GameManager.Instance.CurJumpLevel;
            int scene = ConfigManager.Instance.GetSceneIndex(here.ChapterType, here.SceneName);
            tellTime(3);
            ((UI_LevelSceneSelect)panel).SelectChapter(here.ChapterType, scene);
        });

        static void tellTime(int step) => App.Current.Journal.Info($"CoOnMapButton Time {step} : {Time.UnscaledNow}");
    }

    void OnExitButton()
    {
        close();
        eventHelper.fireEvent(ID.onExitGame, ExitGameReason.PlayerLeave);
    }
}
