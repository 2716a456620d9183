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
            if (script.Count == 0) problems.Add(file.Name, 1, $"{level.Object.Name}: its script has no steps: nobody would get out of it");
            foreach (var task in script)
            {
                if ((task.FindFault(script)
                    ?? (task.isMazeTask() && goesOn(script, task) ? "the level ends here, but its script goes on" : null)) is { } error)
                    problems.Add(file.Name, 1, $"{level.Object.Name}: {task.Object.Name}: {error}");
            }
            foreach (var component in level.Object.GetAllInChildren<Component>(withInactive: true))
                if (PersistentId.IsKept(component) && !remembered.TryAdd(PersistentId.Of(component), component))
                    problems.Add(file.Name, 1,
                        $"{level.Object.Name}: saves cannot tell {component.Object} from {remembered[PersistentId.Of(component)].Object}: "
                        + "same name, same place");
        }
    }

    // A level may end within a part that some players skip. For them the script continues after that part.
    static bool goesOn(List<BaseTask> script, BaseTask last) =>
        script.IndexOf(last) + 1 is var next && next < script.Count && script[next] is not OptionalPartTask { IsEnd: true };
}
