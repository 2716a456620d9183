using System.Diagnostics;

namespace Vorlane;

/// <summary>
/// Runs the hub, the scene where the game starts and to which the player returns from levels. Loads what all levels need, then
/// opens the title screen.
/// </summary>
public sealed class HallSceneMain : SceneSingleton<HallSceneMain>
{
    const string FirstStartGame = "FirstStartGame";

    [Authored] readonly TweenAnimation _LumvarVideo = null!, _StudioLogo = null!; // each is shown until its animation ends
    [Authored] readonly TweenAnimation _HandleTips = null!;                       // how to play the game
    [Authored] readonly VideoConfig? _BeganVideoConfig, _GoodEndVideo, _BadEndVideo;
    [Authored] readonly SceneObject _NormalBG = null!;                            // background of the title screen, inactive until that is shown

    LoadOperation? hallBGScene;

    sealed class SessionState
    {
        /// <summary>
        /// IsFirstStartGame: true in the first session after an installation or an update, until the player returns to the hub.
        /// HasEntered: true once the hub was entered in this session.
        /// </summary>
        public bool IsFirstStartGame, HasEntered;
    }

    static SessionState entries => App.Current.Shared<SessionState>();

    /// <summary>True in the first session after an installation or an update, until the player returns to the hub.</summary>
    public static bool IsFirstStartGame => entries.IsFirstStartGame;

    /// <summary>True before the hub is entered for the first time in this session. False from the moment at which the logos appear.</summary>
    public static bool IsFirstEnterHall => !entries.HasEntered;

    /// <summary>Clears the stored preferences if this version of the game is started for the first time.</summary>
    protected override void Wake()
    {
        var stored = App.Current.Preferences;
        if (stored.GetInt(ConfigManager.Instance.Version) == 1) return;
        stored.Clear();
        stored.Set(ConfigManager.Instance.Version, 1);
    }

    /// <summary>
    /// Shows the logos when the hub is first entered in a session, and the opening cutscene when this version of the game is
    /// first started. Then loads the tables and sounds and opens the title screen.
    /// </summary>
    protected override void Start() => StartRoutine(CoStart());

    /// <summary>Activates the object of the hub.</summary>
    public void Show() => Object.Active = true;

    IEnumerator<Wait> CoStart()
    {
        entries.IsFirstStartGame = App.Current.Preferences.GetInt(FirstStartGame, 1) == 1;
        App.Current.Preferences.Set(FirstStartGame, 0);
        StartRoutine(AssetCacheManager.Instance.PreStart());
        StartRoutine(UIPanelManager.Instance.PreLoad());
        StartRoutine(SoundController.Instance.CoInit()); // applies the player's volume to the opening cutscene
        if (IsFirstEnterHall)
        {
            entries.HasEntered = true;
            var fader = ScreenFadeController.Instance;
            yield return fader.StartRoutine(fader.FadeOut(0));
            yield return StartRoutine(CoShow(_LumvarVideo));
            yield return StartRoutine(CoShow(_StudioLogo));
            if (!IsFirstStartGame) _HandleTips.Get<Button>()!.Clicked += () => _HandleTips.Object.Active = false;
            var hint = StartRoutine(CoShow(_HandleTips));
            yield return Wait.Until(() => !hint.IsPending || !_HandleTips.Object.Active);
            if (IsFirstStartGame) yield return StartRoutine(UI_FullScreenVideo.CoPlay(_BeganVideoConfig, staysOpen: true));
            yield return fader.StartRoutine(fader.FadeIn());
            UIPanelManager.Instance.Back(); // closes the panel of the cutscene
        }
        yield return StartRoutine(CoLoad());
        yield return StartRoutine(ScreenManager.Instance.HideLoadingPanel());
        UIPanelManager.Instance.Push(UIPanelType.StartPanel);
        DataReport.Instance.ReportBaseSetting();
        DataReport.Instance.ReportQualitySetting();
    }

    static IEnumerator<Wait> CoShow(TweenAnimation card)
    {
        card.Object.Active = true;
        yield return Wait.Seconds(card.Delay + card.Duration * card.Rounds);
        card.Object.Active = false;
    }

    // Loads sounds and tables. Meanwhile ScreenManager, created by the first access, creates what lies over all scenes.
    static IEnumerator<Wait> CoLoad()
    {
        var (sound, config) = (SoundController.Instance, ConfigManager.Instance);
        _ = ScreenManager.Instance;
        var watch = Stopwatch.StartNew();
        yield return sound.StartRoutine(sound.CoLoadHallBanks());
        tell("CoLoadHallBanks duration:");
        yield return config.StartRoutine(config.LoadConfigInHall());
        tell("LoadConfigInHall:");
        yield return Wait.Until(static () => !ConfigManager.Instance.IsLoading);
        watch.Restart();
        yield return sound.StartRoutine(sound.CoInit());
        yield return sound.StartRoutine(SoundController.CoWaitLoadComplete());
        tell("CoWaitLoadComplete:");

        void tell(string text)
        {
            App.Current.Journal.Info(text + watch.ElapsedMilliseconds);
            watch.Restart();
        }
    }

    /// <summary>Shows the background of the title screen. Players who have finished the game see another one.</summary>
    public void ShowBackground()
    {
        bool hasPassed = UserDataManager.Instance.IsPassGameLocal;
        _NormalBG.Active = !hasPassed;
        if (hasPassed) hallBGScene ??= App.Current.Scenes.LoadAdditive("HallBG");
    }

    // ---- replaying cutscenes

    /// <summary>Covers the screen, then replays the opening cutscene. For a button in a menu.</summary>
    public void ViewStartAnim() => UIPanelManager.Instance.CoverScreenThen(() => StartRoutine(CoViewStartAnim()));

    /// <summary>Covers the screen, then replays the ending of the current playthrough, with its credits. For a button in a menu.</summary>
    public void ViewEndingAnim() => UIPanelManager.Instance.CoverScreenThen(() => StartRoutine(CoViewEndingAnim()));

    IEnumerator<Wait> CoViewStartAnim()
    {
        App.Current.Journal.Info("CoViewStartAnim");
        UIPanelManager.Instance.Uncover();
        yield return StartRoutine(UI_FullScreenVideo.CoPlay(_BeganVideoConfig));
        App.Current.Journal.Info("CoViewStartAnim end");
    }

    IEnumerator<Wait> CoViewEndingAnim()
    {
        UIPanelManager.Instance.Uncover();
        SoundController.Instance.SwitchMusic(SoundController.BGMusicEvents.Music_Postlude); // continues during the credits
        yield return StartRoutine(UI_FullScreenVideo.CoPlay(UserDataManager.Instance.CheckStoryMark("EvilSoulDisk") ? _GoodEndVideo : _BadEndVideo,
            staysOpen: true));
        App.Current.Journal.Info("Load EndingStaff");
        var scenes = App.Current.Scenes;
        yield return scenes.LoadAdditive("EndingStaff");
        yield return StartRoutine(UI_EndingStaff.CoPlay());
        UIPanelManager.Instance.Back(); // closes the panel of the credits
        UIPanelManager.Instance.Back(); // closes the panel of the cutscene
        scenes.Unload(scenes.Loaded[^1]);
        yield return Wait.Frame; // unloading the credits has also stopped their music
        SoundController.Instance.SwitchMusic(SoundController.BGMusicEvents.Music_ChapterMain);
    }

    // ---- starting a level

    /// <summary>Leaves the hub and starts to play this level.</summary>
    public static void PlayLevel(GameManager.JumpLevel level)
    {
        GameManager.Instance.IsStartFromGamePlay = false;
        GameManager.Instance.SetCurJumpLevel(level);
        App.Current.RemoveShared<ReadSentences>();
        ScreenManager.Instance.LoadScene(level.SceneName!);
    }

    /// <summary>Starts a level directly, without title screen and sign-in, using only the local save.</summary>
    public static void StartAt(string sceneName, int levelIndex) =>
        GameManager.Instance.StartRoutine(CoStartAt(sceneName, levelIndex));

    static IEnumerator<Wait> CoStartAt(string sceneName, int levelIndex)
    {
        yield return GameManager.Instance.StartRoutine(CoLoad());
        UserDataManager.Instance.LoadLocalOnly();
        PlayLevel(new(ConfigManager.Instance.GetChapterType(sceneName), sceneName, levelIndex));
    }
}
