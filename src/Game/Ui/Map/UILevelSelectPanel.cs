namespace Vorlane;

/// <summary>The levels of a scene on the map, with lines between those that the player has reached.</summary>
public sealed class UILevelSelectPanel : Component
{
    [Authored] readonly Button _BGButton = null!;
    [Authored] readonly SceneObject _UILineParent = null!, _Levels = null!;
    [Authored] readonly Prefab<UILevelButton> button = new("map/level");
    [Authored] readonly Prefab<MapLevelLine> line = new("map/line");

    /// <summary>Points of the path on which the levels lie, from the first to the last. The levels are spread evenly along it.</summary>
    [Authored] readonly Vector2[] way = null!;

    /// <summary>Seconds between the names of two levels, which appear one after the other.</summary>
    [Authored] readonly float writing = .06f;

    readonly List<UILevelButton> levelButtons = []; // in the order of the levels
    readonly List<MapLevelLine> lines = [];
    int linesUsed;

    /// <summary>True from Show until Hide, even if the panel around the levels is closed meanwhile.</summary>
    public bool IsShowing => Object.Active;

    /// <summary>Lets a click beside the levels show a hint.</summary>
    protected override void Wake() => _BGButton.Clicked += UILevelSelectHelper.ShowClickBGTips;

    /// <summary>
    /// Shows the levels of this scene. sceneIndex: the scene's index in the chapter. jump: called when the player clicks a level
    /// with a campfire.
    /// </summary>
    public void Show(LevelSceneConfig levelSceneConfig, int sceneIndex, Action<GameManager.JumpLevel> jump)
    {
        Object.Active = true;
        var levels = levelSceneConfig.LevelConfigs;
        while (levelButtons.Count < levels.Length) levelButtons.Add(button.Spawn(_Levels, new(positionOf(levelButtons.Count, levels.Length), 0)));
        linesUsed = 0;
        var scene = UserDataManager.Instance.GetSceneData(levelSceneConfig.ChapterType, sceneIndex);
        // A new game may begin at this level, and those before it are hidden unless the player has completed them.
        int firstFire = Array.FindIndex(levels, static level => level.IsRestLevel);
        for (int i = 0; i < levels.Length; i++)
        {
            var here = new GameManager.JumpLevel(levelSceneConfig.ChapterType, levelSceneConfig.LevelSceneName, i);
            var node = scene?.GetLevelNodeData(i);
            bool isLatest = this.isLatest(here, sceneIndex), wasSkipped = i < firstFire && !isLatest && node?.IsFinish != true;
            levelButtons[i].Object.Active = !wasSkipped;
            levelButtons[i].Setup(levels[i], node?.IsFinish == true, levels[i].IsRestLevel ? () => jump(here) : UILevelSelectHelper.ShowClickBGTips);
            levelButtons[i].MarkAsLatest(isLatest);
            if (node is not null && !wasSkipped) drawLines(levels[i], node, scene!, levelSceneConfig.LevelSceneName);
        }
        for (int i = linesUsed; i < lines.Count; i++) lines[i].Object.Active = false;
        StopRoutines();
        StartRoutine(writeNames());
    }

    // Shows the names one after the other, also while the game is paused behind the map.
    IEnumerator<Wait> writeNames()
    {
        foreach (var level in levelButtons)
        {
            level.showLevelName();
            yield return Wait.UnscaledSeconds(writing);
        }
    }

    /// <summary>Hides the levels of the scene.</summary>
    public void Hide() => Object.Active = false;

    // Returns the position of a level on the map.
    Vector2 positionOf(int level, int count)
    {
        float along = (way.Length - 1f) * level / Math.Max(count - 1, 1);
        int before = Math.Min((int)along, way.Length - 2);
        return Vector2.Lerp(way[before], way[before + 1], along - before);
    }

    // True for the level where the hero is now. On the title screen, true for the latest level of the save.
    bool isLatest(GameManager.JumpLevel level, int sceneIndex) => GamePlay.instance is not null
        ? GameManager.Instance.CurJumpLevel == level
        : UserDataManager.Instance.CheckIsLastedLevel(level.ChapterType, sceneIndex, level.LevelIndex);

    // Draws a line to the next level. If a level leads to several, only those that the player has entered get a line.
    void drawLines(LevelConfig level, UserDataManager.LevelNodeData node, UserDataManager.SceneLevelData scene, string sceneName)
    {
        if (level.ConnectLevelInfos.Length == 0) drawLines(node.LevelIndex, node.LevelIndex + 1, scene, sceneName, "");
        else
            foreach (int next in node.ConnectLevelIndexs ?? []) drawLines(node.LevelIndex, next, scene, sceneName, level.GetConnectLevelTips(next));
    }

    void drawLines(int from, int to, UserDataManager.SceneLevelData scene, string sceneName, string tips)
    {
        if (to >= levelButtons.Count || scene.GetLevelNodeData(to) is null) return;
        if (linesUsed == lines.Count) lines.Add(this.line.Spawn(_UILineParent));
        var line = lines[linesUsed++];
        line.Object.Active = true;
        line.setStartEndPos(levelButtons[from].MapPosition, levelButtons[to].MapPosition);
        line.setColor(sceneName);
        line.SetLineTips(tips);
    }
}
