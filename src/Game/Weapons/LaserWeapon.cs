namespace Vorlane;

/// <summary>A straight beam that runs to the right of its object and hurts the hero where it touches her. SetupLaser sets its length.</summary>
public sealed class LaserWeapon : BaseWeapon
{
    [Authored] readonly Line _LineRenderer = null!;
    [Authored] readonly BoxCollider _BoxCollider2D = null!;

    /// <summary>Sets the length of the beam, in world units.</summary>
    public void SetupLaser(float lenght)
    {
        foreach (var line in Object.GetAllInChildren<Line>()) line.SetPoints(default, new(lenght, 0));
        (_BoxCollider2D.Offset, _BoxCollider2D.Size) = (new(lenght / 2, 0), new(lenght, _LineRenderer.Width));
    }
}
