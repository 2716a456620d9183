namespace Vorlane;

/// <summary>The chapters of the story. None for no chapter or one that isn't set.</summary>
public enum ChapterType { Chapter01, Chapter02, Chapter03, Chapter04, None }
