namespace Vorlane;

/// One plane of the distance, or of what hangs before the figures. Heights count from the usual height of the ground.
public abstract class BackdropLayer
{
    public float depth = .2f;                       // 0 far away, 1 where the figures are, above 1 nearer than they
    public float ink = .4f;
    public float pale;                              // 0..1: how much air lies before it
    public float shade;                             // 0: air in the light tone of the paper, 1: in the tone above
    public float every = 10;                        // units from one to the next
    public float clump = .5f;                       // 0: even, 1: crowds and wide gaps
    // where they stand, the tallest first, if that isn't left to dice; they come again after each "every" units
    public float[] at = [];
    public Vector2 height = new(10, 20);            // the smallest and the largest
    public Vector2 foot = new(-6, -6);
    public float veil;                              // banks of mist before this plane
    public Vector2 veilAt = new(-4, 8);

    /// How far one of them reaches to either side at most.
    public virtual float Reach => 0;

    /// The lowest and the highest place with something on it.
    public virtual Vector2 Rows => new(foot.X - 1, foot.Y + height.Y + 1);

    /// Paints all that lies in the area. The row holds what stands there, the tall ones first; what has no end does without.
    internal virtual void Paint(Easel easel, List<Placed> row, in Area area)
    {
        foreach (var one in row) Paint(easel, one);
    }

    internal virtual void Paint(Easel easel, in Placed one) { }

    /// The tone into which the plane fades.
    public Color Air(Mood mood) => Color.Lerp(mood.paper, mood.paperAbove, shade);
}

/// One mountain, house or tree at its place. Rank: 0 the smallest of its plane, 1 the largest. Neighbours have numbers that follow each other.
readonly record struct Placed(float X, float Foot, float Height, float Rank, float Seed, int Number, bool Mirrored);

/// The dial that is drawn on the sky, where it can be touched.
public sealed class Dial : BackdropLayer
{
    public override float Reach => height.Y + 1;

    internal override void Paint(Easel easel, in Placed one)
    {
        const float room = 1.03f; // no circle drawn by hand is quite round
        float side = one.Height * room;
        easel.Take("dial");
        easel.Fill(new Area(one.X - side, one.Foot, side * 2, side), new(-room, 0), new(room), new(one.Height, 0, 0, 0));
    }
}

/// What carries a roof.
public sealed class Columns : BackdropLayer
{
    public Vector2 width = new(.5f, 1);
    public float mist = .35f;

    public override float Reach => width.Y * 3.4f + 1; // as far as the arms reach that carry the roof

    internal override void Paint(Easel easel, in Placed one)
    {
        easel.Take("beam", ("mist", mist));
        easel.Fill(new(one.X, one.Foot), Reach, one.Height, new(float.Lerp(width.X, width.Y, one.Rank), one.Height, one.Seed, ink));
    }
}

/// A beam from one end of the world to the other.
public sealed class Beam : BackdropLayer
{
    public float width = 1;

    public override Vector2 Rows => new(foot.X - width - 1, foot.X + width + 1);

    internal override void Paint(Easel easel, List<Placed> row, in Area area)
    {
        easel.Take("beam", ("lies", 1));
        float side = width + 1;
        const float further = 5000; // its end is never seen
        easel.Fill(new Area(area.X, foot.X - side, area.Width, side * 2), new(area.X + further, -side), new(area.High.X + further, side),
            new(width, 100, 7, ink));
    }
}

/// A wall of stone that stands on piers, with an arch from each to the next.
public sealed class Arches : BackdropLayer
{
    public float width = 1.5f;                      // half of a pier

    public override Vector2 Rows => new(-9, 99);    // there is no end to it above

    internal override void Paint(Easel easel, List<Placed> row, in Area area)
    {
        easel.Take("arches", ("mist", .4f));
        float first = at is [var x, ..] ? x : 0;
        easel.Fill(area, new(area.X - first, area.Y), new(area.High.X - first, area.High.Y), new(width, foot.X, every / 2, ink));
    }
}

/// The sky behind the openings of a wall, and behind what stands in them.
public sealed class Niches : BackdropLayer
{
    public float width = 9;                         // half of an opening

    public override float Reach => width;

    internal override void Paint(Easel easel, in Placed one)
    {
        easel.Take("niche", ("mist", .5f));
        easel.Fill(new(one.X, one.Foot), width, one.Height, new(width, one.Height, one.Seed, ink));
    }
}

/// Light that falls in from above, between what is far and what is near.
public sealed class Rays : BackdropLayer
{
    public float strength = .5f;
    public float lean = 10;                         // degrees, all alike

    public override float Reach => height.Y;

    internal override void Paint(Easel easel, in Placed one)
    {
        easel.Take("shaft");
        float leans = MathF.Tan(lean * MathF.PI / 180), side = one.Height * (.3f + leans);
        easel.Fill(new(one.X, one.Foot), side, one.Height, new(one.Height, leans, one.Seed, strength * (.5f + one.Rank / 2)));
    }
}

/// Painted things: houses, towers, swords as tall as hills.
public sealed class Shapes : BackdropLayer
{
    public Picture[] pictures = [];
    public float lean;                              // degrees to either side
    public float mist;                              // over how many units above their feet the mist thins out; 0: as usual
    public float stands;                            // how far below their feet that mist begins: then these are still to be made out in it
    public bool hangs;                              // upside down, from the upper border of the view
    public bool written;                            // there are words on it, or light from one side: never seen in a mirror

    public override float Reach => height.Y * 2; // none is more than four times as broad as it is high
    public override Vector2 Rows => hangs ? new(foot.X - height.Y - 1, foot.Y + 1) : base.Rows with { X = foot.X - Root };

    /// How far they reach below their feet: what stands in water has its image there.
    float Root
    {
        get
        {
            float root = 1;
            foreach (var picture in pictures) root = Math.Max(root, Easel.SizeFor(picture, height.Y) * picture.Painted.Foot.Y);
            return root;
        }
    }

    internal override void Paint(Easel easel, List<Placed> row, in Area area)
    {
        float over = mist > 0 ? mist : Math.Min(5, height.X * .4f);
        const float least = 2.5f; // less of it looks like a straight cut
        if (easel.HasNoGround && (foot.Y < 1 || mist > 0)) easel.LoseFeetAt(foot.X, Math.Max(over, least));
        else if (foot.Y < 1) easel.LoseFeetAt(foot.X - stands, over);
        base.Paint(easel, row, area);
    }

    internal override void Paint(Easel easel, in Placed one)
    {
        var picture = pictures[one.Number % pictures.Length]; // none twice before all have been seen
        bool isMirrored = (!written && one.Mirrored) != hangs; // what is upside down has its light on the same side
        float turn = (one.Seed * 13 % 1 * 2 - 1) * lean + (hangs ? 180 : 0);
        easel.Stand(picture, new(one.X, one.Foot), Easel.SizeFor(picture, one.Height), turn, isMirrored);
    }
}
