namespace Vorlane;

/// What the scripts of a scene must keep, for the check.
public sealed class ScriptRules : ISceneRule
{
    public void Check(ContentFile file, SceneObject scene, Problems problems)
    {
        Dictionary<int, Component> remembered = [];
        foreach (var level in scene.GetAllBelow<LevelData>(withInactive: true))
        {
            var script = level.taskData.Object.GetAllBelow<BaseTask>(withInactive: true);
            foreach (var task in script)
            {
                if ((task.FaultIn(script) ?? (task.isMazeTask() && task != script[^1] ? "the level ends here, but its script goes on" : null)) is { } fault)
                    problems.Add(file.Name, 1, $"{level.Object.Name}: {task.Object.Name}: {fault}");
            }
            foreach (var component in level.Object.GetAllBelow<Component>(withInactive: true))
                if (PersistentId.IsKept(component) && !remembered.TryAdd(PersistentId.Of(component), component))
                    problems.Add(file.Name, 1, $"{level.Object.Name}: saves cannot tell {component.Object} from {remembered[PersistentId.Of(component)].Object}: same name, same place");
        }
    }
}
