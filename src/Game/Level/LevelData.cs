namespace Vorlane;

/// One level of a scene and what it holds, layer by layer.
public sealed class LevelData : Component
{
    [field: Authored] public LevelTerrainBlockData terrainBlockData { get; private set; } = null!;
    [field: Authored] public LevelGearData gearData { get; private set; } = null!;
    [field: Authored] public LevelTaskData taskData { get; private set; } = null!;
    [field: Authored] public LevelEnemyData enemyData { get; private set; } = null!;
    [field: Authored] public LevelSwordData? swordData { get; init; }
    [field: Authored] public LevelEnvironmentData? environmentData { get; init; }
    [Authored] SceneObject? healthPotionParent, baguaParent;
    [Authored] string extraLevelName = "";
    [Authored] public string[] TipsIDs = [];
    [Authored] public string BGRootID = "";

    /// Set by the script when the hero enters a boundary.
    public LevelBoundaryTask.LevelType LevelType;

    /// A level that lacks something is played all the same, as one in which there is nothing of the kind.
    protected override void Wake()
    {
        if (terrainBlockData is null || gearData is null || taskData is null || enemyData is null) ZLog.error(Object.Name, ": 关卡数据不全");
        terrainBlockData ??= hold<LevelTerrainBlockData>();
        gearData ??= hold<LevelGearData>();
        taskData ??= hold<LevelTaskData>();
        enemyData ??= hold<LevelEnemyData>();
    }

    T hold<T>() where T : Component, new() => new SceneObject(typeof(T).Name, Object).Add<T>();

    public string getExtraLevelName() => extraLevelName;
    public Vector2 GetRandomPotionPos() => pick(healthPotionParent);
    public Vector2 GetBaguaPos() => pick(baguaParent);
    public void HideEnemys() => enemyData.Object.Active = false;
    public void HideGear() => gearData.Object.Active = false;

    static Vector2 pick(SceneObject? places) =>
        places is { Children.Count: > 0 } ? App.Current.Random.Pick(places.Children).Position2D : default;
}
