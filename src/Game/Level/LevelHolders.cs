namespace Vorlane;

// Each of these components holds one kind of things that a level consists of. Their getData methods search the scene at each call.

/// <summary>The parent object of a level's ground.</summary>
public sealed class LevelTerrainBlockData : Component
{
    bool hasPreset;

    /// <summary>Returns all active blocks of ground in the level, in a new list.</summary>
    public List<TerrainBlock> getData() => Object.GetAllInChildren<TerrainBlock>();

    /// <summary>Returns the area in which the hero can ride a sword in this level, or null if there is none.</summary>
    public YujianBoundary? getYujianBoundaryData() => Object.GetInChildren<YujianBoundary>();

    /// <summary>Puts the ground into play before the level begins, so that swords can already hit it. Later calls do nothing.</summary>
    public void Preset()
    {
        if (hasPreset) return;
        hasPreset = true;
        TerrainBlockManager.initBlocks(getData());
    }
}

/// <summary>The parent object of a level's script, which consists of tasks.</summary>
public sealed class LevelTaskData : Component
{
    /// <summary>Returns the active tasks of the script in a new list, in the order in which they run.</summary>
    public List<BaseTask> getData() => Object.GetAllInChildren<BaseTask>();
}

/// <summary>The parent object of a level's mechanisms.</summary>
public sealed class LevelGearData : Component
{
    /// <summary>
    /// Returns the active mechanisms directly below this object, in a new list. Mechanisms further down are left out, because
    /// they are parts of others.
    /// </summary>
    public List<BaseGearRoot> getData() =>
        [.. Object.Children.Where(static child => child.ActiveInHierarchy).Select(static child => child.Get<BaseGearRoot>()).OfType<BaseGearRoot>()];

    /// <summary>Returns this component's own object, below which new mechanisms are created.</summary>
    public SceneObject getGenerateRoot() => Object;
}

/// <summary>The parent object of a level's plants that bend on contact, with the settings of its gusts of wind.</summary>
public sealed class LevelEnvironmentData : Component
{
    /// <summary>
    /// The objects between which gusts of wind move, from _windBeganPos to _windEndPos. If one of them is null, the level has no
    /// gusts.
    /// </summary>
    [Authored] public readonly SceneObject? _windBeganPos, _windEndPos;

    /// <summary>The prefab from which gusts of wind are created. Must be set if the level has gusts.</summary>
    [Authored] public readonly Prefab<WindRect>? _windRectTemplate;

    /// <summary>Seconds from one gust to the next: windCreateGapLowerLimit, plus a random time of up to windCreateGapRandomRange.</summary>
    [Authored] public readonly float windCreateGapLowerLimit = 5, windCreateGapRandomRange = 3;

    /// <summary>Largest number of gusts of wind that exist at the same time.</summary>
    [Authored] public readonly int windExistMaxNum = 5;

    /// <summary>
    /// Width and height of a gust of wind in world units, and its speed in world units per second. The height is always
    /// windHeight. The width is windWidthLowerLimit, plus a random number of up to windWidthRandomRange. The speed is
    /// windSpeedLowerLimit, plus a random number of up to windSpeedRandomRange.
    /// </summary>
    [Authored] public readonly float windWidthLowerLimit = 10, windWidthRandomRange = 10, windHeight = 30, windSpeedLowerLimit = 10,
        windSpeedRandomRange = 10;

    /// <summary>Returns all active plants of the level that bend on contact, in a new list.</summary>
    public List<BaseEnvironment> getData() => Object.GetAllInChildren<BaseEnvironment>();

    /// <summary>Returns this component's own object, below which gusts of wind are created.</summary>
    public SceneObject getGenerateRoot() => Object;
}
