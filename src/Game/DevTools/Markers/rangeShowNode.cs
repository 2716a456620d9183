namespace Vorlane;

/// <summary>
/// A check for developers: while checkDest is between beganPos and endPos, draws an arrow to each object that should be visible
/// there, red if that is out of view. Changes nothing in the game.
/// </summary>
public sealed class rangeShowNode
{
    static readonly Color seen = Color.Parse("jade")!.Value, unseen = Color.Parse("cinnabar")!.Value;

    /// <summary>beganPos and endPos: the ends of the range, from left to right. checkDest: the object whose position is compared with it.</summary>
    public SceneObject beganPos = null!, endPos = null!, checkDest = null!;

    /// <summary>The objects that should be visible while checkDest is in the range.</summary>
    public Drawable[] nodes = [];

    /// <summary>Draws the range and, while checkDest is in it, an arrow to each object.</summary>
    public void DrawGizmos()
    {
        var (from, to, position) = (beganPos.Position2D, endPos.Position2D, checkDest.Position2D);
        ZGizmos.DrawLine(from, to, seen);
        if (position.X < from.X || position.X > to.X || App.Current.Graphics.MainCamera is not { } camera) return;
        foreach (var node in nodes)
            if (node.Exists()) ZGizmos.DrawArrow(position, node.Object.Position2D, Utils.IsVisibleFromCamera(node, camera) ? seen : unseen, 1);
    }
}
