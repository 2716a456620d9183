namespace Vorlane;

// The part of LevelManager for levels that are separate scenes. Only the current one and its neighbours are kept loaded.
public sealed partial class LevelManager : IValidatable
{
    const int PreviousSpawnCount = 1, NextSpawnCount = 1;

    /// <summary>The scenes of the levels, in playing order. Empty if all levels are part of this scene.</summary>
    [Authored] readonly string[] _LevelNames = [];

    readonly List<Scene> activeLevels = [];
    readonly List<string> neededLevelNames = [];

    bool isStreamed => _LevelNames.Length > 0;

    /// <summary>Returns an error message for each level that is listed as a separate scene but doesn't exist.</summary>
    public IEnumerable<string> FindErrors()
    {
        // Requesting a level also reads its file and reports the faults in it. The content check reaches these
        // levels in no other way.
        foreach (string name in _LevelNames)
            if (App.Current.Content.FindPrefab("scenes/" + name) is null) yield return $"there is no level '{name}'";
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
        if (scenes.Loaded[^1] is not { } scene || scene.Name != name) yield break; // the scene is missing, which was reported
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
