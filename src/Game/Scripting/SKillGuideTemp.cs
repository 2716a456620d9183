namespace Vorlane;

/// Steps that clear the stage of a lesson.
public sealed class SKillGuideTemp : Component
{
    [Authored] readonly SceneObject[] destoryTerrainArray = [];
    [Authored] readonly BaseEnemy[] destoryEnemyArray = [];

    public void destoryTerrain(DirectorTask task)
    {
        foreach (var ground in destoryTerrainArray)
        {
            foreach (var block in ground.GetAllBelow<TerrainBlock>()) GamePlay.instance!.terrainBlockManager.requestRemoveTerrainBlock(block);
            ground.Active = false;
        }
        task.onSubTaskComplete();
    }

    public void destoryEnemy(DirectorTask task)
    {
        foreach (var enemy in destoryEnemyArray) enemy.dispose();
        task.onSubTaskComplete();
    }
}
