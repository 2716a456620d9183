namespace Vorlane;

/// <summary>The loading screen. When the player has completed a scene, it shows a text and stays long enough to read it.</summary>
public sealed class UI_LoadLevel : UI_Panel
{
    [Authored] readonly SceneObject Text_Loading = null!, Text_LoadComplete = null!;
    [Authored] readonly Text Text_LoadingInfo = null!;

    const float FadeTime = .4f;

    bool isSceneComplete;
    float showDuration;

    /// <summary>
    /// A wait that ends when the loading screen may be closed: at once, or when the text for a completed scene has been shown and
    /// has faded. Set by OnShow.
    /// </summary>
    public Wait WaitUntil { get; private set; }

    /// <summary>Shows the loading screen. If SetLoadingInfo was called before, starts the time for which its text stays.</summary>
    public override void OnShow()
    {
        base.OnShow();
        if (!isSceneComplete) (showDuration, Text_LoadingInfo.Words) = (0, "");
        showWords();
        WaitUntil = Wait.For(StartRoutine(stayVisible(showDuration)));
    }

    IEnumerator<Wait> stayVisible(float duration)
    {
        yield return Wait.Seconds(duration);
        if (isSceneComplete) yield return CanvasGroup.FadeTo(0, FadeTime);
    }

    /// <summary>Sets the text for a completed scene (info), and the seconds for which it stays. Call it before the panel is shown.</summary>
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

    /// <summary>Hides the loading screen. The next one is shown without a text, unless SetLoadingInfo is called again.</summary>
    public override void OnHide()
    {
        isSceneComplete = false;
        base.OnHide();
    }
}
