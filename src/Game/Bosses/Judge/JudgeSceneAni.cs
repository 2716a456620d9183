namespace Vorlane;

/// The judge's court: ground that comes for the trial and goes after it.
public sealed class JudgeSceneAni : Component
{
    const string Clip = "PanAtkTerrainAni";
    const float SinkTime = 1;
    static readonly Vector2 sunk = new(0, -100);

    [Authored] readonly KeyframePlayer _Ani = null!;

    /// Taken away at the end.
    [Authored] readonly SceneObject removeTerrain = null!;

    public void terrainAppear(DirectorTask task)
    {
        _Ani.Play(Clip);
        task.onSubTaskComplete();
    }

    public void terrainDisAppear(DirectorTask task)
    {
        _Ani.Play(Clip, speed: -1);
        removeTerrain.MoveBy(sunk, SinkTime);
        task.onSubTaskComplete();
    }
}
