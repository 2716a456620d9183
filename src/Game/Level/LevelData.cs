namespace Vorlane;

/// <summary>One level of a scene: its ground, mechanisms, script, enemies, swords and plants.</summary>
public sealed class LevelData : Component
{
    /// <summary>The parent object of the level's ground.</summary>
    [field: Authored] public LevelTerrainBlockData terrainBlockData { get; private set; } = null!;

    /// <summary>The parent object of the level's mechanisms.</summary>
    [field: Authored] public LevelGearData gearData { get; private set; } = null!;

    /// <summary>The parent object of the level's script.</summary>
    [field: Authored] public LevelTaskData taskData { get; private set; } = null!;

    /// <summary>The parent object of the level's enemies.</summary>
    [field: Authored] public LevelEnemyData enemyData { get; private set; } = null!;

    /// <summary>The settings for the swords of the level: where and how many appear. Null if the level has none.</summary>
    [field: Authored] public LevelSwordData? swordData { get; init; }

    /// <summary>The parent object of the plants that bend on contact, with the settings of the wind. Null if the level has none.</summary>
    [field: Authored] public LevelEnvironmentData? environmentData { get; init; }
    [Authored] SceneObject? healthPotionParent, baguaParent;
    [Authored] string extraLevelName = "";

    /// <summary>IDs of texts of which a random one is shown as a hint when the hero dies in this level.</summary>
    [Authored] public string[] TipsIDs = [];

    /// <summary>ID of the background that is shown in this level, if its scene has several. Defined in <see cref="BGRootManager"/>.</summary>
    [Authored] public string BGRootID = "";

    /// <summary>
    /// The kind of section that the hero has entered last: fight, obstacle course (parkour) or story scene (plot). Set by
    /// LevelBoundaryTask.
    /// </summary>
    public LevelBoundaryTask.LevelType LevelType;

    /// <summary>Creates empty parts in place of those that content has left out, so that the level can still be played. Logs an error then.</summary>
    protected override void Wake()
    {
        if (terrainBlockData is null || gearData is null || taskData is null || enemyData is null) ZLog.error(Object.Name, ": 关卡数据不全");
        terrainBlockData ??= createMissingPart<LevelTerrainBlockData>();
        gearData ??= createMissingPart<LevelGearData>();
        taskData ??= createMissingPart<LevelTaskData>();
        enemyData ??= createMissingPart<LevelEnemyData>();
    }

    T createMissingPart<T>() where T : Component, new() => new SceneObject(typeof(T).Name, Object).Add<T>();

    /// <summary>Returns text that is appended to the name of the place when that is shown to the player. Empty for none.</summary>
    public string getExtraLevelName() => extraLevelName;

    /// <summary>Returns a random one of the world positions at which a health potion can appear. (0, 0) if the level has none.</summary>
    public Vector2 GetRandomPotionPos() => pick(healthPotionParent);

    /// <summary>Returns a random one of the world positions at which the bagua talisman's item can appear. (0, 0) if the level has none.</summary>
    public Vector2 GetBaguaPos() => pick(baguaParent);

    /// <summary>Deactivates the parent object of the level's enemies, and so all of them. They return at the latest when the level begins.</summary>
    public void HideEnemys() => enemyData.Object.Active = false;

    /// <summary>Deactivates the parent object of the level's mechanisms, and so all of them.</summary>
    public void HideGear() => gearData.Object.Active = false;

    static Vector2 pick(SceneObject? points) =>
        points is { Children.Count: > 0 } ? App.Current.Random.Pick(points.Children).Position2D : default;
}
