namespace Vorlane;

/// <summary>
/// The ground of the court of the judge, a boss. It appears for the fight and disappears afterwards. Its public methods are
/// script steps, which complete at once.
/// </summary>
public sealed class JudgeSceneAni : Component
{
    const string Clip = "PanAtkTerrainAni";
    const float SinkTime = 1;
    static readonly Vector2 sunk = new(0, -100);

    [Authored] readonly KeyframePlayer _Ani = null!;

    // Sinks out of sight at the end.
    [Authored] readonly SceneObject removeTerrain = null!;

    /// <summary>Script step: the ground appears.</summary>
    public void terrainAppear(DirectorTask task)
    {
        _Ani.Play(Clip);
        task.onSubTaskComplete();
    }

    /// <summary>Script step: the ground disappears.</summary>
    public void terrainDisAppear(DirectorTask task)
    {
        _Ani.Play(Clip, speed: -1);
        removeTerrain.MoveBy(sunk, SinkTime);
        task.onSubTaskComplete();
    }
}
