namespace Vorlane;

/// The walls around a stretch of a level. They stand once everybody has found his place.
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
