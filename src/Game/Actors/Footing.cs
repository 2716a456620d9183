namespace Vorlane;

/// <summary>Draws the shadow on the ground below a figure. It shrinks and fades as the figure rises.</summary>
public sealed class Footing : Drawable
{
    // Height above the ground, in world units, from which on there is no shadow. For broad figures it is twice their width.
    const float Highest = 9;

    // Height of the shadow as a fraction of its width, and its maximum in world units. It is flat because floors are seen from the side.
    const float Flatness = .12f, Deepest = .8f;

    // Width of the shadow, in world units, while the figure stands on the ground.
    [Authored(Main = true)] readonly float width = 3.4f;

    // How far above the object's position the figure ends, if its feet aren't there.
    [Authored] readonly float lowest;

    // Whether each foot on the ground gets a dry line of ink below it.
    [Authored] readonly bool hasSoles;

    readonly RenderState look = new(null, "underfoot");
    readonly List<Rect> feet = [];

    float Reach => Math.Max(Highest, 2 * width);

    public Footing() => (SortingLayer, Order) = (SortingLayer.Of("BG"), 1);

    /// <summary>The area from the figure down to the lowest ground on which its shadow can fall.</summary>
    public override Rect Bounds => Rect.Around(Object.World, new(-width, -Reach), new(2 * width, Reach + 1));

    /// <summary>Draws the shadow. If hasSoles is set in content, also draws a line of ink below each foot on the ground.</summary>
    public override void Draw(Batch batch)
    {
        if (Object.GetInParents<Figure>() is not { } body || body.GetVisibility() is not (> 0 and var visibility)) return;
        var position = Object.Position2D + new Vector2(0, lowest);
        if (Ground.HeightBelow(position) is not { } floor || position.Y - floor > Reach) return;
        float left = 1 - Math.Max(position.Y - floor, 0) / Reach;
        float width = this.width * Math.Abs(Object.World.M11) * (.4f + .6f * left);
        var half = new Vector2(width, Math.Min(width * Flatness, Deepest)) / 2;
        batch.Use(look);
        batch.Tint = Color.White.WithAlpha(left * left * visibility);
        var middle = new Vector2(position.X, floor);
        float toLeft = PartOnFloor(middle, -half.X), toRight = PartOnFloor(middle, half.X);
        batch.Quad(new((1 - toLeft) / 2, 0, (1 + toRight) / 2, 1),
            new Rect(position.X - toLeft * half.X, floor - half.Y, (toLeft + toRight) * half.X, 2 * half.Y));
        if (hasSoles) DrawSoles(batch, body, floor - body.Sink, visibility);
    }

    // Returns which part of the shadow's reach to one side has ground below it, from 0 to 1, so that no shadow lies on air.
    static float PartOnFloor(Vector2 middle, float reach)
    {
        const float steepest = 1.5f;
        float part = 1;
        while (part > 0 && Ground.Near(middle + new Vector2(part * reach, 0), .5f + steepest * part * Math.Abs(reach)) is null) part -= .05f;
        return Math.Max(part, 0);
    }

    void DrawSoles(Batch batch, Figure body, float floor, float visibility)
    {
        const float thick = .1f, pressed = .04f; // how far a foot reaches below the floor while it is on the ground
        feet.Clear();
        body.AddFeet(feet);
        batch.Fill = Color.Ink;
        foreach (var foot in feet)
        {
            batch.Tint = Color.White.WithAlpha(visibility * Math.Clamp((floor - foot.Min.Y) / pressed, 0, 1));
            batch.Quad(TextureRegion.Whole, new Rect(foot.X, floor - .5f * thick, foot.Width, thick));
        }
    }
}
