namespace Vorlane;

/// <summary>The chapters of the story. None stands for no chapter.</summary>
public enum ChapterType { Chapter01, Chapter02, Chapter03, Chapter04, None }
