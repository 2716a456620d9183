namespace Vorlane;

/// <summary>A button on the map for a chapter, or for a scene of a chapter. Locked ones lie in mist.</summary>
public sealed class UIChapterButton : Component
{
    [Authored] readonly SceneObject _LockImage = null!, name = null!;

    bool isUnlock;
    Action? onClickAction;

    /// <summary>Lets a click call the action that Setup has set.</summary>
    protected override void Wake() => Get<Button>()!.Clicked += click;

    /// <summary>Sets the chapter, and what a click does if the player has unlocked the chapter. Otherwise a click shows a hint.</summary>
    public void Setup(ChapterType chapterType, Action<ChapterType> onClickAction) =>
        Setup(UserDataManager.Instance.CheckChapterIsUnlock(chapterType), () => onClickAction(chapterType));

    /// <summary>Sets whether the button is unlocked, and what a click does then. A click on a locked one shows a hint.</summary>
    public void Setup(bool isUnlock, Action onClickAction)
    {
        (this.isUnlock, this.onClickAction) = (isUnlock, onClickAction);
        (_LockImage.Active, name.Active) = (!isUnlock, isUnlock);
    }

    void click()
    {
        if (isUnlock) onClickAction?.Invoke();
        else UILevelSelectHelper.ShowTips(UIResourceManager.Text.UI_TIPS_01);
    }
}
