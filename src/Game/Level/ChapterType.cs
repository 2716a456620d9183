namespace Vorlane;

public enum ChapterType { Chapter01, Chapter02, Chapter03, Chapter04, None }
