namespace Vorlane;

// What a level holds, one holder for each layer. Their answers follow the scene as it is now.

public sealed class LevelTerrainBlockData : Component
{
    bool hasPreset;

    public List<TerrainBlock> getData() => Object.GetAllInChildren<TerrainBlock>();

    public YujianBoundary? getYujianBoundaryData() => Object.GetInChildren<YujianBoundary>();

    /// Makes the blocks ready before the level starts.
    public void Preset()
    {
        if (hasPreset) return;
        hasPreset = true;
        TerrainBlockManager.initBlocks(getData());
    }
}

public sealed class LevelTaskData : Component
{
    public List<BaseTask> getData() => Object.GetAllInChildren<BaseTask>();
}

public sealed class LevelGearData : Component
{
    /// Only those directly below it: mechanisms may have others as their parts.
    public List<BaseGearRoot> getData() =>
        [.. Object.Children.Where(static child => child.ActiveInHierarchy).Select(static child => child.Get<BaseGearRoot>()).OfType<BaseGearRoot>()];

    public SceneObject getGenerateRoot() => Object;
}

public sealed class LevelEnvironmentData : Component
{
    /// Gusts run from here to there; without these there are none.
    [Authored] public readonly SceneObject? _windBeganPos, _windEndPos;
    [Authored] public readonly Template<WindRect>? _windRectTemplate;

    /// Seconds from one to the next, and how many there may be at a time.
    [Authored] public readonly float windCreateGapLowerLimit = 5, windCreateGapRandomRange = 3;
    [Authored] public readonly int windExistMaxNum = 5;
    [Authored] public readonly float windWidthLowerLimit = 10, windWidthRandomRange = 10, windHeight = 30, windSpeedLowerLimit = 10,
        windSpeedRandomRange = 10;

    public List<BaseEnvironment> getData() => Object.GetAllInChildren<BaseEnvironment>();
    public SceneObject getGenerateRoot() => Object;
}
