using static Vorlane.SDKController;
using Words = Vorlane.UIResourceManager.Text;

namespace Vorlane;

/// <summary>The title screen, from which the player starts or continues the game. It first signs him in and loads his save.</summary>
public sealed partial class UI_StartPanel : UI_Panel
{
    [Authored] readonly SceneObject _LoginObjects = null!, _StartObjects = null!;
    [Authored] readonly SceneObject _LockIcon = null!; // blocks all touches while it is visible
    [Authored] readonly UILoginButton[] _LoginButtons = [];
    [Authored] readonly Button _StartButton = null!, _ContinueButton = null!, _MapSelectButton = null!, _SettingButton = null!;
    [Authored] readonly Button _OldTipsButton = null!, _LogoutButton = null!;
    [Authored] readonly RichTextClick _LinkTextClick = null!; // links to the agreements
    [Authored] readonly Drawable _Renderer = null!;         // the game's title
    [Authored] readonly TweenAnimation yinzhangAni = null!; // the seal below the title

    Routine? coShowLogo;

    static GameManager.JumpLevel lastRest => UserDataManager.Instance.LatestRestLevel;

    /// <summary>Sets what the buttons do, and shows a sign-in button for each service that this device supports.</summary>
    protected override void Wake()
    {
        _StartButton.Clicked += OnStartButton;
        _ContinueButton.Clicked += ContinueGame;
        _MapSelectButton.Clicked += OnMapSelect;
        _SettingButton.Clicked += static () => UIPanelManager.Instance.Push(UIPanelType.Setting);
        _OldTipsButton.Clicked += OnOldTipsButton;
        _LogoutButton.Clicked += OnLogoutButton;
        Utils.SetLinkText(_LinkTextClick.Get<Text>()!, Words.TIPS_PROTOCOL_CONTENT);
        foreach (var button in _LoginButtons)
        {
            button.Object.Active = SDKController.Instance.IsChannelAvailable(button.ChannelType);
            button.OnLoginClicked = OnLoginClicked;
        }
    }

    /// <summary>Plays the sounds and the music of the title.</summary>
    protected override void OnEnabled()
    {
        SoundController.Instance.SetAMBEvent(UserDataManager.Instance.IsPassGameLocal ? "Play_Main_Amb_PassGame" : "Play_Main_Amb");
        SoundController.Instance.SwitchMusic(SoundController.BGMusicEvents.Music_ChapterMain);
    }

    /// <summary>Stops the sounds of the title.</summary>
    protected override void OnDisabled()
    {
        if (SoundController.Valid) SoundController.Instance.SetAMBEvent("Stop_Main_Amb");
    }

    // ---- opening

    /// <summary>
    /// Shows the title and, depending on the sign-in, the buttons to play or to sign in. Signs the player in automatically if he
    /// was signed in before.
    /// </summary>
    public override void OnShow()
    {
        base.OnShow();
        StopRoutines();
        HallSceneMain.Instance.ShowBackground();
        uncover();
        switch (SDKController.Instance.PLoginState)
        {
            case LoginState.LoginSuccess when UserDataManager.Instance.IsLoadComplete: showStart(); break;
            case LoginState.Logout:
                showOnly(_LoginObjects);
                if (!SDKController.Instance.IsAgreeProtocol) StartRoutine(askForConsent(1));
                break;
            case var state: StartRoutine(DelayToLogin(state == LoginState.NeedAutoLogin ? 0 : 2)); break;
        }
        if (!HallSceneMain.IsFirstEnterHall) KorraController.Instance.TryPushTips();
        App.Current.Journal.Info("UI_StartPanel OnShow");
    }

    /// <summary>
    /// Called when a panel above the title screen was closed. Writes the title again, and shows the buttons to start or continue
    /// the game. If the closed panel was only a dialog, nothing changes.
    /// </summary>
    public override void OnBack()
    {
        base.OnBack();
        if (UIPanelManager.Instance.BackFromPanel is UI_CommonTips) return;
        uncover();
        showStart();
    }

    // Uncovers the screen and then writes the title.
    void uncover()
    {
        UIPanelManager.Instance.Uncover();
        coShowLogo?.Stop();
        coShowLogo = StartRoutine(showLogo());
    }

    // Shows the buttons to sign in, those to play, or the lock while the game waits for an answer. Null hides all three.
    void showOnly(SceneObject? view)
    {
        foreach (var item in (ReadOnlySpan<SceneObject>)[_LoginObjects, _StartObjects, _LockIcon]) item.Active = item == view;
    }

    // A player who has rested at a campfire can continue there; others start a new game.
    void showStart()
    {
        showOnly(_StartObjects);
        bool hasRested = lastRest.IsValid();
        (_StartButton.Object.Active, _ContinueButton.Object.Active, _MapSelectButton.Object.Active) = (!hasRested, hasRested, hasRested);
        enableButtons(true);
    }

    // Enables or disables the buttons to play.
    void enableButtons(bool on) => _StartButton.Interactable = _ContinueButton.Interactable = _MapSelectButton.Interactable = on;

    // The title is written from top to bottom, then the seal appears below it.
    IEnumerator<Wait> showLogo()
    {
        App.Current.Tweens.Kill(_Renderer);
        yinzhangAni.Rewind();
        yinzhangAni.Object.Active = false;
        write(0);
        yield return Wait.Seconds(.5f);
        yield return App.Current.Tweens.Number(_Renderer, 0, 1, 3, write);
        yield return Wait.Seconds(.3f);
        SoundController.Instance.PlaySoundClickedEvent(SoundController.UIClickedEvents.Play_UI_Tessary2);
        yinzhangAni.Object.Active = true;
        yinzhangAni.Restart();
    }

    // Shows this part of the title, from 0 to 1.
    void write(float part)
    {
        var area = _Renderer.Bounds;
        _Renderer.Values.Set("_TitleTime", part);
        _Renderer.Values.Set("rows", new Vector4(area.Min.Y, area.Max.Y, 0, 0));
    }

    // ---- starting the game

    void OnStartButton()
    {
        App.Current.Journal.Info("StartButton");
        bool isLaterRound = UserDataManager.Instance.GetUserInfo()!.IsGameFinishs.Count > 1; // later playthroughs keep the difficulty of the first
        if (isLaterRound && !HallSceneMain.IsFirstStartGame) play(UserDataManager.Instance.GetFirstRestLevel());
        else StartRoutine(open(UIPanelType.SetTouchViewScale));
    }

    void ContinueGame() => play(lastRest);
    void OnMapSelect()
    {
        App.Current.Journal.Info("StartButton");
        StartRoutine(open(UIPanelType.ChapterSelect));
    }

    // If the panel can't be loaded, the title screen stays.
    IEnumerator<Wait> open(UIPanelType panel)
    {
        enableButtons(false);
        yield return UIPanelManager.Instance.PushWhileCovered(panel);
        enableButtons(true);
    }

    void play(GameManager.JumpLevel level)
    {
        enableButtons(false);
        UIPanelManager.Instance.CoverScreenThen(() => HallSceneMain.PlayLevel(level));
    }
}
