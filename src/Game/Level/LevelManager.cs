namespace Vorlane;

/// <summary>
/// Selects one of the parent objects in a level, for <see cref="LevelManager.getRoot"/>. top is the level itself, env and misc
/// that of its plants.
/// </summary>
public enum LevelRootType { top, misc, enemy, sword, gear, env }

/// <summary>
/// Manages the levels of the loaded scene, which the player passes one after the other. GameManager.CurJumpLevel names the
/// current one.
/// </summary>
public sealed partial class LevelManager : Component, IManager
{
    [Authored] SceneObject levelDataRoot = null!;

    readonly EventHelper eventHelper = new();
    List<LevelData> loadedLevelDatas = [];

    /// <summary>Index of the current level in the scene.</summary>
    public int curLevelIdx => GameManager.Instance.CurJumpLevel.LevelIndex;

    /// <summary>Number of levels in the scene, including those that aren't loaded.</summary>
    public int levelCount => isStreamed ? _LevelNames.Length : LevelNum;

    /// <summary>Number of levels that are loaded now.</summary>
    public int LevelNum => loadedLevelDatas.Count;

    /// <summary>The level that is being played. Null until the first one has begun.</summary>
    public LevelData? CurrentLevelData { get; private set; }

    /// <summary>The level after the current one. Null after the last level, or if the next one isn't loaded.</summary>
    public LevelData? NextLevelData { get; private set; }

    /// <summary>Only returns whether the scene has another level after the current one. Doesn't go there.</summary>
    public bool NextLevel() => curLevelIdx < levelCount - 1;

    /// <summary>
    /// Finds the levels of the scene and deactivates the enemies of all but the current one. If the scene was opened directly,
    /// also chooses the current level.
    /// </summary>
    public void init()
    {
        loadedLevelDatas = levelDataRoot.GetAllInChildren<LevelData>(withInactive: true);
        var game = GameManager.Instance;
        if (!game.CurJumpLevel.IsValid())
        {
            game.IsStartFromGamePlay = true;
            string scene = App.Current.Scenes.Active.Name;
            int active = Math.Max(curLevelIdx, loadedLevelDatas.FindIndex(static level => level.Object.ActiveInHierarchy));
            game.SetCurJumpLevel(ConfigManager.Instance.GetChapterType(scene), scene, active);
        }
        TempHideOtherLevelEnemy();
    }

    /// <summary>Deactivates the enemies of all levels but the current one. Those of the next level return when it is prepared.</summary>
    public void TempHideOtherLevelEnemy()
    {
        for (int i = 0; i < loadedLevelDatas.Count; i++)
            if (i != curLevelIdx) loadedLevelDatas[i].HideEnemys();
    }

    /// <summary>Does nothing.</summary>
    public void unInit() { }
    /// <summary>Does nothing.</summary>
    public void afterLevelLoad() { }

    /// <summary>
    /// Begins the level that GameManager.CurJumpLevel names, and loads it first if necessary. After the last level, ends the
    /// scene.
    /// </summary>
    public void loadNewLevel()
    {
        if (curLevelIdx >= levelCount) allLevelLoaded();
        else if (isStreamed) StartRoutine(loadLevelDynamically());
        else loadLevelStatically(curLevelIdx);
    }

    /// <summary>Begins the level with this index, which must be part of the loaded scene. After the last level, ends the scene.</summary>
    public void loadLevelStatically(int dstLevelIdx)
    {
        if (dstLevelIdx >= LevelNum) allLevelLoaded();
        else begin(loadedLevelDatas[dstLevelIdx], dstLevelIdx < LevelNum - 1 ? loadedLevelDatas[dstLevelIdx + 1] : null);
    }

    void begin(LevelData level, LevelData? next)
    {
        (CurrentLevelData, NextLevelData) = (level, next);
        eventHelper.fireEvent(CommonEvent.ID.onLevelLoad, true);
        eventHelper.fireEvent(CommonEvent.ID.OnLocateBGRoot);
    }

    /// <summary>Called after the last level: leaves the scene for the next one.</summary>
    public void allLevelLoaded()
    {
        NextLevelData = null;
        ZLog.log("All levels are completed.");
        eventHelper.fireEvent(CommonEvent.ID.onExitGame, ExitGameReason.LoadNextScene);
    }

    /// <summary>Returns the script of the current level, or null before a level has begun.</summary>
    public List<BaseTask>? getLevelTasks() => CurrentLevelData?.taskData.getData();
    /// <summary>Returns the ground of the current level, or null before a level has begun.</summary>
    public List<TerrainBlock>? getLevelTerrainBlocks() => CurrentLevelData?.terrainBlockData.getData();
    /// <summary>Returns the ground of the current level on which swords can appear, or null before a level has begun.</summary>
    public List<TerrainBlock>? getLevelGenerateSwordTerrainBlocks() => getLevelTerrainBlocks()?.FindAll(static block => block.canGenerateSword);
    /// <summary>Returns the area in which the hero can ride a sword in the current level, or null if there is none.</summary>
    public YujianBoundary? getLevelYujianBoundary() => CurrentLevelData?.terrainBlockData.getYujianBoundaryData();
    /// <summary>Returns the active mechanisms of the current level, or null before a level has begun.</summary>
    public List<BaseGearRoot>? getLevelGears() => CurrentLevelData?.gearData.getData();
    /// <summary>Returns the enemies that the current level begins with, or null before a level has begun.</summary>
    public List<BaseEnemy>? getLevelEnemy() => CurrentLevelData?.enemyData.getData();
    /// <summary>Returns the enemies of the current level that wait until the script activates them, or null before a level has begun.</summary>
    public List<BaseEnemy>? getLevelInactiveEnemy() => CurrentLevelData?.enemyData.getInactiveEnemy();

    /// <summary>Always returns (0, 0), which means that no level limits where hounds return to.</summary>
    public Vector2 getLevelMeleeDogMovebackRange() => default;
    /// <summary>Returns whether all enemies that the current level began with are dead. Also true before a level has begun.</summary>
    public bool allLevelEnemyDie() => CurrentLevelData?.enemyData.allEnemyIsDie() != false;
    /// <summary>Returns where and how many swords appear in the current level, or null if it has no such settings.</summary>
    public LevelSwordData? getLevelSwordsData() => CurrentLevelData?.swordData;
    /// <summary>Returns the plants and the wind of the current level, or null if it has none.</summary>
    public LevelEnvironmentData? getLevelEnvironmentData() => CurrentLevelData?.environmentData;

    /// <summary>
    /// Returns the object below which new objects of this kind are created. If the level doesn't have one, returns the object of
    /// GamePlay.
    /// </summary>
    public SceneObject getRoot(LevelRootType type)
    {
        Component? holder = type switch
        {
            LevelRootType.top => CurrentLevelData,
            LevelRootType.enemy => CurrentLevelData?.enemyData,
            LevelRootType.sword => CurrentLevelData?.swordData,
            LevelRootType.gear => CurrentLevelData?.gearData,
            _ => CurrentLevelData?.environmentData,
        };
        return holder?.Object ?? GamePlay.instance!.Object;
    }
}
