namespace Vorlane;

/// <summary>
/// Settings of one plane (parallax layer) of the background, such as a row of mountains. Planes can also hang in front of the
/// characters. All heights are relative to the usual height of the ground.
/// </summary>
public abstract class BackdropLayer
{
    /// <summary>How far away the plane is: 0 is infinitely far, 1 where the characters are. Planes above 1 are in front of the characters.</summary>
    public float depth = .2f;

    /// <summary>How dark the brush strokes of the plane are, from 0 to 1.</summary>
    public float ink = .4f;

    /// <summary>How strongly haze covers the plane, from 0 to 1.</summary>
    public float pale;

    /// <summary>
    /// Selects the colour of the haze that covers the plane. 0 is the mood's colour named paper, 1 is its colour named
    /// paperAbove, and values in between mix the two.
    /// </summary>
    public float shade;

    /// <summary>
    /// Average distance from one object to the next, in world units. If the objects have fixed positions (<see cref="at"/>),
    /// these repeat after this distance.
    /// </summary>
    public float every = 10;

    /// <summary>How objects at random positions are spread, from 0 (evenly) to 1 (in groups with wide gaps).</summary>
    public float clump = .5f;

    /// <summary>
    /// The x coordinates of the objects, relative to the Backdrop. The first object is the tallest, the last one the smallest. If
    /// empty, the positions are random.
    /// </summary>
    public float[] at = [];

    /// <summary>Heights of the smallest (X) and the largest (Y) object, in world units.</summary>
    public Vector2 height = new(10, 20);

    /// <summary>
    /// Range of the heights at which the objects stand, from X to Y, in world units above the usual height of the ground. Objects
    /// with fixed positions (<see cref="at"/>) all stand at X.
    /// </summary>
    public Vector2 foot = new(-6, -6);

    /// <summary>Strength of the mist in front of this plane, from 0 to 1. Nearer planes are in front of the mist.</summary>
    public float veil;

    /// <summary>
    /// Heights between which the mist in front of this plane lies: X is the lower border, Y the upper one. In world units above
    /// ground level.
    /// </summary>
    public Vector2 veilAt = new(-4, 8);

    /// <summary>
    /// How far an object can extend to each side of its position, in world units. Used to find the objects that are at least
    /// partly in view.
    /// </summary>
    public virtual float Reach => 0;

    /// <summary>
    /// The lowest (X) and the highest (Y) position at which the plane paints anything, in world units above the usual height of
    /// the ground.
    /// </summary>
    public virtual Vector2 VerticalRange => new(foot.X - 1, foot.Y + height.Y + 1);

    /// <summary>
    /// Paints the part of the plane that lies in the area. By default, paints each of the objects. objects: those in the area and
    /// near it, the tallest first.
    /// </summary>
    internal virtual void Paint(SceneryPainter painter, List<PlacedObject> objects, in Rect area)
    {
        foreach (var placed in objects) Paint(painter, placed);
    }

    /// <summary>Paints one object of the plane. Does nothing by default, for planes that don't consist of single objects.</summary>
    internal virtual void Paint(SceneryPainter painter, in PlacedObject placed) { }

    /// <summary>Returns the colour of the haze that covers this plane in a background with this mood.</summary>
    public Color HazeColor(Mood mood) => Color.Lerp(mood.paper, mood.paperAbove, shade);
}

/// <summary>
/// An object on a plane (parallax layer) of the background, such as a mountain, house or tree. X: its horizontal position. Foot:
/// the height at which it stands. Height: how tall it is. All three in world units. Rank: its size among the objects of the
/// plane, from 0 (smallest) to 1 (largest). Seed: varies its details. Number: selects its image, so that neighbours differ.
/// </summary>
readonly record struct PlacedObject(float X, float Foot, float Height, float Rank, float Seed, int Number, bool Mirrored);

/// <summary>Settings for a huge dial in the sky: half a disc of pale rings, marks and stars.</summary>
public sealed class Dial : BackdropLayer
{
    /// <summary>
    /// How far the largest dial extends to each side of its position, in world units. Used to find the dials that are at least
    /// partly in view.
    /// </summary>
    public override float Reach => height.Y + 1;

    /// <summary>Paints one dial.</summary>
    internal override void Paint(SceneryPainter painter, in PlacedObject placed)
    {
        const float room = 1.03f; // circles drawn by hand aren't quite round
        float side = placed.Height * room;
        painter.UseShader("dial");
        painter.Fill(new Rect(placed.X - side, placed.Foot, side * 2, side), new(-room, 0), new(room), new(placed.Height, 0, 0, 0));
    }
}

/// <summary>Settings for a row of columns in the background, which carry a roof.</summary>
public sealed class Columns : BackdropLayer
{
    /// <summary>Half the width of the smallest column (X) and of the largest one (Y), in world units.</summary>
    public Vector2 width = new(.5f, 1);

    /// <summary>How much of a column's height fades into mist at its foot, from 0 (nothing) to 1 (all of it).</summary>
    public float mist = .35f;

    /// <summary>How far a column with its brackets extends to each side, in world units.</summary>
    public override float Reach => width.Y * 3.4f + 1;

    /// <summary>Paints one column with its brackets.</summary>
    internal override void Paint(SceneryPainter painter, in PlacedObject placed)
    {
        painter.UseShader("beam", ("mist", mist));
        painter.Fill(new(placed.X, placed.Foot), Reach, placed.Height,
            new(float.Lerp(width.X, width.Y, placed.Rank), placed.Height, placed.Seed, ink));
    }
}

/// <summary>Settings for a horizontal beam across the whole background. foot.X: height of the beam's middle.</summary>
public sealed class Beam : BackdropLayer
{
    /// <summary>Half the thickness of the beam, in world units.</summary>
    public float width = 1;

    /// <summary>Heights between which the beam is painted: X is the lowest, Y the highest. In world units above ground level.</summary>
    public override Vector2 VerticalRange => new(foot.X - width - 1, foot.X + width + 1);

    /// <summary>Paints the part of the beam that crosses the area. The parameter objects isn't used.</summary>
    internal override void Paint(SceneryPainter painter, List<PlacedObject> objects, in Rect area)
    {
        painter.UseShader("beam", ("lies", 1));
        float side = width + 1;
        const float further = 5000; // so far away are its ends
        painter.Fill(new Rect(area.X, foot.X - side, area.Width, side * 2), new(area.X + further, -side), new(area.Max.X + further, side),
            new(width, 100, 7, ink));
    }
}

/// <summary>
/// Settings for a stone wall in the background with a row of arches. Two inherited fields have a special meaning here: foot.X
/// says how high the highest arches reach, and every is the distance from one pier to the next.
/// </summary>
public sealed class Arches : BackdropLayer
{
    /// <summary>Half the width of a pier between two arches, in world units.</summary>
    public float width = 1.5f;

    /// <summary>
    /// Heights between which the wall is painted: from X to Y, in world units above the usual height of the ground. Y is so high
    /// that the player never sees the upper end of the wall.
    /// </summary>
    public override Vector2 VerticalRange => new(-9, 99);

    /// <summary>Paints the part of the wall that lies in the area.</summary>
    internal override void Paint(SceneryPainter painter, List<PlacedObject> objects, in Rect area)
    {
        painter.UseShader("arches", ("mist", .4f));
        float first = at is [var x, ..] ? x : 0;
        painter.Fill(area, new(area.X - first, area.Y), new(area.Max.X - first, area.Max.Y), new(width, foot.X, every / 2, ink));
    }
}

/// <summary>Settings for openings in a wall of the background, through which the sky is visible.</summary>
public sealed class Niches : BackdropLayer
{
    /// <summary>Half the width of an opening, in world units.</summary>
    public float width = 9;

    /// <summary>How far an opening extends to each side, in world units.</summary>
    public override float Reach => width;

    /// <summary>Paints the sky in one opening.</summary>
    internal override void Paint(SceneryPainter painter, in PlacedObject placed)
    {
        painter.UseShader("niche", ("mist", .5f));
        painter.Fill(new(placed.X, placed.Foot), width, placed.Height, new(width, placed.Height, placed.Seed, ink));
    }
}

/// <summary>Settings for rays of light that fall into a hall from above.</summary>
public sealed class Rays : BackdropLayer
{
    /// <summary>Brightness of the rays, from 0 (invisible) to 1.</summary>
    public float strength = .5f;

    /// <summary>Angle between the rays and the vertical, in degrees. Above 0, the rays come from the upper right.</summary>
    public float lean = 10;

    /// <summary>How far a ray extends to each side of its position, in world units.</summary>
    public override float Reach => height.Y;

    /// <summary>Paints one ray.</summary>
    internal override void Paint(SceneryPainter painter, in PlacedObject placed)
    {
        painter.UseShader("shaft");
        float leans = MathF.Tan(lean * MathF.PI / 180), side = placed.Height * (.3f + leans);
        painter.Fill(new(placed.X, placed.Foot), side, placed.Height, new(placed.Height, leans, placed.Seed, strength * (.5f + placed.Rank / 2)));
    }
}

/// <summary>Settings for a row of objects in the background that are drawn from images, such as houses or towers.</summary>
public sealed class Shapes : BackdropLayer
{
    /// <summary>The images of the objects, used in turn.</summary>
    public ImageAsset[] pictures = [];

    /// <summary>Largest angle, in degrees, by which the objects are tilted at random to either side.</summary>
    public float lean;

    /// <summary>Height of the mist at the objects' feet, in world units. 0 for a height that fits the objects.</summary>
    public float mist;

    /// <summary>Despite its name, how far the mist at the objects' feet is moved down, in world units. This makes the feet visible.</summary>
    public float stands;

    /// <summary>True if the objects hang upside down from their position instead of standing on it.</summary>
    public bool hangs;

    /// <summary>True if the objects are never mirrored, for example because there is writing on them. Otherwise some are.</summary>
    public bool written;

    /// <summary>How far an object can extend to each side of its position, in world units.</summary>
    public override float Reach => height.Y * 2;

    /// <summary>
    /// Heights between which objects and their reflections are painted: X is the lowest, Y the highest. In world units above
    /// ground level.
    /// </summary>
    public override Vector2 VerticalRange => hangs ? new(foot.X - height.Y - 1, foot.Y + 1) : base.VerticalRange with { X = foot.X - Root };

    // How far the pictures reach below their feet. Objects that stand in water have a reflection there.
    float Root
    {
        get
        {
            float root = 1;
            foreach (var image in pictures) root = Math.Max(root, SceneryPainter.ScaleFor(image, height.Y) * image.Image.Pivot.Y);
            return root;
        }
    }

    /// <summary>Paints the objects in the area, with mist at their feet.</summary>
    internal override void Paint(SceneryPainter painter, List<PlacedObject> objects, in Rect area)
    {
        float over = mist > 0 ? mist : Math.Min(5, height.X * .4f);
        const float min = 2.5f; // thinner mist looks like a straight cut
        if (painter.HasNoGround && (foot.Y < 1 || mist > 0)) painter.FadeIntoMistBelow(foot.X, Math.Max(over, min));
        else if (foot.Y < 1) painter.FadeIntoMistBelow(foot.X - stands, over);
        base.Paint(painter, objects, area);
    }

    /// <summary>Paints one object, with the image that its Number selects.</summary>
    internal override void Paint(SceneryPainter painter, in PlacedObject placed)
    {
        var image = pictures[placed.Number % pictures.Length]; // none is repeated before all were used
        bool isMirrored = (!written && placed.Mirrored) != hangs; // keeps the light of hanging objects on the same side
        float angle = (placed.Seed * 13 % 1 * 2 - 1) * lean + (hangs ? 180 : 0);
        painter.DrawImage(image, new(placed.X, placed.Foot), SceneryPainter.ScaleFor(image, placed.Height), angle, isMirrored);
    }
}
