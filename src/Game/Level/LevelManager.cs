namespace Vorlane;

public enum LevelRootType { top, misc, enemy, sword, gear, env }

/// The levels of the loaded scene, side by side. The current one is that of the jump target. Those of a long scene may be scenes of
/// their own: then only the current one and its neighbours are there.
public sealed partial class LevelManager : Component, IManager
{
    [Authored] SceneObject levelDataRoot = null!;

    readonly EventHelper eventHelper = new();
    List<LevelData> loadedLevelDatas = [];

    public int curLevelIdx => GameManager.Instance.CurJumpLevel.LevelIndex;

    /// How many levels the scene has, and how many of them are there now.
    public int levelCount => isStreamed ? _LevelNames.Length : LevelNum;
    public int LevelNum => loadedLevelDatas.Count;
    public LevelData? CurrentLevelData { get; private set; }
    public LevelData? NextLevelData { get; private set; }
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

    /// Those of the next level are shown when it is prepared.
    public void TempHideOtherLevelEnemy()
    {
        for (int i = 0; i < loadedLevelDatas.Count; i++)
            if (i != curLevelIdx) loadedLevelDatas[i].HideEnemys();
    }

    public void unInit() { }
    public void afterLevelLoad() { }

    /// Behind the last one the scene ends.
    public void loadNewLevel()
    {
        if (curLevelIdx >= levelCount) allLevelLoaded();
        else if (isStreamed) StartRoutine(loadLevelDynamically());
        else loadLevelStatically(curLevelIdx);
    }

    /// All levels lie in the scene already: one of them becomes the current one.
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

    /// Between which places hounds may go home. No level limits that.
    public Vector2 getLevelMeleeDogMovebackRange() => default;
    public bool allLevelEnemyDie() => CurrentLevelData?.enemyData.allEnemyIsDie() != false;
    public LevelSwordData? getLevelSwordsData() => CurrentLevelData?.swordData;
    public LevelEnvironmentData? getLevelEnvironmentData() => CurrentLevelData?.environmentData;

    /// Where something of that kind belongs; without such a holder, the level root's own object.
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
