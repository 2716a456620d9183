namespace Vorlane;

/// <summary>A ring of separate line segments around an object. A hit removes the segment in its direction.</summary>
public sealed class LaserCircle : Component
{
    [Authored(Main = true)] readonly Prefab<Line> _LineRenderPrefab = null!;

    readonly List<Line> circleSections = []; // clockwise, the first one begins at the top
    float radius;

    /// <summary>Creates the ring with this radius, in world units, from pointCount segments. Does nothing if there is one already.</summary>
    public void Init(float radius, int pointCount)
    {
        if (circleSections.Count > 0) return;
        this.radius = radius;
        for (int i = 0; i < pointCount; i++) circleSections.Add(_LineRenderPrefab.Spawn(Object));
        draw();
    }

    /// <summary>Sets the radius in world units. The ring changes in the next update.</summary>
    public void UpdateRadius(float radius) => this.radius = radius;

    /// <summary>Removes the ring. Init can create a new one.</summary>
    public void Clear()
    {
        foreach (var section in circleSections) section.Object.Destroy();
        circleSections.Clear();
    }

    /// <summary>Moves the segments with the object, and to the current radius.</summary>
    protected override void Update() => draw();

    void draw()
    {
        for (int i = 0; i < circleSections.Count; i++) circleSections[i].SetPoints(corner(i), corner(i + 1));
    }

    Vector2 corner(int index) => Object.Position2D + MathUtil.rotateByAngle(Object.Up, -360f * index / circleSections.Count) * radius;

    // ---- segments

    /// <summary>World position of the last hit on the ring, as passed to ColliderInPos.</summary>
    public Vector2 destroyVector { get; private set; }

    /// <summary>Removes the segment in the direction of this world position, where something has hit the ring. Call Init before.</summary>
    public void ColliderInPos(Vector2 position)
    {
        destroyVector = position;
        RemoveSectionInAngle(angleOf(position));
    }

    /// <summary>Returns true if the segment in the direction of this world position was removed. Call Init before.</summary>
    public bool IsDestroyInAngle(Vector2 position) => !circleSections[indexAt(angleOf(position))].Object.Active;

    /// <summary>Removes the segment at this angle, in degrees clockwise from the top of the ring. Call Init before.</summary>
    public void RemoveSectionInAngle(float angle)
    {
        int index = indexAt(angle);
        App.Current.Journal.Info($"angle:{angle} index :{index}");
        circleSections[index].Object.Active = false;
    }

    // In degrees clockwise from the top of the ring.
    float angleOf(Vector2 position)
    {
        var (offset, up) = (position - Object.Position2D, Object.Up);
        return MathF.Atan2(offset.X * up.Y - offset.Y * up.X, Vector2.Dot(offset, up)) * 360 / MathF.Tau;
    }

    // Segment 0 begins at the top of the ring.
    int indexAt(float angle) => (int)((angle / 360 % 1 + 1) % 1 * circleSections.Count) % circleSections.Count;
}
