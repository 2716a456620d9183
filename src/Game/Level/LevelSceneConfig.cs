namespace Vorlane;

/// One scene of a chapter and its levels in their order.
public sealed class LevelSceneConfig : DataAsset
{
    public ChapterType ChapterType;
    public string LevelSceneName = "";

    /// What the player reads when the hero arrives.
    public string ShownName = UIResourceManager.Text.UnknownPlace;

    /// There the fallen may always try again, and gravity fields open beside her instead of in the distance.
    public bool IsFinalBoss;

    public LevelConfig[] LevelConfigs = [];

    /// Stands before the screen when the last level leads into the next scene.
    public string LevelEndTips = "";
    public float EndTipsShowDuration = 3;

    public bool HasRestLevel() => LevelConfigs.Any(static level => level.IsRestLevel);
}

public sealed class LevelConfig
{
    public string Name = "";
    public int Index;
    public ConnectLevelInfo[] ConnectLevelInfos = [];
    public bool IsRestLevel;

    public string GetConnectLevelTips(int levelIndex) =>
        ConnectLevelInfos.FirstOrDefault(info => info.ConnectLevelIndex == levelIndex)?.ConnectLevelTips ?? "";
}

/// A level of the same scene that this one can lead to, and the hint for it on the map.
public sealed class ConnectLevelInfo
{
    public int ConnectLevelIndex;
    public string ConnectLevelTips = "";
}
