using static Vorlane.SDKController;
using Words = Vorlane.UIResourceManager.Text;

namespace Vorlane;

/// The title. It signs the player in, loads his save and leads him into play.
public sealed partial class UI_StartPanel : UI_Panel
{
    [Authored] readonly SceneObject _LoginObjects = null!, _StartObjects = null!;
    [Authored] readonly SceneObject _LockIcon = null!; // while it is shown, no finger reaches what lies behind
    [Authored] readonly UILoginButton[] _LoginButtons = [];
    [Authored] readonly Button _StartButton = null!, _ContinueButton = null!, _MapSelectButton = null!, _SettingButton = null!;
    [Authored] readonly Button _OldTipsButton = null!, _LogoutButton = null!;
    [Authored] readonly RichTextClick _LinkTextClick = null!; // the agreements, to be read again at any time
    [Authored] readonly Drawable _Renderer = null!;         // the name of the game
    [Authored] readonly TweenAnimation yinzhangAni = null!; // the seal below it

    Routine? coShowLogo;

    static GameManager.JumpLevel lastRest => UserDataManager.Instance.LatestRestLevel;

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

    protected override void OnEnabled()
    {
        SoundController.Instance.SetAMBEvent(UserDataManager.Instance.IsPassGameLocal ? "Play_Main_Amb_PassGame" : "Play_Main_Amb");
        SoundController.Instance.SwitchMusic(SoundController.BGMusicEvents.Music_ChapterMain);
    }

    protected override void OnDisabled()
    {
        if (SoundController.Valid) SoundController.Instance.SetAMBEvent("Stop_Main_Amb");
    }

    // ---- shown

    public override void OnShow()
    {
        base.OnShow();
        StopRoutines();
        HallSceneMain.Instance.ShowPlace();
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

    public override void OnBack()
    {
        base.OnBack();
        if (UIPanelManager.Instance.BackFromPanel is UI_CommonTips) return;
        uncover();
        showStart();
    }

    /// The screen, and then the name of the game.
    void uncover()
    {
        UIPanelManager.Instance.Uncover();
        coShowLogo?.Stop();
        coShowLogo = StartRoutine(showLogo());
    }

    /// The way in, the way on, or that something outside is awaited.
    void showOnly(SceneObject? view)
    {
        foreach (var one in (ReadOnlySpan<SceneObject>)[_LoginObjects, _StartObjects, _LockIcon]) one.Active = one == view;
    }

    /// Who has rested somewhere goes on there.
    void showStart()
    {
        showOnly(_StartObjects);
        bool hasRested = lastRest.IsValid();
        (_StartButton.Object.Active, _ContinueButton.Object.Active, _MapSelectButton.Object.Active) = (!hasRested, hasRested, hasRested);
        answer(true);
    }

    void answer(bool on) => _StartButton.Interactable = _ContinueButton.Interactable = _MapSelectButton.Interactable = on;

    /// It is written from top to bottom, and sealed.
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

    void write(float part)
    {
        var area = _Renderer.Bounds;
        _Renderer.Values.Set("_TitleTime", part);
        _Renderer.Values.Set("rows", new Vector4(area.Low.Y, area.High.Y, 0, 0));
    }

    // ---- into play

    void OnStartButton()
    {
        App.Current.Journal.Info("StartButton");
        bool isLaterRound = UserDataManager.Instance.GetUserInfo()!.IsGameFinishs.Count > 1; // which keeps the difficulty of the first
        if (isLaterRound && !HallSceneMain.IsFirstStartGame) play(UserDataManager.Instance.GetFirstRestLevel());
        else StartRoutine(open(UIPanelType.SetTouchViewScale));
    }

    void ContinueGame() => play(lastRest);
    void OnMapSelect()
    {
        App.Current.Journal.Info("StartButton");
        StartRoutine(open(UIPanelType.ChapterSelect));
    }

    /// If the page cannot be had, the title stays.
    IEnumerator<Wait> open(UIPanelType page)
    {
        answer(false);
        yield return UIPanelManager.Instance.TurnTo(page);
        answer(true);
    }

    void play(GameManager.JumpLevel level)
    {
        answer(false);
        UIPanelManager.Instance.Leave(() => HallSceneMain.GoTo(level));
    }
}
