namespace Vorlane;

/// The level's services in their fixed order, in which all of them are set up, told and taken down.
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

    /// Only those that keep actors prepare anything.
    public void preSetNextLevel()
    {
        foreach (var manager in all) (manager as BaseActorManager)?.PreSetNextLevel();
    }
}
