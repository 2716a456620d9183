namespace Vorlane;

// Each of these components holds one kind of things that a level consists of. Their getData methods search the scene at each call.

/// <summary>Holds the ground of a level.</summary>
public sealed class LevelTerrainBlockData : Component
{
    bool hasPreset;

    /// <summary>Returns all active blocks of ground in the level.</summary>
    public List<TerrainBlock> getData() => Object.GetAllInChildren<TerrainBlock>();

    /// <summary>Returns the area in which the hero can ride a sword in this level, or null if there is none.</summary>
    public YujianBoundary? getYujianBoundaryData() => Object.GetInChildren<YujianBoundary>();

    /// <summary>Initialises the ground before the level starts, so that actors can already stand on it. Later calls do nothing.</summary>
    public void Preset()
    {
        if (hasPreset) return;
        hasPreset = true;
        TerrainBlockManager.initBlocks(getData());
    }
}

/// <summary>Holds the script of a level: its tasks, in order.</summary>
public sealed class LevelTaskData : Component
{
    /// <summary>Returns the active tasks of the script, in the order in which they run.</summary>
    public List<BaseTask> getData() => Object.GetAllInChildren<BaseTask>();
}

/// <summary>Holds the mechanisms of a level.</summary>
public sealed class LevelGearData : Component
{
    /// <summary>Returns the active mechanisms directly below this object. Those further down are parts of other mechanisms.</summary>
    public List<BaseGearRoot> getData() =>
        [.. Object.Children.Where(static child => child.ActiveInHierarchy).Select(static child => child.Get<BaseGearRoot>()).OfType<BaseGearRoot>()];

    /// <summary>Returns the object below which new mechanisms are created.</summary>
    public SceneObject getGenerateRoot() => Object;
}

/// <summary>Holds the plants of a level that bend, and the settings of its gusts of wind.</summary>
public sealed class LevelEnvironmentData : Component
{
    /// <summary>Gusts of wind move from _windBeganPos to _windEndPos. If one of them is null, the level has no gusts.</summary>
    [Authored] public readonly SceneObject? _windBeganPos, _windEndPos;
    /// <summary>The prefab of a gust of wind.</summary>
    [Authored] public readonly Prefab<WindRect>? _windRectTemplate;

    /// <summary>Seconds from one gust to the next: the lower limit plus a random part of the range.</summary>
    [Authored] public readonly float windCreateGapLowerLimit = 5, windCreateGapRandomRange = 3;

    /// <summary>Largest number of gusts at the same time.</summary>
    [Authored] public readonly int windExistMaxNum = 5;

    /// <summary>Size of a gust in world units, and its speed in world units per second: each lower limit plus a random part of its range.</summary>
    [Authored] public readonly float windWidthLowerLimit = 10, windWidthRandomRange = 10, windHeight = 30, windSpeedLowerLimit = 10,
        windSpeedRandomRange = 10;

    /// <summary>Returns all active plants of the level that bend.</summary>
    public List<BaseEnvironment> getData() => Object.GetAllInChildren<BaseEnvironment>();
    /// <summary>Returns the object below which gusts of wind are created.</summary>
    public SceneObject getGenerateRoot() => Object;
}
