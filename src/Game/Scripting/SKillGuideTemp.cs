namespace Vorlane;

/// <summary>Script steps that remove ground and enemies in the scenes that teach skills.</summary>
public sealed class SKillGuideTemp : Component
{
    [Authored] readonly SceneObject[] destoryTerrainArray = [];
    [Authored] readonly BaseEnemy[] destoryEnemyArray = [];

    public void destoryTerrain(DirectorTask task)
    {
        foreach (var ground in destoryTerrainArray) GamePlay.instance!.terrainBlockManager.hideGround(ground);
        task.onSubTaskComplete();
    }

    public void destoryEnemy(DirectorTask task)
    {
        foreach (var enemy in destoryEnemyArray) enemy.dispose();
        task.onSubTaskComplete();
    }
}
