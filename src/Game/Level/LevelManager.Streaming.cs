namespace Vorlane;

/// Levels that are scenes of their own come before they are needed, and go once two others lie between.
public sealed partial class LevelManager : IChecksItself
{
    const int PreviousSpawnCount = 1, NextSpawnCount = 1;

    /// In the order of play; each is a scene with one level. Empty where the levels lie in this scene.
    [Authored] readonly string[] _LevelNames = [];

    readonly List<Scene> activeLevels = [];
    readonly List<string> neededLevelNames = [];

    bool isStreamed => _LevelNames.Length > 0;

    /// Asking for a level also reads its file, and tells what is wrong in it: the check comes to these levels by no other way.
    public IEnumerable<string> Faults()
    {
        foreach (string name in _LevelNames)
            if (App.Current.Content.Template("scenes/" + name) is null) yield return $"there is no level '{name}'";
    }

    IEnumerator<Wait> loadLevelDynamically()
    {
        int level = curLevelIdx;
        neededLevelNames.Clear();
        for (int i = Math.Max(level - PreviousSpawnCount, 0); i <= level + NextSpawnCount && i < levelCount; i++)
            neededLevelNames.Add(_LevelNames[i]);
        for (int i = activeLevels.Count - 1; i >= 0; i--)
            if (!neededLevelNames.Contains(activeLevels[i].Name)) unloadScene(activeLevels[i]);
        foreach (string name in neededLevelNames)
            if (!activeLevels.Exists(active => active.Name == name)) yield return StartRoutine(loadScene(name));
        App.Current.Journal.Info("levelName:" + _LevelNames[level].Split('/')[^1]);
        if (levelOf(level) is { } current) begin(current, levelOf(level + 1));
        else eventHelper.fireEvent(CommonEvent.ID.onLevelLoad, false);
    }

    IEnumerator<Wait> loadScene(string name)
    {
        var scenes = App.Current.Scenes;
        yield return scenes.LoadAdditive(name);
        if (scenes.Loaded[^1] is not { } scene || scene.Name != name) yield break; // there is none, which has been told
        activeLevels.Add(scene);
        if (dataOf(scene) is not { } level) yield break;
        loadedLevelDatas.Add(level);
        level.HideEnemys();
    }

    void unloadScene(Scene scene)
    {
        if (dataOf(scene) is { } level)
        {
            loadedLevelDatas.Remove(level);
            GamePlay.instance!.gearManager.UnInitActorsOf(level.Object);
        }
        activeLevels.Remove(scene);
        App.Current.Scenes.Unload(scene);
    }

    static LevelData? dataOf(Scene scene) => scene.Roots.Count > 0 ? scene.Roots[0].Get<LevelData>() : null;

    LevelData? levelOf(int index) =>
        index < levelCount && activeLevels.Find(active => active.Name == _LevelNames[index]) is { } scene ? dataOf(scene) : null;
}
