namespace Vorlane;

/// <summary>
/// The pointers of a crosshair: marks around it, one for each sword that the target will get. parent is the object to which they
/// are attached.
/// </summary>
sealed class CrosshairPointers(SceneObject parent)
{
    readonly List<SceneObject> pointers = [];

    static ActorCrosshairManager manager => GamePlay.instance!.actorCrosshairManager!;

    /// <summary>
    /// Shows pointers, evenly spaced on a circle. count: their number. radius: the circle's radius, in local units of the
    /// crosshair. scale: the size of each pointer. startAngle: the position of the first one, in degrees clockwise from the top.
    /// </summary>
    public void arrange(int count, float radius, Vector2 scale, float startAngle = 0)
    {
        while (pointers.Count > count) removeLast();
        while (pointers.Count < count) add();
        for (int i = 0; i < count; i++)
        {
            var pointer = pointers[i];
            float rotation = -360f / count * i - startAngle;
            (pointer.LocalRotation, pointer.LocalScale) = (rotation, scale);
            pointer.LocalPosition = new(MathUtil.rotateByAngle(Vector2.UnitY, rotation) * radius, 0);
        }
    }

    /// <summary>Returns all pointers to their pool.</summary>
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
