namespace Vorlane.Engine;

/// <summary>The definition of a kind of figure, read from content/figures/: joints, parts and motions. Shared by all figures of that kind.</summary>
public sealed class Rig(string key, Skeleton skeleton)
{
    /// <summary>Name of the file in content/figures/.</summary>
    public readonly string Key = key;

    /// <summary>The figure's joints.</summary>
    public readonly Skeleton Skeleton = skeleton;

    /// <summary>Size of a figure unit in world units.</summary>
    public float Unit = .01f;

    /// <summary>True if the figure looks to the left while its object isn't mirrored.</summary>
    public bool FacesLeft;

    /// <summary>
    /// Greatest distance of any part from the figure's position, in any pose. In figure units, which <see cref="Unit"/> converts
    /// to world units.
    /// </summary>
    public float Reach => field > 0 ? field
        : field = 80 + Skeleton.Rest.Select(joint => joint.Length()).DefaultIfEmpty().Max()
            + Edges.Select(edge => edge.Hang.Length).DefaultIfEmpty().Max();

    /// <summary>The drawn parts, from back to front.</summary>
    public readonly List<Part> Parts = [];

    /// <summary>Definitions of the simulated chains of hair and cloth.</summary>
    public readonly List<SoftEdge> Edges = [];

    /// <summary>The figure's legs. The simulated cloth of robes collides with them.</summary>
    public readonly List<Leg> Legs = [];

    /// <summary>Lines where a hit can tear the figure open.</summary>
    public readonly List<Gash> Gashes = [];

    /// <summary>Clips and blends of clips by name.</summary>
    public readonly Dictionary<string, Motion> Motions = [];

    /// <summary>Named groups of joints that an animator's layer can move: a weight from 0 to 1 for each joint.</summary>
    public readonly Dictionary<string, float[]> Layers = [];

    /// <summary>
    /// Names on which the visibility of parts depends, such as "flute". Poses and appearances switch them on. A name's index is
    /// the number of its bit in <see cref="Pose.Shows"/>.
    /// </summary>
    public readonly List<string> VisibilityNames = [];

    /// <summary>Returns the index of the part with this name, or -1.</summary>
    public int FindPart(string name)
    {
        for (int i = 0; i < Parts.Count; i++)
            if (Parts[i].Info.Name == name) return i;
        return -1;
    }

    /// <summary>
    /// Returns the bit in <see cref="Pose.Shows"/> for a name on which the visibility of parts depends, such as "flute". Returns
    /// 0 if no part depends on this name.
    /// </summary>
    public ulong BitOf(string name) => VisibilityNames.IndexOf(name) is >= 0 and var index ? 1ul << index : 0;
}

/// <summary>One leg, as the indices of its three joints in the skeleton. Robes are pushed aside where the leg would show through them.</summary>
public readonly record struct Leg(int Hip, int Knee, int Foot);

/// <summary>A point that moves with a joint. Offset is relative to the joint, Width is half the width of the stroke there.</summary>
public readonly record struct Anchor(int Joint, Vector2 Offset, float Width);

/// <summary>A line where a hit can tear the figure open, from its thick end to its thin one, relative to a joint.</summary>
public readonly record struct Gash(int Joint, Vector2 From, Vector2 To);

/// <summary>
/// Defines a chain of simulated hair or cloth. Root: the point where the chain hangs. Side: 1 keeps the chain in front of the
/// legs, -1 behind them, 0 ignores them. When: if not 0, the chain is visible only while Pose.Shows contains one of these bits.
/// </summary>
public sealed record SoftEdge(Anchor Root, SoftChainSettings Hang, float Side, ulong When);

/// <summary>
/// Name, visibility and image of a figure's part. When: if not 0, the part is visible only while Pose.Shows contains one of these
/// bits. Unless: the part is hidden while Pose.Shows contains one of these bits. Sheet and Image: the sprite sheet, and the name
/// of the image there.
/// </summary>
public readonly record struct PartInfo(string Name, ulong When, ulong Unless, string Sheet, string Image)
{
    /// <summary>True for the mist behind a figure, which belongs to the surroundings and doesn't count as part of the body.</summary>
    public bool IsMist { get; } = Sheet == RigReader.Brushes && Image == "mist";
}

/// <summary>A drawn part of a figure. <paramref name="Info"/> holds its name, visibility and image.</summary>
public abstract record Part(PartInfo Info)
{
    /// <summary>The part's image. Null until <see cref="RigLibrary.LoadImages"/> has been called.</summary>
    public SheetImage? Image;

    /// <summary>Returns whether the part is attached to a joint, given by its index in the skeleton. Always false for hair and cloth.</summary>
    public virtual bool IsOn(int joint) => false;
}

/// <summary>
/// A rigid image on one joint, such as a head, a hand or a jar. HasSeparatingLine: whether a thin line around the image separates
/// it from dark parts behind it. IsGrounded: whether the image stands on the ground. The soft outline around the figure then
/// leaves it out.
/// </summary>
public sealed record PaintedPart(PartInfo Info, int Joint, bool HasSeparatingLine, bool IsGrounded) : Part(Info)
{
    /// <summary>Returns whether the image is attached to this joint.</summary>
    public override bool IsOn(int joint) => Joint == joint;
}

/// <summary>A brush stroke through several joints, such as an arm or a leg. It bends without a seam.</summary>
public sealed record StrokePart(PartInfo Info, Anchor[] Points) : Part(Info)
{
    /// <summary>Returns whether the stroke passes through this joint.</summary>
    public override bool IsOn(int joint)
    {
        foreach (var point in Points)
            if (point.Joint == joint) return true;
        return false;
    }
}

/// <summary>
/// A brush stroke along one simulated chain, such as hair, a sash or a tassel. Chain is its index in Rig.Edges. Widths are half
/// widths, evenly spaced from root to tip.
/// </summary>
public sealed record RibbonPart(PartInfo Info, int Chain, float[] Widths) : Part(Info);

/// <summary>
/// Cloth between several neighbouring chains, such as a skirt, a sleeve or a cape. FirstChain is the index of the first one in
/// Rig.Edges.
/// </summary>
public sealed record ClothPart(PartInfo Info, int FirstChain, int ChainCount) : Part(Info);
