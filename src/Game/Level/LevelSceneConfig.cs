namespace Vorlane;

/// <summary>The record of a scene in a chapter: its names, its texts, and its levels in order.</summary>
public sealed class LevelSceneConfig : DataAsset
{
    /// <summary>The chapter that the scene belongs to.</summary>
    public ChapterType ChapterType;

    /// <summary>Name of the scene's file. Players never see it; they see ShownName.</summary>
    public string LevelSceneName = "";

    /// <summary>Name of the place, which is shown to the player when the hero arrives.</summary>
    public string ShownName = UIResourceManager.Text.UnknownPlace;

    /// <summary>
    /// True for the scene of the last boss. There the player may always retry after a defeat, and gravity fields open beside the
    /// hero instead of in the distance.
    /// </summary>
    public bool IsFinalBoss;

    /// <summary>The levels of the scene, in the order in which they are played. Saves refer to a level by its index here.</summary>
    public LevelConfig[] LevelConfigs = [];

    /// <summary>Text on the loading screen after the last level of this scene, while the next scene is loaded. Empty for none.</summary>
    public string LevelEndTips = "";

    /// <summary>Seconds for which LevelEndTips stays on the loading screen.</summary>
    public float EndTipsShowDuration = 3;

    /// <summary>Returns whether one of the levels has a fire at which the hero can rest.</summary>
    public bool HasRestLevel() => LevelConfigs.Any(static level => level.IsRestLevel);
}

/// <summary>The record of one level: its name, whether the hero can rest there, and which levels it leads to.</summary>
public sealed class LevelConfig
{
    /// <summary>Name of the level. Exits of other levels refer to it.</summary>
    public string Name = "";

    /// <summary>The level's index in the scene, from 0. Only helps people who read the file: the game never uses it.</summary>
    public int Index;

    /// <summary>The levels to which this one leads, as the map shows them. Empty if only the next level follows.</summary>
    public ConnectLevelInfo[] ConnectLevelInfos = [];

    /// <summary>True if the level has a fire at which the hero can rest. The game continues there after a defeat or a break.</summary>
    public bool IsRestLevel;

    /// <summary>
    /// Returns the text that the map shows on the path from this level to another one. Empty if there is none. levelIndex: index
    /// of the other level in the same scene, from 0.
    /// </summary>
    public string GetConnectLevelTips(int levelIndex) =>
        ConnectLevelInfos.FirstOrDefault(info => info.ConnectLevelIndex == levelIndex)?.ConnectLevelTips ?? "";
}

/// <summary>Describes a path on the map, from one level to another of the same scene.</summary>
public sealed class ConnectLevelInfo
{
    /// <summary>Index, from 0, of the level to which the path leads.</summary>
    public int ConnectLevelIndex;

    /// <summary>Text that the map shows on this path. Empty for none.</summary>
    public string ConnectLevelTips = "";
}
