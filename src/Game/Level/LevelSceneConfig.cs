namespace Vorlane;

/// <summary>The record of a scene that belongs to a chapter: its name, its texts and its levels in order.</summary>
public sealed class LevelSceneConfig : DataAsset
{
    /// <summary>The chapter that the scene belongs to.</summary>
    public ChapterType ChapterType;
    /// <summary>Name of the scene's file. Players see ShownName.</summary>
    public string LevelSceneName = "";

    /// <summary>Name of the place, shown to the player when the hero arrives.</summary>
    public string ShownName = UIResourceManager.Text.UnknownPlace;

    /// <summary>
    /// True for the scene of the last boss: there the player may retry after every defeat, and gravity fields open beside the
    /// hero instead of in the distance.
    /// </summary>
    public bool IsFinalBoss;

    /// <summary>The levels of the scene. Saves and jump targets name a level by its index here.</summary>
    public LevelConfig[] LevelConfigs = [];

    /// <summary>Text on the loading screen after the last level, if the next scene follows. Empty for none.</summary>
    public string LevelEndTips = "";

    /// <summary>Seconds for which LevelEndTips is shown.</summary>
    public float EndTipsShowDuration = 3;

    /// <summary>Returns whether one of the levels has a fire.</summary>
    public bool HasRestLevel() => LevelConfigs.Any(static level => level.IsRestLevel);
}

/// <summary>The record of one level: its name, whether it has a fire, and where it leads.</summary>
public sealed class LevelConfig
{
    /// <summary>Name of the level, as exits name it.</summary>
    public string Name = "";
    /// <summary>The level's index in the scene, from 0. Only a help for readers of the file.</summary>
    public int Index;
    /// <summary>The levels that this one can lead to, for the map. Empty if only the next one follows.</summary>
    public ConnectLevelInfo[] ConnectLevelInfos = [];

    /// <summary>True if the level has a fire, where the game continues after a defeat or a break.</summary>
    public bool IsRestLevel;

    /// <summary>Returns the text on the map about the way from this level to another one of the scene. Empty if there is none.</summary>
    public string GetConnectLevelTips(int levelIndex) =>
        ConnectLevelInfos.FirstOrDefault(info => info.ConnectLevelIndex == levelIndex)?.ConnectLevelTips ?? "";
}

/// <summary>Another level of the same scene that a level can lead to, and the text about it on the map.</summary>
public sealed class ConnectLevelInfo
{
    /// <summary>Index of the other level in the scene.</summary>
    public int ConnectLevelIndex;
    /// <summary>Text on the map about the way to that level.</summary>
    public string ConnectLevelTips = "";
}
