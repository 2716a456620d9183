namespace Vorlane;

/// <summary>A cutscene: animated paintings that are shown one after the other.</summary>
public sealed class VideoConfig : DataAsset
{
    /// <summary>Name of the cutscene, by which PlayVideo finds it.</summary>
    public string ID = "";

    /// <summary>The paintings in their order. Each is shown until the first animation in its prefab ends.</summary>
    public Prefab<KeyframePlayer>[] Clips = [];
}

/// <summary>Plays cutscenes on the whole screen. The player can skip them.</summary>
public sealed class UI_FullScreenVideo : UI_SkipPanel
{
    const float FadeTime = .5f;

    [Authored] readonly SceneObject _VideoImage = null!; // parent of the clips
    [Authored] readonly Image _Paper = null!;            // covers the clips between two of them

    readonly List<KeyframePlayer> playerList = [];
    Routine? coPlayVideoList;

    /// <summary>
    /// The animation of the painting that the cutscene shows now. After the cutscene, that of the last painting. Null before the
    /// first painting and while the panel is closed.
    /// </summary>
    public KeyframePlayer? CurrentVideoPlayer { get; private set; }

    /// <summary>
    /// Routine that shows a cutscene until it is over or skipped, then closes the panel, unless staysOpen is true. Null counts as
    /// a cutscene that is over at once.
    /// </summary>
    public static IEnumerator<Wait> CoPlay(VideoConfig? cutscene, bool staysOpen = false) =>
        CoPlay(UIPanelType.FullScreenVideo, panel => ((UI_FullScreenVideo)panel).PlayVideo(cutscene), staysOpen);

    /// <summary>Shows the panel, still empty. Call PlayVideo next.</summary>
    public override void OnShow()
    {
        base.OnShow();
        _Paper.Alpha = 0;
    }

    /// <summary>Plays a cutscene in the open panel. Call it once after each OnShow. Null counts as a cutscene that is over at once.</summary>
    public void PlayVideo(VideoConfig? config)
    {
        BeginPlay();
        if (config is null) App.Current.Journal.Warn("There is no cutscene to play.");
        foreach (var clip in config?.Clips ?? []) playerList.Add(clip.Spawn(_VideoImage));
        coPlayVideoList = StartRoutine(PlayVideoList());
    }

    /// <summary>
    /// Plays the cutscene with this ID in the open panel. If there is none, logs an error and behaves as if the cutscene were
    /// over.
    /// </summary>
    public void PlayVideo(string id)
    {
        var config = App.Current.Content.Tables<VideoConfig>().FirstOrDefault(config => config.ID == id);
        if (config is null) App.Current.Journal.Error("Can not found videoconfig by id:" + id);
        PlayVideo(config);
    }

    // Between two clips the screen fades to paper. If the clips themselves were faded, the parts of a painting would show through
    // each other.
    IEnumerator<Wait> PlayVideoList()
    {
        App.Current.Journal.Info("UI_FullScreenVideo->PlayVideoList");
        foreach (var player in playerList)
        {
            yield return _Paper.FadeTo(1, FadeTime).Unscaled();
            _Paper.FadeTo(0, FadeTime).Unscaled();
            CurrentVideoPlayer = player;
            player.Object.Active = true;
            player.Play();
            int frameCount = frameAt(player.LengthOf(player.Playing));
            yield return Wait.Until(() => !player.IsPlaying);
            App.Current.Journal.Info(StringHelper.Format("Play video {0} end. frame:{1}, frameCount:{2}", player.Object.Name,
                frameAt(player.Time), frameCount));
        }
        OnPlayEnd();

        static int frameAt(float time) => (int)(time * Clock.FramesPerSecond);
    }

    /// <summary>Stops the cutscene when it is over or skipped. Its last painting stays visible until the panel is closed.</summary>
    protected override void OnPlayEnd()
    {
        coPlayVideoList?.Stop();
        base.OnPlayEnd();
    }

    /// <summary>Hides the panel and removes the paintings that the cutscene consists of.</summary>
    public override void OnHide()
    {
        base.OnHide();
        foreach (var player in playerList) player.Object.Destroy();
        playerList.Clear();
        CurrentVideoPlayer = null;
    }
}
