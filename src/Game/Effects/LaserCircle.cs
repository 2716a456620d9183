namespace Vorlane;

/// A ring of lines round an object. What hits it knocks out the piece there.
public sealed class LaserCircle : Component
{
    [Authored(Main = true)] readonly Template<Line> _LineRenderPrefab = null!;

    readonly List<Line> circleSections = []; // clockwise from above
    float radius;

    /// Only the first time.
    public void Init(float radius, int pointCount)
    {
        if (circleSections.Count > 0) return;
        this.radius = radius;
        for (int i = 0; i < pointCount; i++) circleSections.Add(_LineRenderPrefab.Spawn(Object));
        draw();
    }

    public void UpdateRadius(float radius) => this.radius = radius;

    public void Clear()
    {
        foreach (var section in circleSections) section.Object.Destroy();
        circleSections.Clear();
    }

    protected override void Update() => draw();

    void draw()
    {
        for (int i = 0; i < circleSections.Count; i++) circleSections[i].SetPoints(corner(i), corner(i + 1));
    }

    Vector2 corner(int index) => Object.Position2D + MathUtil.rotateByAngle(Object.Up, -360f * index / circleSections.Count) * radius;

    // ---- pieces

    /// Where it was hit last.
    public Vector2 destroyVector { get; private set; }

    public void ColliderInPos(Vector2 position)
    {
        destroyVector = position;
        RemoveSectionInAngle(angleOf(position));
    }

    public bool IsDestroyInAngle(Vector2 position) => !circleSections[indexAt(angleOf(position))].Object.Active;

    /// In degrees, clockwise from above.
    public void RemoveSectionInAngle(float angle)
    {
        int index = indexAt(angle);
        App.Current.Journal.Info($"angle:{angle} index :{index}");
        circleSections[index].Object.Active = false;
    }

    float angleOf(Vector2 position)
    {
        var (way, up) = (position - Object.Position2D, Object.Up);
        return MathF.Atan2(way.X * up.Y - way.Y * up.X, Vector2.Dot(way, up)) * 360 / MathF.Tau;
    }

    /// Right above the first piece begins.
    int indexAt(float angle) => (int)((angle / 360 % 1 + 1) % 1 * circleSections.Count) % circleSections.Count;
}
