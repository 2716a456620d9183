namespace Vorlane;

/// <summary>The left and the right border of a section of a level. Swords that fly across them are lost.</summary>
public sealed class BoundaryWall : Component
{
    /// <summary>Enables the borders one second later, when all actors have reached their places.</summary>
    protected override void Start() => StartRoutine(CoInit());

    IEnumerator<Wait> CoInit()
    {
        yield return Wait.Seconds(1);
        foreach (var wall in Object.GetAllInChildren<CollideAbility>()) wall.init(null);
    }

    /// <summary>Disables the borders for good, so that swords can fly across them.</summary>
    public void unInit()
    {
        foreach (var wall in Object.GetAllInChildren<CollideAbility>()) wall.unInit();
    }
}
