namespace Vorlane;

/// <summary>A scene of a chapter, with its levels in order.</summary>
public sealed class LevelSceneConfig : DataAsset
{
    public ChapterType ChapterType;
    public string LevelSceneName = "";

    /// <summary>Name of the place, shown to the player when the hero arrives.</summary>
    public string ShownName = UIResourceManager.Text.UnknownPlace;

    /// <summary>
    /// In this scene the player may retry after every defeat, and gravity fields open beside the hero instead of in the distance.
    /// </summary>
    public bool IsFinalBoss;

    public LevelConfig[] LevelConfigs = [];

    /// <summary>Text on the loading screen after the last level, if the next scene follows. Empty for none.</summary>
    public string LevelEndTips = "";

    /// <summary>Seconds for which LevelEndTips is shown.</summary>
    public float EndTipsShowDuration = 3;

    public bool HasRestLevel() => LevelConfigs.Any(static level => level.IsRestLevel);
}

public sealed class LevelConfig
{
    public string Name = "";
    public int Index;
    public ConnectLevelInfo[] ConnectLevelInfos = [];

    /// <summary>Whether the level has a fire, where the game continues after a defeat or a break.</summary>
    public bool IsRestLevel;

    /// <summary>Returns the text about a level to which this one can lead, or an empty text.</summary>
    public string GetConnectLevelTips(int levelIndex) =>
        ConnectLevelInfos.FirstOrDefault(info => info.ConnectLevelIndex == levelIndex)?.ConnectLevelTips ?? "";
}

/// <summary>Another level of the same scene that a level can lead to, and the text about it on the map.</summary>
public sealed class ConnectLevelInfo
{
    public int ConnectLevelIndex;
    public string ConnectLevelTips = "";
}
