namespace Vorlane;

// What a level holds, one holder for each layer. Their answers follow the scene as it is now.

public sealed class LevelTerrainBlockData : Component
{
    bool _HasPreset;

    public List<TerrainBlock> getData() => Object.GetAllBelow<TerrainBlock>();

    public YujianBoundary? getYujianBoundaryData() => Object.GetBelow<YujianBoundary>();

    /// Makes the blocks ready before the level starts.
    public void Preset()
    {
        if (_HasPreset) return;
        _HasPreset = true;
        foreach (var block in getData()) block.init();
    }
}

public sealed class LevelTaskData : Component
{
    public List<BaseTask> getData() => Object.GetAllBelow<BaseTask>();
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
    public SceneObject getGenerateRoot() => Object;
}
