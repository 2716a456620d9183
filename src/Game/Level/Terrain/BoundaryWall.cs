namespace Vorlane;

/// <summary>
/// Borders of a section of a level. Swords that fly out across them are lost. The borders start to work after one second, when all
/// actors have reached their places.
/// </summary>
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
