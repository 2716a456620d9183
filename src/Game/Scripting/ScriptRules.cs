namespace Vorlane;

/// <summary>Checks the scripts of all levels in a scene for mistakes.</summary>
public sealed class ScriptRules : ISceneRule
{
    /// <summary>
    /// Reports tasks with faults, levels without a script, tasks after the end of a level, and components that saves can't tell
    /// apart.
    /// </summary>
    public void Check(ContentFile file, SceneObject scene, Problems problems)
    {
        Dictionary<int, Component> remembered = [];
        foreach (var level in scene.GetAllInChildren<LevelData>(withInactive: true))
        {
            var script = level.taskData.Object.GetAllInChildren<BaseTask>(withInactive: true);
            if (script.Count == 0) problems.Add(file.Name, 1, $"{level.Object.Name}: the script has no steps, so the level would never end");
            foreach (var task in script)
            {
                if ((task.FindFault(script)
                    ?? (task.isMazeTask() && goesOn(script, task) ? "the level ends here, but the script has more steps" : null)) is { } error)
                    problems.Add(file.Name, 1, $"{level.Object.Name}: {task.Object.Name}: {error}");
            }
            foreach (var component in level.Object.GetAllInChildren<Component>(withInactive: true))
                if (PersistentId.IsUsedInSaves(component) && !remembered.TryAdd(PersistentId.Calculate(component), component))
                    problems.Add(file.Name, 1,
                        $"{level.Object.Name}: saves can't tell {component.Object} from {remembered[PersistentId.Calculate(component)].Object}: "
                        + "both have the same name and position");
        }
    }

    // A level may end within a part that some players skip. For them the script continues after that part.
    static bool goesOn(List<BaseTask> script, BaseTask last) =>
        script.IndexOf(last) + 1 is var next && next < script.Count && script[next] is not OptionalPartTask { IsEnd: true };
}
