namespace Vorlane;

/// <summary>The groups of objects in a level, for <see cref="LevelManager.getRoot"/>.</summary>
public enum LevelRootType { top, misc, enemy, sword, gear, env }

/// <summary>
/// Manages the levels of the loaded scene. The current level is the one that GameManager.CurJumpLevel names. If the levels are
/// separate scenes, only the current one and its neighbours are loaded.
/// </summary>
public sealed partial class LevelManager : Component, IManager
{
    [Authored] SceneObject levelDataRoot = null!;

    readonly EventHelper eventHelper = new();
    List<LevelData> loadedLevelDatas = [];

    public int curLevelIdx => GameManager.Instance.CurJumpLevel.LevelIndex;

    /// <summary>Number of levels in the scene, including those that aren't loaded.</summary>
    public int levelCount => isStreamed ? _LevelNames.Length : LevelNum;

    /// <summary>Number of levels that are loaded now.</summary>
    public int LevelNum => loadedLevelDatas.Count;

    /// <summary>Null until a level has begun.</summary>
    public LevelData? CurrentLevelData { get; private set; }

    /// <summary>The level after the current one. Null after the last level, or if the next one isn't loaded.</summary>
    public LevelData? NextLevelData { get; private set; }

    /// <summary>Returns whether the scene has another level after the current one.</summary>
    public bool NextLevel() => curLevelIdx < levelCount - 1;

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

    /// <summary>
    /// Deactivates the enemies of all levels but the current one. Those of the next level are activated when it is prepared.
    /// </summary>
    public void TempHideOtherLevelEnemy()
    {
        for (int i = 0; i < loadedLevelDatas.Count; i++)
            if (i != curLevelIdx) loadedLevelDatas[i].HideEnemys();
    }

    public void unInit() { }
    public void afterLevelLoad() { }

    /// <summary>Begins the level that GameManager.CurJumpLevel names, or ends the scene if there are no more levels.</summary>
    public void loadNewLevel()
    {
        if (curLevelIdx >= levelCount) allLevelLoaded();
        else if (isStreamed) StartRoutine(loadLevelDynamically());
        else loadLevelStatically(curLevelIdx);
    }

    /// <summary>Begins a level that is part of the loaded scene, or ends the scene if there are no more levels.</summary>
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

    /// <summary>Ends the scene after its last level and requests the next scene.</summary>
    public void allLevelLoaded()
    {
        NextLevelData = null;
        ZLog.log("All levels are completed.");
        eventHelper.fireEvent(CommonEvent.ID.onExitGame, ExitGameReason.LoadNextScene);
    }

    public List<BaseTask>? getLevelTasks() => CurrentLevelData?.taskData.getData();
    public List<TerrainBlock>? getLevelTerrainBlocks() => CurrentLevelData?.terrainBlockData.getData();
    public List<TerrainBlock>? getLevelGenerateSwordTerrainBlocks() => getLevelTerrainBlocks()?.FindAll(static block => block.canGenerateSword);
    public YujianBoundary? getLevelYujianBoundary() => CurrentLevelData?.terrainBlockData.getYujianBoundaryData();
    public List<BaseGearRoot>? getLevelGears() => CurrentLevelData?.gearData.getData();
    public List<BaseEnemy>? getLevelEnemy() => CurrentLevelData?.enemyData.getData();
    public List<BaseEnemy>? getLevelInactiveEnemy() => CurrentLevelData?.enemyData.getInactiveEnemy();

    /// <summary>The range on the x axis in which hounds may return to their place. (0, 0) means that no level limits it.</summary>
    public Vector2 getLevelMeleeDogMovebackRange() => default;
    public bool allLevelEnemyDie() => CurrentLevelData?.enemyData.allEnemyIsDie() != false;
    public LevelSwordData? getLevelSwordsData() => CurrentLevelData?.swordData;
    public LevelEnvironmentData? getLevelEnvironmentData() => CurrentLevelData?.environmentData;

    /// <summary>
    /// Returns the object below which new things of this kind are created. If the level doesn't have one, returns that of GamePlay.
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
