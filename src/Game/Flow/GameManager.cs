namespace Vorlane;

/// <summary>Keeps what outlives a level scene: the current, the previous and the next level, the hero's health, and how often she has died.</summary>
public sealed class GameManager : ApplicationSingleton<GameManager>
{
    /// <summary>Names a level: its chapter, its scene and its index within the scene. Without a scene name, stands for no level.</summary>
    public record struct JumpLevel(ChapterType ChapterType, string? SceneName, int LevelIndex)
    {
        /// <summary>The scene's name and the level's index as one text, under which deaths are counted.</summary>
        public readonly string LevelKey => StringHelper.Format("{0}_{1}", SceneName, LevelIndex);

        /// <summary>True if all three parts are set. The level itself may still not exist.</summary>
        public readonly bool IsValid() => ChapterType != ChapterType.None && !string.IsNullOrEmpty(SceneName) && LevelIndex >= 0;

        /// <summary>Returns the chapter, the scene and the index as text for the log.</summary>
        public override readonly string ToString() =>
            StringHelper.Format("ChapterType:{0}, SceneName:{1}, LevelIndex:{2}", ChapterType, SceneName, LevelIndex);
    }

    JumpLevel preJumpLevel, curJumpLevel, nextJumpLevel, beforeEnterGuideLevel;
    readonly Dictionary<string, int> levelContinuousDeathCounts = [];

    /// <summary>Chapter and scene of the level that was played before. Its LevelIndex is always 0.</summary>
    public JumpLevel PreJumpLevel => preJumpLevel;

    /// <summary>The level that is being played or loaded. In the hub, usually still the last one that was played.</summary>
    public JumpLevel CurJumpLevel => curJumpLevel;

    /// <summary>
    /// The level to which the game goes next, because the player has chosen it by an exit or on the map. Not valid
    /// (<see cref="JumpLevel.IsValid"/>) if he hasn't chosen any in this scene.
    /// </summary>
    public JumpLevel NextJumpLevel => nextJumpLevel;

    /// <summary>True if the scene was opened directly, for a test. Progress isn't saved then.</summary>
    public bool IsStartFromGamePlay;

    /// <summary>
    /// True once a level was finished or reloaded in this session. From then on, each level scene begins with <see cref="HeroHealthCache"/>
    /// instead of full health.
    /// </summary>
    public bool IsReStartLevel;

    /// <summary>The hero's health when she last entered a level, rested or took an exit.</summary>
    public int HeroHealthCache;

    /// <summary>If true, the hero takes no damage. Set by the developer tools.</summary>
    public bool IsInvincible;

    /// <summary>True in a guide scene, where the player tries a skill before returning to the level.</summary>
    public bool IsGuideScene { get; private set; }

    /// <summary>The skill that the guide scene teaches.</summary>
    public HeroSkillType GuideSceneSkillType { get; private set; }

    /// <summary>
    /// Story mark of the exit that the player has taken last at a crossroads: a name that scripts can check later. Empty if the
    /// exit has none. Nothing reads this field, because scripts check <see cref="CacheNextStoryIDs"/>.
    /// </summary>
    public string CacheNextStoryID = "";

    /// <summary>
    /// Story marks of the exits that the player has taken at crossroads in this session: names that scripts can check later. A
    /// successful check by a CheckStoryMarkTask clears the whole list.
    /// </summary>
    public List<string> CacheNextStoryIDs { get; } = [];

    /// <summary>The panels that were open when a guide scene began. They are opened again afterwards.</summary>
    public LinkedList<UI_Panel> CachePanels { get; } = [];

    /// <summary>
    /// Returns whether <see cref="CacheNextStoryIDs"/> contains this story mark. For marks in the save, use
    /// <see cref="UserDataManager.CheckStoryMark"/>.
    /// </summary>
    public bool CheckStoryMark(string storyID) => CacheNextStoryIDs.Contains(storyID);

    /// <summary>Prepares the daily log: it is written to its file when the application is paused, without entries below the level Info.</summary>
    protected override void Wake()
    {
        base.Wake();
        if (App.Current.Platform.Window is { } window) App.Current.Journal.Info("Screen RefreshRate: " + window.RefreshRate);
        YelvikDebug.LogLevel = YelvikDebug.TLogLevel.Info;
        App.Current.PauseChanged += OnApplicationPause;
    }

    /// <summary>Stops listening to pauses of the application.</summary>
    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        App.Current.PauseChanged -= OnApplicationPause;
    }

    static void OnApplicationPause(bool pause)
    {
        YelvikDebug.Log("OnApplicationPause : " + pause);
        if (pause) YelvikDebug.Save();
    }

    // ---- targets

    /// <summary>Sets the current level. Stores the old level's chapter and scene in <see cref="PreJumpLevel"/>, but not its index.</summary>
    public void SetCurJumpLevel(JumpLevel jumpLevel)
    {
        SetPreJumpLevel(curJumpLevel);
        curJumpLevel = jumpLevel;
    }

    /// <summary>
    /// Changes parts of the current level. None, "" and -1 leave a part as it is. If a chapter or a scene is given, stores the
    /// old chapter and scene in <see cref="PreJumpLevel"/>, but not the old index.
    /// </summary>
    public void SetCurJumpLevel(ChapterType chapterType, string? sceneName, int levelIndex)
    {
        if (chapterType != ChapterType.None || sceneName != "" || levelIndex < 0) SetPreJumpLevel(curJumpLevel);
        if (chapterType != ChapterType.None) curJumpLevel.ChapterType = chapterType;
        if (sceneName != "") curJumpLevel.SceneName = sceneName;
        if (levelIndex != -1) curJumpLevel.LevelIndex = levelIndex;
    }

    /// <summary>Stores the chapter and the scene of the given level in <see cref="PreJumpLevel"/>. Ignores the level's index.</summary>
    public void SetPreJumpLevel(JumpLevel jumpLevel) =>
        (preJumpLevel.ChapterType, preJumpLevel.SceneName) = (jumpLevel.ChapterType, jumpLevel.SceneName);

    /// <summary>
    /// Changes chapter, scene or index of the next level. None, "", null and -1 leave a part unchanged. If no next level is set
    /// yet, the call begins with a copy of the current level.
    /// </summary>
    public void SetNextJumpLevel(ChapterType chapterType, string? sceneName, int levelIndex)
    {
        if (!nextJumpLevel.IsValid()) nextJumpLevel = curJumpLevel;
        if (chapterType != ChapterType.None) nextJumpLevel.ChapterType = chapterType;
        if (!string.IsNullOrEmpty(sceneName)) nextJumpLevel.SceneName = sceneName;
        if (levelIndex != -1) nextJumpLevel.LevelIndex = levelIndex;
    }

    /// <summary>Forgets the next level, as if no exit had been taken.</summary>
    public void ResetNextJumpLevel() => nextJumpLevel = new(ChapterType.None, "", -1);

    /// <summary>
    /// Despite its name, sets the current level: to the last one with a campfire that the player has reached, if there is any.
    /// Called after a defeat. Doesn't load the level. The returned value is always true, and has no meaning.
    /// </summary>
    public bool GetPreviousLevel()
    {
        SetPreJumpLevel(curJumpLevel);
        var restLevel = UserDataManager.Instance.LatestRestLevel;
        if (restLevel.IsValid()) (curJumpLevel, IsStartFromGamePlay) = (restLevel, false);
        return true;
    }

    // ---- guide scenes

    /// <summary>
    /// Leaves the current level for a guide scene, which teaches the given skill. The player returns from there by
    /// <see cref="JumpToPreviousScene"/>.
    /// </summary>
    public void JumpToGuideScene(string sceneName, HeroSkillType heroSkillType)
    {
        GuideSceneSkillType = heroSkillType;
        foreach (var panel in UIPanelManager.Instance.PanelStack)
            if (panel.Type != UIPanelType.InGame) CachePanels.AddFirst(panel);
        beforeEnterGuideLevel = curJumpLevel;
        SetCurJumpLevel(curJumpLevel.ChapterType, sceneName, 0);
        IsGuideScene = true;
        ScreenManager.Instance.LoadScene(sceneName);
    }

    /// <summary>Starts the guide scene again from its beginning.</summary>
    public void ReloadGuideScene()
    {
        curJumpLevel.LevelIndex = 0;
        IsGuideScene = true;
        ScreenManager.Instance.LoadScene(curJumpLevel.SceneName!);
    }

    /// <summary>Returns from a guide scene to the level where the player was before.</summary>
    public void JumpToPreviousScene()
    {
        IsGuideScene = false;
        curJumpLevel = beforeEnterGuideLevel;
        ScreenManager.Instance.LoadScene(curJumpLevel.SceneName!);
    }

    /// <summary>
    /// Call this when the player leaves a guide scene (a lesson for a skill) without returning to the level where he was before.
    /// Sets IsGuideScene to false and clears CachePanels. Doesn't load the next scene.
    /// </summary>
    public void ForgetGuideScene()
    {
        IsGuideScene = false;
        CachePanels.Clear();
    }

    // ---- deaths, and the offer of a lower difficulty

    // Below the easiest difficulty there is nothing to offer, and the number of offers is limited.
    static bool canOfferLowerDifficulty => UserDataManager.Instance.GetUserInfo()!.gameDiffLevel != UserDataManager.DiffLevel.easy
        && UserDataManager.Instance.GetUserInfo()!.PopupDownDiffLevelTimes <= ConfigManager.Instance.CommonConfig.PopupDiffLevelTipsLimit;

    /// <summary>
    /// Number of deaths in a row in the current level. After several deaths, the game offers a lower difficulty. Deaths aren't
    /// counted on the easiest difficulty, or once the offer has been made often enough.
    /// </summary>
    public int LevelContinuousDeathCount => levelContinuousDeathCounts.GetValueOrDefault(curJumpLevel.LevelKey);

    /// <summary>
    /// Counts a death in the current level. Does nothing if the game can't offer a lower difficulty, for example on the easiest
    /// one.
    /// </summary>
    public void AddDeathCount()
    {
        if (canOfferLowerDifficulty) levelContinuousDeathCounts[curJumpLevel.LevelKey] = LevelContinuousDeathCount + 1;
    }

    /// <summary>Sets the number of deaths to 0 for all levels.</summary>
    public void ResetDeathCount() => levelContinuousDeathCounts.Clear();

    /// <summary>
    /// Returns whether to offer the player a lower difficulty now, after many deaths. If so, also counts the offer and resets the
    /// deaths.
    /// </summary>
    public bool IsCanPopupDownDiffLevelTips()
    {
        if (!canOfferLowerDifficulty || LevelContinuousDeathCount < ConfigManager.Instance.CommonConfig.ContinuousDeathLimit) return false;
        ResetDeathCount();
        UserDataManager.Instance.CountDifficultyOffer();
        return true;
    }
}
