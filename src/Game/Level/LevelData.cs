namespace Vorlane;

/// One level of a scene and what it holds, layer by layer.
public sealed class LevelData : Component
{
    [field: Authored] public LevelTerrainBlockData terrainBlockData { get; init; } = null!;
    [field: Authored] public LevelGearData gearData { get; init; } = null!;
    [field: Authored] public LevelTaskData taskData { get; init; } = null!;
    [field: Authored] public LevelEnemyData enemyData { get; init; } = null!;
    [field: Authored] public LevelSwordData? swordData { get; init; }
    [field: Authored] public LevelEnvironmentData? environmentData { get; init; }
    [Authored] SceneObject? healthPotionParent, baguaParent;
    [Authored] string _extraLevelName = "";
    [Authored] public string[] TipsIDs = [];
    [Authored] public string BGRootID = "";

    /// Set by the script when the hero enters a boundary.
    public LevelBoundaryTask.LevelType LevelType;

    public string getExtraLevelName() => _extraLevelName;
    public Vector2 GetRandomPotionPos() => pick(healthPotionParent);
    public Vector2 GetBaguaPos() => pick(baguaParent);
    public void HideEnemys() => enemyData.Object.Active = false;
    public void HideGear() => gearData.Object.Active = false;

    static Vector2 pick(SceneObject? places) =>
        places is { Children.Count: > 0 } ? App.Current.Dice.Pick(places.Children).Place : default;
}
