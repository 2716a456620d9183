namespace Vorlane;

/// <summary>One level of a scene: its ground, mechanisms, script, enemies, swords and plants.</summary>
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

    /// <summary>Tips of which a random one is shown when the hero dies in this level.</summary>
    [Authored] public string[] TipsIDs = [];

    /// <summary>The background behind this level, by its ID in <see cref="BGRootManager"/>.</summary>
    [Authored] public string BGRootID = "";

    /// <summary>The kind of section that the hero is in: fight, parkour or story. Set by LevelBoundaryTask.</summary>
    public LevelBoundaryTask.LevelType LevelType;

    // A level in which a part is missing can still be played: the part is reported and replaced by an empty one.
    protected override void Wake()
    {
        if (terrainBlockData is null || gearData is null || taskData is null || enemyData is null) ZLog.error(Object.Name, ": 关卡数据不全");
        terrainBlockData ??= createMissingPart<LevelTerrainBlockData>();
        gearData ??= createMissingPart<LevelGearData>();
        taskData ??= createMissingPart<LevelTaskData>();
        enemyData ??= createMissingPart<LevelEnemyData>();
    }

    T createMissingPart<T>() where T : Component, new() => new SceneObject(typeof(T).Name, Object).Add<T>();

    /// <summary>Returns text that is shown after the name of the place. Empty for none.</summary>
    public string getExtraLevelName() => extraLevelName;

    /// <summary>Returns a random position for a health potion, or (0, 0) if the level has none.</summary>
    public Vector2 GetRandomPotionPos() => pick(healthPotionParent);

    /// <summary>Returns a random position for a bagua symbol, or (0, 0) if the level has none.</summary>
    public Vector2 GetBaguaPos() => pick(baguaParent);
    public void HideEnemys() => enemyData.Object.Active = false;
    public void HideGear() => gearData.Object.Active = false;

    static Vector2 pick(SceneObject? places) =>
        places is { Children.Count: > 0 } ? App.Current.Random.Pick(places.Children).Position2D : default;
}
