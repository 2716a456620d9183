namespace Vorlane;

/// <summary>
/// Selects an object of the current level, below which new objects are created. top: the level itself. enemy, sword, gear
/// (mechanisms), env (plants): the common parent of such objects. misc: the same as env.
/// </summary>
public enum LevelRootType { top, misc, enemy, sword, gear, env }

/// <summary>
/// Manages the levels of the loaded scene, which the player passes one after the other. <see cref="GameManager.CurJumpLevel"/>
/// decides which is the current one.
/// </summary>
public sealed partial class LevelManager : Component, IManager
{
    [Authored] SceneObject levelDataRoot = null!;

    readonly EventHelper eventHelper = new();
    List<LevelData> loadedLevelDatas = [];

    /// <summary>Index of the current level in the scene, from 0.</summary>
    public int curLevelIdx => GameManager.Instance.CurJumpLevel.LevelIndex;

    /// <summary>Number of levels in the scene, including those that aren't loaded.</summary>
    public int levelCount => isStreamed ? _LevelNames.Length : LevelNum;

    /// <summary>Number of levels that are loaded now.</summary>
    public int LevelNum => loadedLevelDatas.Count;

    /// <summary>The level that is being played. Null until the first one is loaded.</summary>
    public LevelData? CurrentLevelData { get; private set; }

    /// <summary>The level that follows the current one. Null if that was the last, or if the next isn't loaded.</summary>
    public LevelData? NextLevelData { get; private set; }

    /// <summary>Only returns whether the scene has another level after the current one. Doesn't go there.</summary>
    public bool NextLevel() => curLevelIdx < levelCount - 1;

    /// <summary>
    /// Finds the levels of the scene, and deactivates the enemies of all but the current one. If the scene was opened directly
    /// instead of from the hub, also chooses the current level.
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

    /// <summary>Deactivates the enemies of all levels but the current one. They return at the latest when their level begins.</summary>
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
    /// Makes the level in <see cref="GameManager.CurJumpLevel"/> the current one, and fires onLevelLoad. If the level is a scene
    /// of its own, that scene is loaded first, which takes several frames. After the last level, the game goes on to the next
    /// scene instead.
    /// </summary>
    public void loadNewLevel()
    {
        if (curLevelIdx >= levelCount) allLevelLoaded();
        else if (isStreamed) StartRoutine(loadLevelDynamically());
        else loadLevelStatically(curLevelIdx);
    }

    /// <summary>
    /// Makes a level of this scene the current one. Despite the method's name, the level must be loaded already. dstLevelIdx: its
    /// index in the scene, from 0.
    /// </summary>
    public void loadLevelStatically(int dstLevelIdx)
    {
        if (dstLevelIdx >= LevelNum) allLevelLoaded();
        else begin(loadedLevelDatas[dstLevelIdx], dstLevelIdx < LevelNum - 1 ? loadedLevelDatas[dstLevelIdx + 1] : null);
    }

    void begin(LevelData level, LevelData? nextLevel)
    {
        (CurrentLevelData, NextLevelData) = (level, nextLevel);
        eventHelper.fireEvent(CommonEvent.ID.onLevelLoad, true);
        eventHelper.fireEvent(CommonEvent.ID.OnLocateBGRoot);
    }

    /// <summary>Ends this scene and goes on to the next scene. Called when no level is left.</summary>
    public void allLevelLoaded()
    {
        NextLevelData = null;
        ZLog.log("All levels are completed.");
        eventHelper.fireEvent(CommonEvent.ID.onExitGame, ExitGameReason.LoadNextScene);
    }

    /// <summary>Returns the tasks of the current level's script, or null before the first level is loaded.</summary>
    public List<BaseTask>? getLevelTasks() => CurrentLevelData?.taskData.getData();

    /// <summary>Returns the active ground of the current level, or null before the first level is loaded.</summary>
    public List<TerrainBlock>? getLevelTerrainBlocks() => CurrentLevelData?.terrainBlockData.getData();

    /// <summary>Returns the ground of the current level on which swords can appear, in a new list. Null before the first level is loaded.</summary>
    public List<TerrainBlock>? getLevelGenerateSwordTerrainBlocks() => getLevelTerrainBlocks()?.FindAll(static block => block.canGenerateSword);

    /// <summary>Returns the area in which the hero can ride a sword in the current level, or null if there is none.</summary>
    public YujianBoundary? getLevelYujianBoundary() => CurrentLevelData?.terrainBlockData.getYujianBoundaryData();

    /// <summary>Returns the active mechanisms of the current level, or null before the first level is loaded.</summary>
    public List<BaseGearRoot>? getLevelGears() => CurrentLevelData?.gearData.getData();

    /// <summary>
    /// Returns the active enemies of the current level, in a new list. Null before the first level is loaded. Side effect:
    /// <see cref="allLevelEnemyDie"/> checks exactly these enemies from now on.
    /// </summary>
    public List<BaseEnemy>? getLevelEnemy() => CurrentLevelData?.enemyData.getData();

    /// <summary>
    /// Returns the inactive enemies of the current level, which wait until its script puts them into play. Null before the first
    /// level is loaded.
    /// </summary>
    public List<BaseEnemy>? getLevelInactiveEnemy() => CurrentLevelData?.enemyData.getInactiveEnemy();

    /// <summary>Has no effect. Always returns (0, 0).</summary>
    public Vector2 getLevelMeleeDogMovebackRange() => default;

    /// <summary>
    /// Returns true if all enemies of the current level are dead. Only checks those that <see cref="getLevelEnemy"/> returned in
    /// its last call: enemies that were created later don't count. Also true before the first level is loaded.
    /// </summary>
    public bool allLevelEnemyDie() => CurrentLevelData?.enemyData.allEnemyIsDie() != false;

    /// <summary>Returns the current level's settings for its swords: where and how many appear. Null if the level has none.</summary>
    public LevelSwordData? getLevelSwordsData() => CurrentLevelData?.swordData;

    /// <summary>Returns the parent object of the current level's plants, with the settings of its wind. Null if the level has none.</summary>
    public LevelEnvironmentData? getLevelEnvironmentData() => CurrentLevelData?.environmentData;

    /// <summary>
    /// Returns the object of the current level below which new objects of this kind are created. If the level has no such object,
    /// returns the object of GamePlay.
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
