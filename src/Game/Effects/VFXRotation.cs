namespace Vorlane;

/// The parts of an effect that turn to where a blow went, or anywhere if nobody says. They are laid out looking right.
public sealed class VFXRotation : Component
{
    [Authored(Main = true)] readonly SceneObject[] _RotateObjects = [];

    public bool PointsLeft => _RotateObjects is [{ Right.X: < 0 }, ..];

    public void Rotate(Vector2 dir)
    {
        if (dir == default) dir = MathUtil.rotateByAngle(Vector2.UnitX, App.Current.CosmeticRandom.Range(0f, 360));
        foreach (var part in _RotateObjects) part.Right = dir;
    }

    /// What was thrown at the ground splashes up from it.
    public void Rebound()
    {
        foreach (var part in _RotateObjects)
            if (part.Right is { Y: < 0 } down) part.Right = new(down.X, -.5f * down.Y);
    }
}
