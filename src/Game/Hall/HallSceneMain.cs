using System.Diagnostics;

namespace Vorlane;

/// The hub, where the game starts and where every level leads back to: logos and the opening film, what all levels need, then the title.
public sealed class HallSceneMain : SceneSingleton<HallSceneMain>
{
    const string FirstStartGame = "FirstStartGame";

    [Authored] readonly TweenAnimation _LumvarVideo = null!, _StudioLogo = null!; // shown for as long as they move
    [Authored] readonly TweenAnimation _HandleTips = null!;                       // how the game is played
    [Authored] readonly VideoConfig? _BeganVideoConfig, _GoodEndVideo, _BadEndVideo;
    [Authored] readonly SceneObject _NormalBG = null!;                            // the place behind the title; it wakes with that

    LoadOperation? hallBGScene;

    /// What is known as long as the game runs.
    sealed class Entries { public bool IsFirstStartGame, HasEntered; }

    static Entries entries => App.Current.Shared<Entries>();

    /// The game was never started before, or not in this version.
    public static bool IsFirstStartGame => entries.IsFirstStartGame;
    public static bool IsFirstEnterHall => !entries.HasEntered;

    /// A new version begins with empty preferences.
    protected override void Wake()
    {
        var stored = App.Current.Preferences;
        if (stored.GetInt(ConfigManager.Instance.Version) == 1) return;
        stored.Clear();
        stored.Set(ConfigManager.Instance.Version, 1);
    }

    protected override void Start() => StartRoutine(CoStart());

    public void Show() => Object.Active = true;

    IEnumerator<Wait> CoStart()
    {
        entries.IsFirstStartGame = App.Current.Preferences.GetInt(FirstStartGame, 1) == 1;
        App.Current.Preferences.Set(FirstStartGame, 0);
        StartRoutine(AssetCacheManager.Instance.PreStart());
        StartRoutine(UIPanelManager.Instance.PreLoad());
        StartRoutine(SoundController.Instance.CoInit()); // the film is heard, as loud as the player wants it
        if (IsFirstEnterHall)
        {
            entries.HasEntered = true;
            var cover = ScreenFadeController.Instance;
            yield return cover.StartRoutine(cover.FadeOut(0));
            yield return StartRoutine(CoShow(_LumvarVideo));
            yield return StartRoutine(CoShow(_StudioLogo));
            if (!IsFirstStartGame) _HandleTips.Get<Button>()!.Clicked += () => _HandleTips.Object.Active = false;
            var hint = StartRoutine(CoShow(_HandleTips));
            yield return Wait.Until(() => !hint.IsPending || !_HandleTips.Object.Active);
            if (IsFirstStartGame) yield return StartRoutine(UI_FullScreenVideo.CoPlay(_BeganVideoConfig, stays: true));
            yield return cover.StartRoutine(cover.FadeIn());
            UIPanelManager.Instance.Back(); // the film's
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

    /// Sounds and tables. Meanwhile the manager of scenes makes what lies over all of them.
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

        void tell(string what)
        {
            App.Current.Journal.Info(what + watch.ElapsedMilliseconds);
            watch.Restart();
        }
    }

    /// Who has finished the game finds another place behind the title.
    public void ShowPlace()
    {
        bool hasPassed = UserDataManager.Instance.IsPassGameLocal;
        _NormalBG.Active = !hasPassed;
        if (hasPassed) hallBGScene ??= App.Current.Scenes.LoadAdditive("HallBG");
    }

    // ---- films to be seen again

    public void ViewStartAnim() => UIPanelManager.Instance.Leave(() => StartRoutine(CoViewStartAnim()));
    public void ViewEndingAnim() => UIPanelManager.Instance.Leave(() => StartRoutine(CoViewEndingAnim()));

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
        SoundController.Instance.SwitchMusic(SoundController.BGMusicEvents.Music_Postlude); // it goes on under the names
        yield return StartRoutine(UI_FullScreenVideo.CoPlay(UserDataManager.Instance.CheckStoryMark("EvilSoulDisk") ? _GoodEndVideo : _BadEndVideo,
            stays: true));
        App.Current.Journal.Info("Load EndingStaff");
        var scenes = App.Current.Scenes;
        yield return scenes.LoadAdditive("EndingStaff");
        yield return StartRoutine(UI_EndingStaff.CoPlay());
        UIPanelManager.Instance.Back(); // the names'
        UIPanelManager.Instance.Back(); // the film's
        scenes.Unload(scenes.Loaded[^1]);
        yield return Wait.Frame; // it has taken its music with it
        SoundController.Instance.SwitchMusic(SoundController.BGMusicEvents.Music_ChapterMain);
    }

    // ---- into play

    public static void GoTo(GameManager.JumpLevel level)
    {
        GameManager.Instance.IsStartFromGamePlay = false;
        GameManager.Instance.SetCurJumpLevel(level);
        App.Current.RemoveShared<ReadWords>();
        ScreenManager.Instance.LoadScene(level.SceneName!);
    }

    /// Straight into a level, past title and sign-in.
    public static void StartAt(string sceneName, int levelIndex) =>
        GameManager.Instance.StartRoutine(CoStartAt(sceneName, levelIndex));

    static IEnumerator<Wait> CoStartAt(string sceneName, int levelIndex)
    {
        yield return GameManager.Instance.StartRoutine(CoLoad());
        UserDataManager.Instance.LoadLocalOnly();
        GoTo(new(ConfigManager.Instance.GetChapterType(sceneName), sceneName, levelIndex));
    }
}
