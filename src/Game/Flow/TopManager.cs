namespace Vorlane;

/// The level's services in their fixed order, in which all of them are set up, told and taken down.
public sealed class TopManager
{
    readonly List<IManager> _managers = [];

    public IReadOnlyList<IManager> managers => _managers;

    public T add<T>(T manager) where T : IManager
    {
        _managers.Add(manager);
        return manager;
    }

    public void init()
    {
        foreach (var manager in _managers) manager.init();
    }

    public void unInit()
    {
        foreach (var manager in _managers) manager.unInit();
    }

    public void afterLevelLoad()
    {
        foreach (var manager in _managers) manager.afterLevelLoad();
    }

    /// Only those that keep actors prepare anything.
    public void preSetNextLevel()
    {
        foreach (var manager in _managers) (manager as BaseActorManager)?.PreSetNextLevel();
    }
}
