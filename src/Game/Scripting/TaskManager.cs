namespace Vorlane;

/// Runs the level's script: its tasks, one after the other.
public sealed class TaskManager : IManager
{
    public void init() { }
    public void unInit() { }
    public void afterLevelLoad() { }

    /// firstTimeEnter: the hero runs in; else the script starts at the first rest point.
    public void beginDoTask(bool firstTimeEnter) { }

    /// Where the hero enters the scene.
    public Vector2 GetHeroInitPos() => default;

    public void pauseTask() { }
    public void resumeTask() { }
}
