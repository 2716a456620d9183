namespace Vorlane;

/// Teaches something: a film of it in a scroll, and words below. Whoever has seen enough holds a finger down for a moment; then an
/// instruction may stay below until somebody closes the window.
public sealed class StreamGuideUI : UI_SkipPanel
{
    const float OpenTime = .6f;

    /// The film is hung up here.
    [Authored] readonly SceneObject _VideoImage = null!;
    [Authored] readonly Text guideText = null!;

    /// With the clips "GuideOpen" and "GuideTextOpen".
    [Authored] readonly KeyframePlayer openAni = null!, bottomAni = null!;

    KeyframePlayer? film;
    Action? btnCallBackEvent;
    Routine? waitToDisableEnable;

    public bool haveBottomText { get; private set; }

    /// ended: the player has seen enough.
    public void showVideo(Template<KeyframePlayer>? clip, string text, Action ended)
    {
        waitToDisableEnable?.Stop();
        takeFilmDown();
        App.Current.Journal.Info("VidelClip path:" + clip?.Key);
        (guideText.Words, btnCallBackEvent) = (text, ended);
        BeginPlay();
        move(openAni, "GuideOpen", forward: true);
        move(bottomAni, "GuideTextOpen", forward: true);
        film = clip?.Spawn(_VideoImage); // only now: a scroll that was left open is shut first, which stops what hangs in it
        film?.Play();
    }

    /// Stands still, or goes on: for a control beside the film. On it a finger that is held ends the lesson.
    public void pauseVideo()
    {
        if (film is not null) film.Speed = film.Speed > 0 ? 0 : 1;
    }

    /// Without an instruction the words go as well.
    public void hideVideo(string instruction)
    {
        haveBottomText = instruction.Length > 0;
        if (haveBottomText) guideText.Words = instruction;
        else hideBottomText();
        move(openAni, "GuideOpen", forward: false);
        waitToDisableEnable = StartRoutine(CoTakeFilmDown());
    }

    public void hideBottomText()
    {
        haveBottomText = false;
        move(bottomAni, "GuideTextOpen", forward: false);
    }

    /// It closes twice as fast as it opens.
    static void move(KeyframePlayer player, string clip, bool forward)
    {
        SoundController.Instance.PlaySoundClickedEvent(SoundController.UIClickedEvents.Play_UI_TanChuang);
        player.Play(clip, forward ? 1 : -2);
    }

    IEnumerator<Wait> CoTakeFilmDown()
    {
        yield return Wait.Seconds(OpenTime);
        takeFilmDown();
    }

    void takeFilmDown()
    {
        film?.Object.Destroy();
        film = null;
    }

    protected override void OnPlayEnd()
    {
        if (IsPlayEnd) return;
        base.OnPlayEnd();
        btnCallBackEvent?.Invoke();
    }

    public override void OnHide()
    {
        takeFilmDown();
        base.OnHide();
    }
}
