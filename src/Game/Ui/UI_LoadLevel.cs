namespace Vorlane;

/// Stands before the screen while a scene loads. After a finished scene it says a few words, and stays long enough for them.
public sealed class UI_LoadLevel : UI_Panel
{
    [Authored] readonly SceneObject Text_Loading = null!, Text_LoadComplete = null!;
    [Authored] readonly Text Text_LoadingInfo = null!;

    const float FadeTime = .4f;

    bool isSceneComplete;
    float showDuration;

    /// Until the panel has been seen for its shortest time.
    public Wait WaitUntil { get; private set; }

    public override void OnShow()
    {
        base.OnShow();
        if (!isSceneComplete) (showDuration, Text_LoadingInfo.Words) = (0, "");
        showWords();
        WaitUntil = Wait.For(StartRoutine(beSeen(showDuration)));
    }

    IEnumerator<Wait> beSeen(float duration)
    {
        yield return Wait.Seconds(duration);
        if (isSceneComplete) yield return CanvasGroup.FadeTo(0, FadeTime);
    }

    public void SetLoadingInfo(string info, float showDuration)
    {
        isSceneComplete = true;
        (Text_LoadingInfo.Words, this.showDuration) = (info, showDuration);
        showWords();
    }

    void showWords()
    {
        Text_Loading.Active = !isSceneComplete;
        Text_LoadComplete.Active = isSceneComplete;
    }

    public override void OnHide()
    {
        isSceneComplete = false;
        base.OnHide();
    }
}
