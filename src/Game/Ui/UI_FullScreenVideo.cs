namespace Vorlane;

/// A film: paintings that move, one after the other.
public sealed class VideoConfig : DataAsset
{
    public string ID = "";

    /// Each is over when its first keyframe clip is.
    public Template<KeyframePlayer>[] Clips = [];
}

/// Shows films.
public sealed class UI_FullScreenVideo : UI_SkipPanel
{
    const float FadeTime = .5f;

    [Authored] readonly SceneObject _VideoImage = null!; // where they are seen
    [Authored] readonly Image _Paper = null!;            // covers them

    readonly List<KeyframePlayer> playerList = [];
    Routine? coPlayVideoList;

    public KeyframePlayer? CurrentVideoPlayer { get; private set; }

    public static IEnumerator<Wait> CoPlay(VideoConfig? film, bool stays = false) =>
        CoPlay(UIPanelType.FullScreenVideo, panel => ((UI_FullScreenVideo)panel).PlayVideo(film), stays);

    /// Nothing is seen until a film begins: paper all at once blinds whoever comes from the dark.
    public override void OnShow()
    {
        base.OnShow();
        _Paper.Alpha = 0;
    }

    /// One that is missing counts as played to its end.
    public void PlayVideo(VideoConfig? config)
    {
        BeginPlay();
        if (config is null) App.Current.Journal.Warn("There is no film to be played.");
        foreach (var clip in config?.Clips ?? []) playerList.Add(clip.Spawn(_VideoImage));
        coPlayVideoList = StartRoutine(PlayVideoList());
    }

    public void PlayVideo(string id)
    {
        var config = App.Current.Content.Tables<VideoConfig>().FirstOrDefault(config => config.ID == id);
        if (config is null) App.Current.Journal.Error("Can not found videoconfig by id:" + id);
        PlayVideo(config);
    }

    /// Paper covers what was seen before, and each comes out of it: fading, the parts of a painting would show through each other.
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

    protected override void OnPlayEnd()
    {
        coPlayVideoList?.Stop();
        base.OnPlayEnd();
    }

    public override void OnHide()
    {
        base.OnHide();
        foreach (var player in playerList) player.Object.Destroy();
        playerList.Clear();
        CurrentVideoPlayer = null;
    }
}
