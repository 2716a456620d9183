namespace Vorlane;

/// A chapter on the map, or a scene of one. What the hero has not reached yet lies in mist.
public sealed class UIChapterButton : Component
{
    [Authored] readonly SceneObject _LockImage = null!, name = null!;

    bool isUnlock;
    Action? onClickAction;

    protected override void Wake() => Get<Button>()!.Clicked += click;

    public void Setup(ChapterType chapterType, Action<ChapterType> onClickAction) =>
        Setup(UserDataManager.Instance.CheckChapterIsUnlock(chapterType), () => onClickAction(chapterType));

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
