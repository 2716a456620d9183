namespace Vorlane;

/// <summary>Component with script steps that remove ground and enemies in the scenes that teach skills.</summary>
public sealed class SKillGuideTemp : Component
{
    [Authored] readonly SceneObject[] destoryTerrainArray = [];
    [Authored] readonly BaseEnemy[] destoryEnemyArray = [];

    /// <summary>Script step: removes the listed ground.</summary>
    public void destoryTerrain(DirectorTask task)
    {
        foreach (var ground in destoryTerrainArray) GamePlay.instance!.terrainBlockManager.hideGround(ground);
        task.onSubTaskComplete();
    }

    /// <summary>Script step: removes the listed enemies at once.</summary>
    public void destoryEnemy(DirectorTask task)
    {
        foreach (var enemy in destoryEnemyArray) enemy.dispose();
        task.onSubTaskComplete();
    }
}
