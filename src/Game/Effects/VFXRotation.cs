namespace Vorlane;

/// The parts of an effect that turn to where a blow went. They are laid out looking right.
public sealed class VFXRotation : Component
{
    [Authored(Main = true)] readonly SceneObject[] _RotateObjects = [];

    public void Rotate(Vector2 dir)
    {
        if (dir == default) return;
        foreach (var part in _RotateObjects) part.Right = dir;
    }
}
