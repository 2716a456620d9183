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
    /// <summary>Where and how many swords appear in the level. Null if it has no settings of its own.</summary>
    [field: Authored] public LevelSwordData? swordData { get; init; }
    /// <summary>The parent object of plants that bend, with the settings of the wind. Null if the level has none.</summary>
    [field: Authored] public LevelEnvironmentData? environmentData { get; init; }
    [Authored] SceneObject? healthPotionParent, baguaParent;
    [Authored] string extraLevelName = "";

    /// <summary>IDs of the tips of which a random one is shown when the hero dies in this level.</summary>
    [Authored] public string[] TipsIDs = [];

    /// <summary>ID of the background behind this level, as listed in <see cref="BGRootManager"/>.</summary>
    [Authored] public string BGRootID = "";

    /// <summary>The kind of section that the hero is in: fight, parkour or story. Set by LevelBoundaryTask.</summary>
    public LevelBoundaryTask.LevelType LevelType;

    /// <summary>Reports missing parts of the level and replaces them by empty ones, so that the level can still be played.</summary>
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

    /// <summary>Returns a random one of the positions where a health potion can appear, or (0, 0) if the level has none.</summary>
    public Vector2 GetRandomPotionPos() => pick(healthPotionParent);

    /// <summary>Returns a random one of the positions where a bagua symbol can appear, or (0, 0) if the level has none.</summary>
    public Vector2 GetBaguaPos() => pick(baguaParent);
    /// <summary>Deactivates all enemies of the level.</summary>
    public void HideEnemys() => enemyData.Object.Active = false;
    /// <summary>Deactivates all mechanisms of the level.</summary>
    public void HideGear() => gearData.Object.Active = false;

    static Vector2 pick(SceneObject? places) =>
        places is { Children.Count: > 0 } ? App.Current.Random.Pick(places.Children).Position2D : default;
}
