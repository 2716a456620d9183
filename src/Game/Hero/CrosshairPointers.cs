namespace Vorlane;

/// <summary>The pointers around a crosshair, one for each sword that its target will get. parent is the object to which they are attached.</summary>
sealed class CrosshairPointers(SceneObject parent)
{
    readonly List<SceneObject> pointers = [];

    static ActorCrosshairManager manager => GamePlay.instance!.actorCrosshairManager!;

    /// <summary>
    /// Shows count pointers, evenly spaced on a circle of this radius, in units. startAngle is how far the first one stands
    /// clockwise from the top, in degrees. scale is the size of each pointer.
    /// </summary>
    public void arrange(int count, float radius, Vector2 scale, float startAngle = 0)
    {
        while (pointers.Count > count) removeLast();
        while (pointers.Count < count) add();
        for (int i = 0; i < count; i++)
        {
            var pointer = pointers[i];
            float turn = -360f / count * i - startAngle;
            (pointer.LocalRotation, pointer.LocalScale) = (turn, scale);
            pointer.LocalPosition = new(MathUtil.rotateByAngle(Vector2.UnitY, turn) * radius, 0);
        }
    }

    /// <summary>Removes all pointers.</summary>
    public void clear()
    {
        while (pointers.Count > 0) removeLast();
    }

    void add()
    {
        var pointer = manager.GetPointer();
        pointer.SetParent(parent, keepWorldTransform: false);
        pointer.Active = true;
        pointers.Add(pointer);
    }

    void removeLast()
    {
        manager.RemovePointerToPool(pointers[^1]);
        pointers.RemoveAt(pointers.Count - 1);
    }
}
