namespace Vorlane;

/// <summary>Shows a text at the end of a chapter, then calls OnShowEnd.</summary>
public sealed class UI_ChapterEnd : UI_Panel
{
    /// <summary>Seconds for which the text stays.</summary>
    const float Stays = 4;

    [Authored] readonly Text _TipsText = null!, _SupplementText = null!;

    /// <summary>Called about five seconds after the panel was shown. The panel stays open.</summary>
    public Action? OnShowEnd;

    /// <summary>Sets the main text. OnShow replaces it if the tables have a text for the current chapter.</summary>
    public void Init(string content) => _TipsText.Words = content;

    /// <summary>Shows the texts that the tables have for the current chapter, and calls OnShowEnd about five seconds later.</summary>
    public override void OnShow()
    {
        base.OnShow();
        var chapter = GameManager.Instance.CurJumpLevel.ChapterType;
        // Texts that the tables don't contain stay as they are authored.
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
