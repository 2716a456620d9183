namespace Vorlane;

/// <summary>The level's services in a fixed order, in which all of them are initialised, notified and released.</summary>
public sealed class TopManager
{
    readonly List<IManager> all = [];

    public IReadOnlyList<IManager> managers => all;

    public T add<T>(T manager) where T : IManager
    {
        all.Add(manager);
        return manager;
    }

    public void init()
    {
        foreach (var manager in all) manager.init();
    }

    public void unInit()
    {
        foreach (var manager in all) manager.unInit();
    }

    public void afterLevelLoad()
    {
        foreach (var manager in all) manager.afterLevelLoad();
    }

    /// <summary>Prepares the actors of the next level. Only services that manage actors take part.</summary>
    public void preSetNextLevel()
    {
        foreach (var manager in all) (manager as BaseActorManager)?.PreSetNextLevel();
    }
}
