namespace Vorlane;

/// A service of the level, held by the level root.
public interface IManager
{
    void init();
    void unInit();
    void afterLevelLoad();
}
