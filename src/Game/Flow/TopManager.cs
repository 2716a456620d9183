namespace Vorlane;

/// <summary>Contains the managers of a level in a fixed order, in which all of them are initialised, notified and released.</summary>
public sealed class TopManager
{
    readonly List<IManager> all = [];

    /// <summary>All managers, in the order in which they were added.</summary>
    public IReadOnlyList<IManager> managers => all;

    /// <summary>Adds a manager and returns it. Doesn't initialise it.</summary>
    public T add<T>(T manager) where T : IManager
    {
        all.Add(manager);
        return manager;
    }

    /// <summary>Initialises all managers.</summary>
    public void init()
    {
        foreach (var manager in all) manager.init();
    }

    /// <summary>Releases all managers.</summary>
    public void unInit()
    {
        foreach (var manager in all) manager.unInit();
    }

    /// <summary>Tells all managers that a level was loaded, so that they take over its objects.</summary>
    public void afterLevelLoad()
    {
        foreach (var manager in all) manager.afterLevelLoad();
    }

    /// <summary>Lets all managers of actors prepare the next level while the current one is still played.</summary>
    public void preSetNextLevel()
    {
        foreach (var manager in all) (manager as BaseActorManager)?.PreSetNextLevel();
    }
}
