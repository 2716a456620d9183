namespace Vorlane;

// The part of UserDataManager about progress: which scenes and levels are unlocked or finished, and where the hero last rested.
public sealed partial class UserDataManager
{
    static ConfigManager config => ConfigManager.Instance;
    static GameManager game => GameManager.Instance;

    /// <summary>
    /// The rest level (one with a campfire instead of enemies) that the hero has reached last. The game continues there. An
    /// invalid level if there is none.
    /// </summary>
    public GameManager.JumpLevel LatestRestLevel =>
        userInfo is { LatestRestLevel: { SceneName: { } scene } rest }
            && rest.LevelIndex < config.GetSceneConfig(rest.ChapterType, scene)?.LevelConfigs.Length ? rest : default;

    bool OnLevelStart(CommonEvent eventObj)
    {
        if (!game.IsGuideScene && !game.IsStartFromGamePlay) rememberRestLevel(game.CurJumpLevel);
        return false;
    }

    // Remembers the level if it is a rest level. Written with the next save, or at the latest when the game ends.
    void rememberRestLevel(GameManager.JumpLevel level)
    {
        if (config.CheckIsRestLevel(level)) (info.LatestRestLevel, isSaved) = (level, false);
    }

    /// <summary>
    /// Marks the current level as finished, unlocks the next one, and saves. isLoadSpecifyLevel: true to unlock
    /// GameManager.NextJumpLevel instead of the next level.
    /// </summary>
    public void OnLevelFinish(bool isLoadSpecifyLevel)
    {
        if (game.IsStartFromGamePlay || game.IsGuideScene) return;
        var level = game.CurJumpLevel;
        int sceneIndex = config.GetSceneIndex(level.ChapterType, level.SceneName);
        if (sceneIndex < 0) return;
        bool changed = false;
        var scene = openScene(level.ChapterType, sceneIndex, ref changed);
        var node = openLevel(scene, level.LevelIndex, isFinish: false, ref changed);
        if (!node.IsFinish)
        {
            changed = node.IsFinish = true;
            RaiseWornTalismans();
        }
        log("完成关卡 chapter:{0}, sceneName:{1}, level:{2}", level.ChapterType, level.SceneName, level.LevelIndex);

        int next = level.LevelIndex + 1;
        if (isLoadSpecifyLevel) openTarget(level, node, ref changed);
        else if (next < config.GetSceneLevelNum(level.ChapterType, sceneIndex))
        {
            openLevel(scene, next, isRest(level.ChapterType, sceneIndex, next), ref changed, "正常解锁关卡Chapter:{0}, Scene:{1}, Level:{2}");
            rememberRestLevel(level with { LevelIndex = next }); // otherwise, this would be saved only when she sits down there
        }
        else if (OnSceneFinish(level.ChapterType, sceneIndex) is { } opened)
        {
            if (GetSceneData(opened.ChapterType, opened.SceneIndex) is null)
            {
                info.SceneLevelDatas.Add(opened);
                changed = true;
            }
            // The player may close the game at the end of the chapter, and continues in the next one.
            rememberRestLevel(new(opened.ChapterType, config.GetSceneName(opened.ChapterType, opened.SceneIndex), 0));
        }
        Save(changed);
    }

    SceneLevelData openScene(ChapterType chapter, int sceneIndex, ref bool changed)
    {
        if (GetSceneData(chapter, sceneIndex) is { } existing) return existing;
        changed = true;
        var opened = new SceneLevelData(chapter, sceneIndex);
        info.SceneLevelDatas.Add(opened);
        return opened;
    }

    static LevelNodeData openLevel(SceneLevelData scene, int levelIndex, bool isFinish, ref bool changed, string logFormat = "")
    {
        if (scene.GetLevelNodeData(levelIndex) is { } existing) return existing;
        changed = true;
        if (logFormat.Length > 0) log(logFormat, scene.ChapterType, config.GetSceneName(scene.ChapterType, scene.SceneIndex), levelIndex);
        var opened = new LevelNodeData(levelIndex, isFinish);
        scene.LevelNodeDatas.Add(opened);
        return opened;
    }

    // Rest levels can't be won, so they are unlocked as finished.
    static bool isRest(ChapterType chapter, int sceneIndex, int levelIndex) => config.CheckIsRestLevel(chapter, sceneIndex, levelIndex);

    void openTarget(GameManager.JumpLevel level, LevelNodeData node, ref bool changed)
    {
        var target = game.NextJumpLevel;
        int sceneIndex = config.GetSceneIndex(level.ChapterType, target.SceneName);
        if (sceneIndex < 0) return;
        var scene = openScene(target.ChapterType, sceneIndex, ref changed);
        int levelNum = config.GetSceneLevelNum(target.ChapterType, sceneIndex);
        if (target.LevelIndex >= levelNum)
        {
            ZLog.ErrorFormat("指定场景下标值:{0} 超过场景的Level数:{1}", sceneIndex, levelNum);
            return;
        }
        if (target.SceneName == level.SceneName && node.ConnectLevelIndexs?.Contains(target.LevelIndex) != true)
        {
            (node.ConnectLevelIndexs ??= []).Add(target.LevelIndex);
            log("解锁下一关:{0}", target.LevelIndex);
        }
        openLevel(scene, target.LevelIndex, isRest(level.ChapterType, sceneIndex, target.LevelIndex), ref changed,
            "解锁指定关卡Chapter:{0}, Scene:{1}, Level:{2}");
        rememberRestLevel(target);
    }

    /// <summary>
    /// Creates the progress of the scene that follows a finished one, with its first level unlocked. The caller adds this
    /// progress to the save. If the finished scene was the last one of the game, marks the playthrough as finished and returns
    /// null.
    /// </summary>
    public SceneLevelData? OnSceneFinish(ChapterType chapter, int sceneIndex)
    {
        var (nextChapter, nextScene) = (chapter, sceneIndex + 1);
        if (sceneIndex != config.GetChapterMaxSceneIndex(chapter)) log("OnSceneFinish 解锁下一场景{0} {1}", chapter, nextScene);
        else
        {
            log("OnSceneFinish:{0}, {1}", chapter, sceneIndex);
            if (chapter == ChapterType.Chapter04)
            {
                IsPassGameLocal = true;
                if (!GetCurrentGameIsFinish()) DataReport.Instance.ReportGameFinish();
                SetCurrentGameFinish();
                log("已通关");
                return null;
            }
            (nextChapter, nextScene) = (chapter + 1, 0);
        }
        return new(nextChapter, nextScene,
            new LevelNodeData(0, config.LevelSceneConfigDic.ContainsKey(nextChapter) && isRest(nextChapter, nextScene, 0)));
    }

    // ---- questions

    /// <summary>Returns the saved progress of a scene, or null while the scene is locked. sceneIndex is counted from 0 within the chapter.</summary>
    public SceneLevelData? GetSceneData(ChapterType chapter, int sceneIndex) =>
        info.SceneLevelDatas.Find(scene => scene.ChapterType == chapter && scene.SceneIndex == sceneIndex);

    /// <summary>Returns true if any scene of the chapter is unlocked.</summary>
    public bool CheckChapterIsUnlock(ChapterType chapter) => info.SceneLevelDatas.Exists(scene => scene.ChapterType == chapter);

    /// <summary>Returns true if the scene is unlocked.</summary>
    public bool CheckSceneIsCanOpen(ChapterType chapter, int sceneIndex) => GetSceneData(chapter, sceneIndex) is not null;

    /// <summary>Returns the progress of the scene that was unlocked last.</summary>
    public SceneLevelData GetLatestSceneData() => info.SceneLevelDatas[^1];

    /// <summary>Returns the chapter of the scene that was unlocked last.</summary>
    public ChapterType GetLatestChapter() => GetLatestSceneData().ChapterType;

    /// <summary>Returns true if this level of the scene is unlocked. levelIndex: counted from 0 within the scene.</summary>
    public bool CheckLevelIsUnlock(SceneLevelData scene, int levelIndex) => scene.GetLevelNodeData(levelIndex) is not null;

    /// <summary>Despite its name, only compares numbers: returns true if more than levelIndex levels of the scene are unlocked.</summary>
    public bool CheckLevelIsUnlock(ChapterType chapter, int sceneIndex, int levelIndex) =>
        GetSceneData(chapter, sceneIndex)?.LevelNodeDatas.Count > levelIndex;

    /// <summary>
    /// Returns true if this level of the scene was finished. A rest level (one with a campfire instead of enemies) counts as
    /// finished as soon as it is unlocked. levelIndex: counted from 0 within the scene.
    /// </summary>
    public bool CheckLevelIsFinish(SceneLevelData scene, int levelIndex) => scene.GetLevelNodeData(levelIndex)?.IsFinish == true;

    /// <summary>Returns the saved progress of a level, or null while the level is locked.</summary>
    public LevelNodeData? GetLevelNodeData(ChapterType chapter, int sceneIndex, int levelIndex) =>
        GetSceneData(chapter, sceneIndex)?.GetLevelNodeData(levelIndex);

    /// <summary>Returns the saved progress of a level. Returns null and logs an error while the level is locked.</summary>
    public LevelNodeData? GetLevelNodeData(SceneLevelData scene, int levelIndex)
    {
        var node = scene.GetLevelNodeData(levelIndex);
        if (node is null) ZLog.ErrorFormat("GetLevelNodeData {0}, levelIndex:{1}", scene.SceneIndex, levelIndex);
        return node;
    }

    /// <summary>Returns true if this is the newest unlocked level of the newest unlocked scene.</summary>
    public bool CheckIsLastedLevel(ChapterType chapter, int sceneIndex, int levelIndex) =>
        GetLatestSceneData() is { LevelNodeDatas: [.., var last] } scene
        && scene.ChapterType == chapter && scene.SceneIndex == sceneIndex && last.LevelIndex == levelIndex;

    /// <summary>Returns the progress of the scene that follows the current one in the order of unlocking. Null if no scene follows.</summary>
    public SceneLevelData? GetNextSceneData()
    {
        var level = game.CurJumpLevel;
        if (level.ChapterType == ChapterType.None) return null;
        int sceneIndex = config.GetSceneIndex(level.ChapterType, level.SceneName);
        int index = info.SceneLevelDatas.FindIndex(scene => scene.ChapterType == level.ChapterType && scene.SceneIndex == sceneIndex);
        return index >= 0 && index + 1 < info.SceneLevelDatas.Count ? info.SceneLevelDatas[index + 1] : null;
    }

    /// <summary>Returns true if the current scene is the last one of its chapter.</summary>
    public bool IsChapterEnd() =>
        config.LevelSceneConfigDic.TryGetValue(game.CurJumpLevel.ChapterType, out var scenes)
            && scenes[^1].LevelSceneName == game.CurJumpLevel.SceneName;

    /// <summary>Returns true if the scene has an unlocked rest level (one with a campfire instead of enemies).</summary>
    public bool CheckHasUnlockRestLevel(ChapterType chapter, int sceneIndex) =>
        GetSceneData(chapter, sceneIndex)?.LevelNodeDatas.Exists(node => node.IsFinish && isRest(chapter, sceneIndex, node.LevelIndex)) == true;

    /// <summary>Returns true if any rest level (one with a campfire instead of enemies) is unlocked.</summary>
    public bool HasRestLevelUnlock() => info.SceneLevelDatas.Exists(scene => CheckHasUnlockRestLevel(scene.ChapterType, scene.SceneIndex));

    /// <summary>
    /// Returns the rest level (one with a campfire instead of enemies) that was unlocked last, even if the hero was never there.
    /// An invalid level if there is none.
    /// </summary>
    public GameManager.JumpLevel GetLatesdRestLevel()
    {
        foreach (var scene in info.SceneLevelDatas.AsEnumerable().Reverse())
            if (scene.LevelNodeDatas.FindLast(node => isRest(scene.ChapterType, scene.SceneIndex, node.LevelIndex)) is { } node)
                return new(scene.ChapterType, config.GetSceneName(scene.ChapterType, scene.SceneIndex), node.LevelIndex);
        return default;
    }

    /// <summary>Returns the rest level (one with a campfire instead of enemies) where a new playthrough begins.</summary>
    public GameManager.JumpLevel GetFirstRestLevel()
    {
        if (userInfo is { SceneLevelDatas: [var first, ..] })
            foreach (var node in first.LevelNodeDatas)
                if (isRest(first.ChapterType, first.SceneIndex, node.LevelIndex))
                    return new(first.ChapterType, config.GetSceneName(first.ChapterType, first.SceneIndex), node.LevelIndex);
        return new(ChapterType.Chapter01, "1_Guide", 1);
    }

    /// <summary>Returns true if the current playthrough was finished.</summary>
    public bool GetCurrentGameIsFinish() => info.IsGameFinishs is [.., true];

    /// <summary>Marks the current playthrough as finished. Doesn't save.</summary>
    public void SetCurrentGameFinish()
    {
        if (info.IsGameFinishs.Count > 0) info.IsGameFinishs[^1] = true;
    }

    // ---- a new playthrough, and shortcuts for testers

    /// <summary>
    /// Starts the next playthrough and saves. Resets levels, script steps, mechanisms and story events. Sword souls, skills,
    /// talismans, unlocked stories and the difficulty stay.
    /// </summary>
    public void StartNextGame()
    {
        (IsEvilSoulDiskEnd, IsEvilSoulDiskEndPassGame) = (false, false);
        if (info.KillEnemyNumDic.ContainsKey(nameof(EnemyType.NPC_Juhunpan))) info.KillEnemyNumDic[nameof(EnemyType.NPC_Juhunpan)] = 1;
        info.StoryMarks.Clear();
        info.SceneLevelDatas.Clear();
        info.HaveBeenRunLevelTasks.Clear();
        info.CacheTriggerGearIDs.Clear();
        info.LatestRestLevel = default;
        info.SceneLevelDatas.Add(new(ChapterType.Chapter01, 0, new LevelNodeData(0, false)));
        info.IsGameFinishs.Add(false);
        Save(true);
        DataReport.Instance.ReportStartSecondGame(info.IsGameFinishs.Count);
    }

    /// <summary>
    /// For testers: unlocks all levels of the given chapter, and the first level of the next one. Despite the name, the chapter
    /// can be any. isFinish: true to mark the chapter's levels as finished, too. Doesn't save.
    /// </summary>
    public void UnlockFirstChapter(ChapterType chapter, bool isFinish = false)
    {
        bool changed = false;
        info.ChapterStates.TryAdd(chapter.ToString(), true);
        for (int i = 0; i <= config.GetChapterMaxSceneIndex(chapter); i++) openAllLevels(openScene(chapter, i, ref changed), isFinish);
        if (chapter < ChapterType.Chapter04) openLevel(openScene(chapter + 1, 0, ref changed), 0, isFinish: false, ref changed);
        log("解锁{0}所有关卡成功", chapter);
    }

    /// <summary>
    /// For testers: unlocks the first scene of the second chapter, with all its levels. Also unlocks the chapter's second scene,
    /// but none of its levels. Doesn't save.
    /// </summary>
    public void UnlockHuangQuan()
    {
        bool changed = false;
        openAllLevels(openScene(ChapterType.Chapter02, 0, ref changed), isFinish: false);
        openScene(ChapterType.Chapter02, 1, ref changed);
    }

    static void openAllLevels(SceneLevelData scene, bool isFinish)
    {
        bool changed = false;
        for (int i = 0; i < config.GetSceneLevelNum(scene.ChapterType, scene.SceneIndex); i++)
            openLevel(scene, i, isFinish, ref changed).IsFinish |= isFinish;
    }
}
