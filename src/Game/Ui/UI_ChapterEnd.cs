namespace Vorlane;

/// Closes a chapter.
public sealed class UI_ChapterEnd : UI_Panel
{
    public Action? OnShowEnd;
}
