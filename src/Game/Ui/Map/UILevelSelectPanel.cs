namespace Vorlane;

/// The levels of a scene and the way between them, as far as the hero has come.
public sealed class UILevelSelectPanel : Component
{
    [Authored] readonly Button _BGButton = null!;
    [Authored] readonly SceneObject _UILineParent = null!, _Levels = null!;
    [Authored] readonly Template<UILevelButton> _button = new("map/level");
    [Authored] readonly Template<MapLevelLine> _line = new("map/line");

    /// Where the levels lie, from the first to the last. They spread evenly over these places.
    [Authored] readonly Vector2[] _way = null!;

    /// Seconds from one name to the next.
    [Authored] readonly float _writing = .06f;

    readonly List<UILevelButton> _LevelButtons = []; // in the order of the levels
    readonly List<MapLevelLine> _lines = [];
    int _linesUsed;

    public bool IsShowing => Object.Active;

    protected override void Wake() => _BGButton.Clicked += UILevelSelectHelper.ShowClickBGTips;

    public void Show(LevelSceneConfig levelSceneConfig, int sceneIndex, Action<GameManager.JumpLevel> jump)
    {
        Object.Active = true;
        var levels = levelSceneConfig.LevelConfigs;
        while (_LevelButtons.Count < levels.Length) _LevelButtons.Add(_button.Spawn(_Levels, new(placeOf(_LevelButtons.Count, levels.Length), 0)));
        _linesUsed = 0;
        var scene = UserDataManager.Instance.GetSceneData(levelSceneConfig.ChapterType, sceneIndex);
        int firstFire = Array.FindIndex(levels, static level => level.IsRestLevel); // a game may begin there, behind other places
        for (int i = 0; i < levels.Length; i++)
        {
            var here = new GameManager.JumpLevel(levelSceneConfig.ChapterType, levelSceneConfig.LevelSceneName, i);
            var node = scene?.GetLevelNodeData(i);
            bool isLatest = this.isLatest(here, sceneIndex), wasSkipped = i < firstFire && !isLatest && node?.IsFinish != true;
            _LevelButtons[i].Object.Active = !wasSkipped;
            _LevelButtons[i].Setup(levels[i], node?.IsFinish == true, levels[i].IsRestLevel ? () => jump(here) : UILevelSelectHelper.ShowClickBGTips);
            _LevelButtons[i].MarkAsLatest(isLatest);
            if (node is not null && !wasSkipped) drawWay(levels[i], node, scene!, levelSceneConfig.LevelSceneName);
        }
        for (int i = _linesUsed; i < _lines.Count; i++) _lines[i].Object.Active = false;
        StopRoutines();
        StartRoutine(writeNames());
    }

    /// Along the way, also while the game stands still behind the map.
    IEnumerator<Wait> writeNames()
    {
        foreach (var level in _LevelButtons)
        {
            level.showLevelName();
            yield return Wait.RealSeconds(_writing);
        }
    }

    public void Hide() => Object.Active = false;

    Vector2 placeOf(int level, int count)
    {
        float along = (_way.Length - 1f) * level / Math.Max(count - 1, 1);
        int before = Math.Min((int)along, _way.Length - 2);
        return Vector2.Lerp(_way[before], _way[before + 1], along - before);
    }

    /// Where the hero is, or else the newest level of the save.
    bool isLatest(GameManager.JumpLevel level, int sceneIndex) => GamePlay.instance is not null
        ? GameManager.Instance.CurJumpLevel == level
        : UserDataManager.Instance.CheckIsLastedLevel(level.ChapterType, sceneIndex, level.LevelIndex);

    /// To the next level; where a level leads to several, to those that she has gone to.
    void drawWay(LevelConfig level, UserDataManager.LevelNodeData node, UserDataManager.SceneLevelData scene, string sceneName)
    {
        if (level.ConnectLevelInfos.Length == 0) drawWay(node.LevelIndex, node.LevelIndex + 1, scene, sceneName, "");
        else
            foreach (int next in node.ConnectLevelIndexs ?? []) drawWay(node.LevelIndex, next, scene, sceneName, level.GetConnectLevelTips(next));
    }

    void drawWay(int from, int to, UserDataManager.SceneLevelData scene, string sceneName, string tips)
    {
        if (to >= _LevelButtons.Count || scene.GetLevelNodeData(to) is null) return;
        if (_linesUsed == _lines.Count) _lines.Add(_line.Spawn(_UILineParent));
        var line = _lines[_linesUsed++];
        line.Object.Active = true;
        line.setStartEndPos(_LevelButtons[from].Place, _LevelButtons[to].Place);
        line.setColor(sceneName);
        line.SetLineTips(tips);
    }
}
