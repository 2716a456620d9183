namespace Vorlane;

/// A chapter on the map, or a scene of one. What the hero has not reached yet lies in mist.
public sealed class UIChapterButton : Component
{
    [Authored] readonly SceneObject _LockImage = null!, _name = null!;

    bool _IsUnlock;
    Action? _OnClickAction;

    protected override void Wake() => Get<Button>()!.Clicked += click;

    public void Setup(ChapterType chapterType, Action<ChapterType> onClickAction) =>
        Setup(UserDataManager.Instance.CheckChapterIsUnlock(chapterType), () => onClickAction(chapterType));

    public void Setup(bool isUnlock, Action onClickAction)
    {
        (_IsUnlock, _OnClickAction) = (isUnlock, onClickAction);
        (_LockImage.Active, _name.Active) = (!isUnlock, isUnlock);
    }

    void click()
    {
        if (_IsUnlock) _OnClickAction?.Invoke();
        else UILevelSelectHelper.ShowTips(UIResourceManager.Text.UI_TIPS_01);
    }
}
