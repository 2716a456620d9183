namespace Vorlane;

/// Remembers, across scenes, where the player is, where he goes next, and what a level takes over from the one before.
public sealed class GameManager : ApplicationSingleton<GameManager>
{
    /// A level as somewhere to go.
    public record struct JumpLevel(ChapterType ChapterType, string? SceneName, int LevelIndex)
    {
        public readonly string LevelKey => StringHelper.Format("{0}_{1}", SceneName, LevelIndex);
        public readonly bool IsValid() => ChapterType != ChapterType.None && !string.IsNullOrEmpty(SceneName) && LevelIndex >= 0;

        public override readonly string ToString() =>
            StringHelper.Format("ChapterType:{0}, SceneName:{1}, LevelIndex:{2}", ChapterType, SceneName, LevelIndex);
    }

    JumpLevel preJumpLevel, curJumpLevel, nextJumpLevel, beforeEnterGuideLevel;
    readonly Dictionary<string, int> levelContinuousDeathCounts = [];

    public JumpLevel PreJumpLevel => preJumpLevel;
    public JumpLevel CurJumpLevel => curJumpLevel;
    public JumpLevel NextJumpLevel => nextJumpLevel;

    /// The level scene was opened directly: progress is not written.
    public bool IsStartFromGamePlay;

    /// Has been set since the second level of this run: from then on she begins each with the health that she had.
    public bool IsReStartLevel;
    public int HeroHealthCache;
    public bool IsInvincible;

    public bool IsGuideScene { get; private set; }
    public HeroSkillType GuideSceneSkillType { get; private set; }

    /// The last of them, from the maze stone that leads on.
    public string CacheNextStoryID = "";

    /// Marks of the story that last as long as the game runs.
    public List<string> CacheNextStoryIDs { get; } = [];

    /// The panels that a guide scene covers, to be shown again after it.
    public LinkedList<UI_Panel> CachePanels { get; } = [];

    public bool CheckStoryMark(string storyID) => CacheNextStoryIDs.Contains(storyID);

    protected override void Wake()
    {
        base.Wake();
        if (App.Current.Platform.Window is { } window) App.Current.Journal.Info("Screen RefreshRate: " + window.RefreshRate);
        YelvikDebug.LogLevel = YelvikDebug.TLogLevel.Info;
        App.Current.PauseChanged += OnApplicationPause;
    }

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

    public void SetCurJumpLevel(JumpLevel jumpLevel)
    {
        SetPreJumpLevel(curJumpLevel);
        curJumpLevel = jumpLevel;
    }

    /// Changes only what is given: None, "" and -1 leave a part as it is.
    public void SetCurJumpLevel(ChapterType chapterType, string? sceneName, int levelIndex)
    {
        if (chapterType != ChapterType.None || sceneName != "" || levelIndex < 0) SetPreJumpLevel(curJumpLevel);
        if (chapterType != ChapterType.None) curJumpLevel.ChapterType = chapterType;
        if (sceneName != "") curJumpLevel.SceneName = sceneName;
        if (levelIndex != -1) curJumpLevel.LevelIndex = levelIndex;
    }

    public void SetPreJumpLevel(JumpLevel jumpLevel) =>
        (preJumpLevel.ChapterType, preJumpLevel.SceneName) = (jumpLevel.ChapterType, jumpLevel.SceneName);

    /// As above; without a target yet, what is not given is that of the current level.
    public void SetNextJumpLevel(ChapterType chapterType, string? sceneName, int levelIndex)
    {
        if (!nextJumpLevel.IsValid()) nextJumpLevel = curJumpLevel;
        if (chapterType != ChapterType.None) nextJumpLevel.ChapterType = chapterType;
        if (!string.IsNullOrEmpty(sceneName)) nextJumpLevel.SceneName = sceneName;
        if (levelIndex != -1) nextJumpLevel.LevelIndex = levelIndex;
    }

    public void ResetNextJumpLevel() => nextJumpLevel = new(ChapterType.None, "", -1);

    /// Back to the last rest level, also from a yard, and there progress counts again; where none was recorded yet, the current level starts again.
    public bool GetPreviousLevel()
    {
        SetPreJumpLevel(curJumpLevel);
        var rest = UserDataManager.Instance.LatestRestLevel;
        if (rest.IsValid()) (curJumpLevel, IsStartFromGamePlay) = (rest, false);
        return true;
    }

    // ---- guide scenes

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

    public void ReloadGuideScene()
    {
        curJumpLevel.LevelIndex = 0;
        IsGuideScene = true;
        ScreenManager.Instance.LoadScene(curJumpLevel.SceneName!);
    }

    public void JumpToPreviousScene()
    {
        IsGuideScene = false;
        curJumpLevel = beforeEnterGuideLevel;
        ScreenManager.Instance.LoadScene(curJumpLevel.SceneName!);
    }

    public void ForgetLevelBeforeGuide()
    {
        IsGuideScene = false;
        CachePanels.Clear();
    }

    // ---- deaths, and the offer of a lower difficulty

    static bool mayOffer => UserDataManager.Instance.GetUserInfo()!.gameDiffLevel != UserDataManager.DiffLevel.easy
        && UserDataManager.Instance.GetUserInfo()!.PopupDownDiffLevelTimes <= ConfigManager.Instance.CommonConfig.PopupDiffLevelTipsLimit;

    public int LevelContinuousDeathCount => levelContinuousDeathCounts.GetValueOrDefault(curJumpLevel.LevelKey);

    public void AddDeathCount()
    {
        if (mayOffer) levelContinuousDeathCounts[curJumpLevel.LevelKey] = LevelContinuousDeathCount + 1;
    }

    public void ResetDeathCount() => levelContinuousDeathCounts.Clear();

    /// Says yes once for each run of deaths, and not for ever.
    public bool IsCanPopupDownDiffLevelTips()
    {
        if (!mayOffer || LevelContinuousDeathCount < ConfigManager.Instance.CommonConfig.ContinuousDeathLimit) return false;
        ResetDeathCount();
        UserDataManager.Instance.CountOffer();
        return true;
    }
}
