namespace Vorlane;

/// <summary>A manager that belongs to the level and is owned by GamePlay.</summary>
public interface IManager
{
    void init();
    void unInit();
    void afterLevelLoad();
}
