namespace Vorlane;

/// <summary>Turns those parts of an effect that show a direction, such as that of a hit. In the prefab they point to the right.</summary>
public sealed class VFXRotation : Component
{
    [Authored(Main = true)] readonly SceneObject[] _RotateObjects = [];

    /// <summary>True if the first part points to the left.</summary>
    public bool PointsLeft => _RotateObjects is [{ Right.X: < 0 }, ..];

    /// <summary>Turns the parts to the direction dir, or to a random one if dir is zero.</summary>
    public void Rotate(Vector2 dir)
    {
        if (dir == default) dir = MathUtil.rotateByAngle(Vector2.UnitX, App.Current.CosmeticRandom.Range(0f, 360));
        foreach (var part in _RotateObjects) part.Right = dir;
    }

    /// <summary>Turns parts that point down so that they point up, less steeply, as if the effect splashed up from the ground.</summary>
    public void ReflectUpwards()
    {
        foreach (var part in _RotateObjects)
            if (part.Right is { Y: < 0 } down) part.Right = new(down.X, -.5f * down.Y);
    }
}
