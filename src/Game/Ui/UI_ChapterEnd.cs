namespace Vorlane;

/// Closes a chapter with a few words, then hands on.
public sealed class UI_ChapterEnd : UI_Panel
{
    const float Stays = 4;

    [Authored] readonly Text _TipsText = null!, _SupplementText = null!;

    public Action? OnShowEnd;

    public void Init(string content) => _TipsText.Words = content;

    /// Words that the table does not have stay as they are laid out.
    public override void OnShow()
    {
        base.OnShow();
        var chapter = GameManager.Instance.CurJumpLevel.ChapterType;
        if (ConfigManager.Instance.GetChapterEndTips(chapter) is { Length: > 0 } tips) Init(tips);
        if (ConfigManager.Instance.GetChapterEndSupplements(chapter) is { Length: > 0 } supplement) _SupplementText.Words = supplement;
        Object.Scale = new(.8f);
        CanvasGroup.Alpha = 0;
        App.Current.Tweens.Sequence(this)
            .Append(Object.ScaleTo(1, .1f)).Join(CanvasGroup.FadeTo(1, 1))
            .Interval(Stays)
            .Unscaled().OnComplete(() =>
            {
                ZLog.log("Show End");
                OnShowEnd?.Invoke();
            });
    }
}
