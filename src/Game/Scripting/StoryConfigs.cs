namespace Vorlane;

public sealed class ChapterStoryConfig : DataAsset { public string ID = ""; }
public sealed class FragmentStoryConfig : DataAsset { public string ID = ""; }
