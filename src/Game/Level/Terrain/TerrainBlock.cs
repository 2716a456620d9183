namespace Vorlane;

/// <summary>
/// A straight piece of ground. The EdgeCollider of its object is the surface on which actors walk. A PolygonCollider on or below
/// the object, if there is one, is the body that swords and weapons hit.
/// </summary>
[HidePropertyInInspector("canBeAimingAt", "inYuJianLevel", "curTeam")]
public class TerrainBlock : BaseActor
{
    /// <summary>canGenerateSword: whether new swords can appear on the block. canWalk: whether paths lead across the block.</summary>
    [Authored] public bool canGenerateSword = true, canWalk = true;

    EdgeCollider surfaceCollider = null!;
    PolygonCollider? mainCollider;

    // A solid copy of the body, which stops swords.
    PolygonCollider? rbCollider;

    EdgeCollider surface => surfaceCollider ??= Get<EdgeCollider>()!;

    /// <summary>The left end of the surface in the world.</summary>
    public Vector2 leftSurfacePointPos => Object.ToWorld(surface.Points[0] + surface.Offset);

    /// <summary>The right end of the surface in the world.</summary>
    public Vector2 rightSurfacePointPos => Object.ToWorld(surface.Points[^1] + surface.Offset);

    /// <summary>The middle of the surface in the world.</summary>
    public Vector2 centerSurfacePointPos => (leftSurfacePointPos + rightSurfacePointPos) / 2;

    /// <summary>Length of the surface in world units.</summary>
    public float length => Vector2.Distance(leftSurfacePointPos, rightSurfacePointPos);

    /// <summary>The collider of the body below the surface. Null if the block has no body, or wasn't put into play yet.</summary>
    public PolygonCollider? collider => mainCollider;

    /// <summary>Reports contacts of the body below the surface with swords and weapons. Null if the block has no body.</summary>
    public CollideAbility? body { get => colliJudgeAbility; set => colliJudgeAbility = value; }

    /// <summary>The direction that points up from the surface, at a right angle to it. Has length 1.</summary>
    public Vector2 upperDir
    {
        get
        {
            var along = Vector2.Normalize(rightSurfacePointPos - leftSurfacePointPos);
            return new(-along.Y, along.X);
        }
    }

    /// <summary>Puts the block into play: enables the body below its surface, so that swords and weapons hit it.</summary>
    public override void init()
    {
        if (hasInit) return;
        base.init();
        mainCollider ??= Object.GetInChildren<PolygonCollider>();
        if (mainCollider is null) return;
        rbCollider ??= makeSolidCopy(mainCollider.Points);
        (mainCollider.Enabled, rbCollider.Enabled) = (true, true);
    }

    PolygonCollider makeSolidCopy(Vector2[] points)
    {
        var solid = new SceneObject(Object.Name + "_rigid") { Layer = App.Current.Layers.GetOrAdd(StringConst.LayerConst.TERRAIN_SWORD_RIG) };
        Object.Add(solid);
        solid.SiblingIndex = 0;
        return solid.Add(new PolygonCollider { Points = points });
    }

    /// <summary>Disables the body below the surface, so that swords and weapons no longer hit it. The surface stays.</summary>
    public override void unInit()
    {
        base.unInit();
        if (mainCollider is null) return;
        mainCollider.Enabled = false;
        rbCollider!.Enabled = false;
    }

    /// <summary>
    /// Returns the height of the surface at an x coordinate of the world. Beyond its ends, the surface is continued with the same
    /// slope.
    /// </summary>
    public float getSurfacePosYByX(float x)
    {
        Vector2 left = leftSurfacePointPos, right = rightSurfacePointPos;
        return left.Y + (right.Y - left.Y) / (right.X - left.X) * (x - left.X);
    }

    /// <summary>Returns a random point on the surface in the world. Keeps a tenth of the length away from both ends.</summary>
    public Vector2 getRandomSurfacePoint() => between(leftSurfacePointPos, rightSurfacePointPos);

    /// <summary>Returns a random point of the surface between left and right. All points are in world coordinates.</summary>
    public Vector2 getRandomSurfacePointInRange(Vector2 left, Vector2 right)
    {
        if (leftSurfacePointPos.X >= left.X) left = leftSurfacePointPos;
        if (right.X > rightSurfacePointPos.X) right = rightSurfacePointPos;
        return between(left, right);
    }

    // Keeps away from both ends.
    static Vector2 between(Vector2 left, Vector2 right) => left + (right - left) * App.Current.Random.Range(.1f, .9f);

    /// <summary>
    /// Decides whether swords get stuck in the body below the surface (true) or fly through it. Does nothing if the block has no
    /// body, or wasn't put into play yet.
    /// </summary>
    public void setTerrainBodyRigEnable(bool enable)
    {
        if (rbCollider is not null) rbCollider.Enabled = enable;
    }

    /// <summary>Returns whether swords get stuck in the body below the surface. False if the block has no body or isn't in play.</summary>
    public bool getTerrainBodyEnable() => rbCollider is { Enabled: true };

    /// <summary>
    /// Sets the shape of the block's body: the solid part below the surface, which swords and weapons hit. points: corners of the
    /// body, relative to the object. Does nothing if the block has no body, or wasn't put into play yet.
    /// </summary>
    public void setTerrainBodyRigShape(Vector2[] points)
    {
        if (mainCollider is null || rbCollider is null) return;
        (rbCollider.Object.Rotation, rbCollider.Points) = (0, points);
        (mainCollider.Object.Rotation, mainCollider.Points) = (0, points);
    }

    // ---- steps of level scripts

    /// <summary>Script step: from now on, no new swords appear on the block.</summary>
    public void cancleGenerateSword(DirectorTask task) => setGenerateSword(task, false);

    /// <summary>Script step: from now on, new swords can appear on the block.</summary>
    public void setCanGenerateSword(DirectorTask task) => setGenerateSword(task, true);

    void setGenerateSword(DirectorTask task, bool can)
    {
        canGenerateSword = can;
        task.onSubTaskComplete();
    }
}
