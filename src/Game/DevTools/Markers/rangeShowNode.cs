namespace Vorlane;

/// <summary>
/// Shows developers which objects the camera sees while the hero is on a certain stretch of the level. Draws an arrow to each
/// object: green if the camera sees the object, otherwise red. Changes nothing in the game.
/// </summary>
public sealed class rangeShowNode
{
    static readonly Color seen = Color.Parse("jade")!.Value, unseen = Color.Parse("cinnabar")!.Value;

    /// <summary>
    /// beganPos, endPos: the left and the right end of the stretch. checkDest: the hero, or any other object to check instead.
    /// Only the x coordinates decide whether checkDest is on the stretch.
    /// </summary>
    public SceneObject beganPos = null!, endPos = null!, checkDest = null!;

    /// <summary>The objects to check: developers want to know whether the camera sees them.</summary>
    public Drawable[] nodes = [];

    /// <summary>
    /// Draws a line along the stretch. While the hero is on the stretch, also draws an arrow to each object: green if the camera
    /// sees the object, otherwise red.
    /// </summary>
    public void DrawGizmos()
    {
        var (from, to, position) = (beganPos.Position2D, endPos.Position2D, checkDest.Position2D);
        ZGizmos.DrawLine(from, to, seen);
        if (position.X < from.X || position.X > to.X || App.Current.Graphics.MainCamera is not { } camera) return;
        foreach (var node in nodes)
            if (node.Exists()) ZGizmos.DrawArrow(position, node.Object.Position2D, Utils.IsVisibleFromCamera(node, camera) ? seen : unseen, 1);
    }
}
