namespace Vorlane;

/// <summary>A manager for a part of the gameplay (swords, enemies, terrain…). GamePlay creates it with the scene of a level, and ends it.</summary>
public interface IManager
{
    /// <summary>Called once when the level's scene starts, before a level is loaded.</summary>
    void init();

    /// <summary>Called once when the gameplay in the scene ends.</summary>
    void unInit();

    /// <summary>Called after each level was loaded, before it starts.</summary>
    void afterLevelLoad();
}
