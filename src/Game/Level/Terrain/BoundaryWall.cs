namespace Vorlane;

/// <summary>Walls around a section of a level. They start to work after one second, when all actors have reached their places.</summary>
public sealed class BoundaryWall : Component
{
    protected override void Start() => StartRoutine(CoInit());

    IEnumerator<Wait> CoInit()
    {
        yield return Wait.Seconds(1);
        foreach (var wall in Object.GetAllInChildren<CollideAbility>()) wall.init(null);
    }

    public void unInit()
    {
        foreach (var wall in Object.GetAllInChildren<CollideAbility>()) wall.unInit();
    }
}
