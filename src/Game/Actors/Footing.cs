namespace Vorlane;

/// The shade below somebody's feet, so that he stands on the floor and not before it. It shrinks as he leaves the ground.
/// A giant who stands astride has one on the joint of each foot.
public sealed class Footing : Drawable
{
    /// The height above the ground from which on there is none; for whoever is broad it is twice his width.
    const float Highest = 9;

    /// How high it is, as a part of its width, and in units at most: floors are seen from the side.
    const float Flatness = .12f, Deepest = .8f;

    /// Its width while he stands.
    [Authored(Main = true)] readonly float width = 3.4f;

    /// How far above his place he ends, if he has no feet there.
    [Authored] readonly float lowest;

    /// Each of his feet that stands leaves a dry touch of ink on the floor.
    [Authored] readonly bool hasSoles;

    readonly Look look = new(null, "underfoot");
    readonly List<Area> feet = [];

    float Reach => Math.Max(Highest, 2 * width);

    public Footing() => (SortingLayer, Order) = (SortingLayer.Of("BG"), 1);

    public override Area Bounds => Area.Around(Object.World, new(-width, -Reach), new(2 * width, Reach + 1));

    public override void Draw(Batch batch)
    {
        if (Object.GetInParents<Figure>() is not { } body || body.Presence() is not (> 0 and var there)) return;
        var place = Object.Position2D + new Vector2(0, lowest);
        if (Ground.Below(place) is not { } floor || place.Y - floor > Reach) return;
        float left = 1 - Math.Max(place.Y - floor, 0) / Reach;
        float width = this.width * Math.Abs(Object.World.M11) * (.4f + .6f * left);
        var half = new Vector2(width, Math.Min(width * Flatness, Deepest)) / 2;
        batch.Use(look);
        batch.Tint = Color.White.WithAlpha(left * left * there);
        var middle = new Vector2(place.X, floor);
        float toLeft = PartOnFloor(middle, -half.X), toRight = PartOnFloor(middle, half.X);
        batch.Quad(new((1 - toLeft) / 2, 0, (1 + toRight) / 2, 1),
            new Area(place.X - toLeft * half.X, floor - half.Y, (toLeft + toRight) * half.X, 2 * half.Y));
        if (hasSoles) DrawSoles(batch, body, floor - body.Sink, there);
    }

    /// How much of its reach to one side has floor below it: nothing may lie on air.
    static float PartOnFloor(Vector2 middle, float reach)
    {
        const float steepest = 1.5f;
        float part = 1;
        while (part > 0 && Ground.Near(middle + new Vector2(part * reach, 0), .5f + steepest * part * Math.Abs(reach)) is null) part -= .05f;
        return Math.Max(part, 0);
    }

    void DrawSoles(Batch batch, Figure body, float floor, float there)
    {
        const float thick = .1f, pressed = .04f; // how far a foot reaches below the floor if it stands, and not in the air
        feet.Clear();
        body.AddFeet(feet);
        batch.Fill = Color.Ink;
        foreach (var foot in feet)
        {
            batch.Tint = Color.White.WithAlpha(there * Math.Clamp((floor - foot.Low.Y) / pressed, 0, 1));
            batch.Quad(Region.Whole, new Area(foot.X, floor - .5f * thick, foot.Width, thick));
        }
    }
}
