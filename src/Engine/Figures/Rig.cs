namespace Vorlane.Engine;

/// A file of figures/: how a kind of figure is built, drawn and moved. All figures of that kind share it.
public sealed class Rig(string key, Skeleton skeleton)
{
    public readonly string Key = key;
    public readonly Skeleton Skeleton = skeleton;

    /// Size of the figure's own unit in the world.
    public float Unit = .01f;

    /// Files are written looking right, x forward. Where this is set, the figure looks left as long as its object is not mirrored.
    public bool FacesLeft;

    /// How far from its place any part of it may come, in whatever pose.
    public float Reach => field > 0 ? field
        : field = 80 + Skeleton.Rest.Select(joint => joint.Length()).DefaultIfEmpty().Max()
            + Edges.Select(edge => edge.Hang.Length).DefaultIfEmpty().Max();

    /// From back to front.
    public readonly List<Part> Parts = [];
    public readonly List<SoftEdge> Edges = [];
    public readonly List<Leg> Legs = [];
    public readonly List<Gash> Gashes = [];
    public readonly Dictionary<string, Motion> Motions = [];
    public readonly Dictionary<string, float[]> Layers = [];

    /// Names of what is not always seen. Poses and looks show them.
    public readonly List<string> Shows = [];

    /// -1 without one. Parts pale a little more in each frame, so this leaves no garbage.
    public int PartCalled(string name)
    {
        for (int i = 0; i < Parts.Count; i++)
            if (Parts[i].Head.Name == name) return i;
        return -1;
    }

    public ulong BitOf(string shown) => Shows.IndexOf(shown) is >= 0 and var index ? 1ul << index : 0;
}

/// Joints of a leg, which robes keep off.
public readonly record struct Leg(int Hip, int Knee, int Foot);

/// A point that moves with a joint; Width is the half width of the stroke there.
public readonly record struct Anchor(int Joint, Vector2 Offset, float Width);

/// Where it can be torn open: a line on all that this joint holds.
public readonly record struct Gash(int Joint, Vector2 From, Vector2 To);

/// A hanging edge: a soft chain, and the side of the legs on which it must stay (0: free).
public sealed record SoftEdge(Anchor Root, Hang Hang, float Side, ulong When);

/// What every part has. When: the bit that must be shown for it to be seen, 0 for always. Its picture is one of those on a sheet.
public readonly record struct PartHead(string Name, ulong When, ulong Unless, string Sheet, string Picture)
{
    /// Belongs to the place rather than to the figure.
    public bool IsMist { get; } = Sheet == RigReader.Brushes && Picture == "mist";
}

/// Something drawn.
public abstract record Part(PartHead Head)
{
    /// Known once the figure is drawn for the first time.
    public SheetPicture? Picture;

    /// Hair and cloth are on none.
    public virtual bool IsOn(int joint) => false;
}

/// A rigid picture on one joint: head, hand, shoe, jar. IsFree: a gap of its own parts it from its own figure, too. IsGrounded: it has none at all.
public sealed record PaintedPart(PartHead Head, int Joint, bool IsFree, bool IsGrounded) : Part(Head)
{
    public override bool IsOn(int joint) => Joint == joint;
}

/// One brush stroke through several joints: arms, legs, torso. It bends without a seam.
public sealed record StrokePart(PartHead Head, Anchor[] Points) : Part(Head)
{
    public override bool IsOn(int joint)
    {
        foreach (var point in Points)
            if (point.Joint == joint) return true;
        return false;
    }
}

/// One hanging stroke: hair, sash, tassel.
public sealed record RibbonPart(PartHead Head, int Chain, float[] Widths) : Part(Head);

/// Cloth spread between hanging edges: skirt, sleeve, cape.
public sealed record ClothPart(PartHead Head, int FirstChain, int ChainCount) : Part(Head);
