using static Vorlane.CommonEvent;
using Words = Vorlane.UIResourceManager.Text;

namespace Vorlane;

/// <summary>
/// The panel after the hero's death. The player can return to the last campfire, and usually also try again. After several
/// defeats, he is offered a lower difficulty.
/// </summary>
public sealed class UI_GameFailPanel : UI_Panel
{
    // Seconds until the simulation is paused; retries after which a level offers help; frames without input until the offer can be
    // answered.
    const float DeathPlaysOn = 1.5f;
    const int GuidedRetries = 3, FramesToRead = 36;

    /// <summary>
    /// How much higher than usual the buttons of the offer are, in units. They don't cover the buttons of this panel, so a player who
    /// is still tapping there hits nothing.
    /// </summary>
    const float Lift = 104;

    [Authored] readonly Button _RestartButton = null!, _ReturnRestButton = null!;
    [Authored] readonly Text _ButtonText01 = null!, _ButtonText02 = null!, _TipsText = null!;

    /// <summary>
    /// Retries in this session: of levels that teach a skill, and of the level where the player gets his sword. The third one
    /// leaves a story mark, and the level's script then offers help.
    /// </summary>
    sealed class Retries
    {
        /// <summary>
        /// specialGuideFailCount: retries of levels that teach a skill. specialGuideFailCount_getSword: retries of the level
        /// where the player gets his sword.
        /// </summary>
        public int specialGuideFailCount, specialGuideFailCount_getSword;
    }

    readonly EventHelper eventHelper = new();
    float restartButtonAnchorX, returnRestButtonAnchorX;

    static GameManager.JumpLevel here => GameManager.Instance.CurJumpLevel;
    static bool isFinalBoss => ConfigManager.Instance.CurrentScene is { IsFinalBoss: true };
    static bool isRiding => GamePlay.instance!.swordManager.IsYuJianSword;

    static UserDataManager.DiffLevel difficulty => UserDataManager.Instance.GetUserInfo()!.gameDiffLevel;

    /// <summary>Sets what the buttons do.</summary>
    protected override void Wake()
    {
        restartButtonAnchorX = _RestartButton.Object.LocalPosition.X;
        returnRestButtonAnchorX = _ReturnRestButton.Object.LocalPosition.X;
        _RestartButton.Clicked += OnRestartButton;
        _ReturnRestButton.Clicked += OnReturnRestButton;
    }

    /// <summary>Resumes the simulation if this panel has paused it.</summary>
    protected override void OnDestroyed() => Time.Resume(this);

    // ---- opening

    /// <summary>Shows the panel with a random hint, hides the interface of the fight, and pauses the simulation after 1.5 seconds.</summary>
    public override void OnShow()
    {
        CameraManager.instance?.ShowMarks(false); // hides everything that would distract from this panel
        eventHelper.fireEvent(ID.onShowHideTimeUI, false);
        eventHelper.fireEvent(ID.onShowHideSkillBtnUI, false);
        _TipsText.Words = drawTip();
        SoundController.Instance.SwitchMusic(SoundController.BGMusicEvents.Music_Defeat);
        bool isGuide = GameManager.Instance.IsGuideScene;
        _ButtonText01.Words = isGuide ? Words.Button_RetryGuide : Words.Button_RetryCurLevel;
        _ButtonText02.Words = isGuide ? Words.Button_LeaveGuide : Words.Button_BackToRest;
        layOutButtons();
        base.OnShow();
        (CanvasGroup.Interactable, CanvasGroup.Alpha) = (false, 0);
        CanvasGroup.FadeTo(1, 1).Delay(.4f).Unscaled();
        StartRoutine(waitToPauseTime());
    }

    static string drawTip()
    {
        if (GamePlay.instance!.levelManager.CurrentLevelData?.TipsIDs is not { Length: > 0 } ids)
        {
            ZLog.log("没有失败提示！");
            return "";
        }
        var tips = ConfigManager.Instance.GetTipsConfig(App.Current.CosmeticRandom.Pick(ids));
        return tips is { TipsContents.Length: > 0 } ? StringHelper.Format("—— {0} ——", App.Current.CosmeticRandom.Pick(tips.TipsContents)) : "";
    }

    // If a retry isn't possible, the other button is in the middle.
    void layOutButtons()
    {
        bool mayRetry = isFinalBoss || difficulty != UserDataManager.DiffLevel.superHard && !isRiding;
        _RestartButton.Object.Active = mayRetry;
        place(_RestartButton, restartButtonAnchorX);
        place(_ReturnRestButton, mayRetry ? returnRestButtonAnchorX : 0);
    }

    static void place(Button button, float x) => button.Object.LocalPosition = button.Object.LocalPosition with { X = x };

    /// <summary>
    /// Hides the panel, and shows the health bars and telegraphs of the fight again. Doesn't resume the simulation: the panel's
    /// buttons do that.
    /// </summary>
    public override void OnHide()
    {
        CameraManager.instance?.ShowMarks(true);
        base.OnHide();
    }

    IEnumerator<Wait> waitToPauseTime()
    {
        yield return Wait.UnscaledSeconds(DeathPlaysOn);
        Time.Pause(this);
        if (GameManager.Instance.IsCanPopupDownDiffLevelTips()) UIPanelManager.Instance.Push(UIPanelType.CommonTips, offerLowerDifficulty);
        else CanvasGroup.Interactable = true;
    }

    // ---- the offer of a lower difficulty

    void offerLowerDifficulty(UI_Panel panel)
    {
        CanvasGroup.Interactable = true;
        var tips = (UI_CommonTips)panel;
        tips.SetupWithString(false, Words.TIPS_TITLE, Words.DiffLevelTips, Words.BUTTON_SURE, Words.BUTTON_CANCEL, "");
        tips.ButtonLift = Lift;
        tips.OnOneClick = () =>
        {
            UserDataManager.Instance.SetDifficulty(difficulty - 1);
            tips.Content.Words = StringHelper.Format(Words.ALREADY_DOWN_DIFF_LEVEL, Utils.GetDescriptionByEnum(difficulty));
            tips.TwoButton.Object.Active = false;
            tips.OnOneClick = close;
        };
        tips.OnTwoClick = close;
        StartRoutine(enableWhenRead(tips));

        static void close() => UIPanelManager.Instance.Back();
    }

    // Enables the buttons when the player has stopped tapping for 36 frames. Before that he can't have read the question.
    static IEnumerator<Wait> enableWhenRead(UI_Panel offer)
    {
        offer.CanvasGroup.Interactable = false;
        for (int still = 0; still < FramesToRead; still++)
        {
            foreach (var inputEvent in App.Current.Input.Events)
                if (inputEvent.Kind is InputKind.Press or InputKind.KeyDown) still = 0;
            yield return Wait.Frame;
        }
        offer.CanvasGroup.Interactable = true;
    }

    // ---- buttons

    void goOn()
    {
        Time.Resume(this);
        SoundController.Instance.SwitchMusic(SoundController.BGMusicEvents.Music_none);
    }

    void OnRestartButton()
    {
        goOn();
        if (isFinalBoss || !isRiding) eventHelper.fireEvent(ID.onExitGame, ExitGameReason.ReloadScene);
        else eventHelper.fireEvent(ID.onLevelFinish, new LevelFinishParam(IsLevelSuccess: false, IsLoadSpecifyLevel: false));
        countRetry();
    }

    void OnReturnRestButton()
    {
        goOn();
        if (GameManager.Instance.IsGuideScene) eventHelper.fireEvent(ID.onExitGame, ExitGameReason.PlayerLeave);
        else eventHelper.fireEvent(ID.onLevelFinish, new LevelFinishParam(IsLevelSuccess: false, IsLoadSpecifyLevel: false));
    }

    static void countRetry()
    {
        if (here.ChapterType != ChapterType.Chapter01) return;
        var retries = App.Current.Shared<Retries>();
        switch (here.SceneName, here.LevelIndex)
        {
            case ("2_NormalSword", 2): mark(++retries.specialGuideFailCount, "1_2SpecialGuide"); break;
            case ("1_Guide", 8): mark(++retries.specialGuideFailCount_getSword, "1_1SpecialGuide"); break;
            case ("2_NormalSword", 6): mark(++retries.specialGuideFailCount, "1_2SpecialGuide2"); break;
        }

        static void mark(int count, string story)
        {
            if (count >= GuidedRetries && !UserDataManager.Instance.CheckStoryMark(story)) UserDataManager.Instance.RecordStoryMark(story);
        }
    }
}
