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

    /// <summary>True if the figure looks left while its object isn't mirrored. In its file it always looks right.</summary>
    public bool FacesLeft;

    /// <summary>Greatest distance, in figure units, of any part from the figure's position, in any pose.</summary>
    public float Reach => field > 0 ? field
        : field = 80 + Skeleton.Rest.Select(joint => joint.Length()).DefaultIfEmpty().Max()
            + Edges.Select(edge => edge.Hang.Length).DefaultIfEmpty().Max();

    /// <summary>The drawn parts, from back to front.</summary>
    public readonly List<Part> Parts = [];

    /// <summary>Definitions of the simulated chains of hair and cloth.</summary>
    public readonly List<SoftEdge> Edges = [];

    /// <summary>The legs that robes are kept off.</summary>
    public readonly List<Leg> Legs = [];

    /// <summary>Lines where a hit can tear the figure open.</summary>
    public readonly List<Gash> Gashes = [];

    /// <summary>Clips and blends of clips by name.</summary>
    public readonly Dictionary<string, Motion> Motions = [];

    /// <summary>Named groups of joints that an animator's layer can move: a weight from 0 to 1 for each joint.</summary>
    public readonly Dictionary<string, float[]> Layers = [];

    /// <summary>
    /// Names on which the visibility of parts depends, such as "flute". Poses and appearances switch them on. The index is the
    /// bit in <see cref="Pose.Shows"/>.
    /// </summary>
    public readonly List<string> VisibilityNames = [];

    /// <summary>Returns the index of the part with this name, or -1.</summary>
    public int FindPart(string name)
    {
        for (int i = 0; i < Parts.Count; i++)
            if (Parts[i].Info.Name == name) return i;
        return -1;
    }

    /// <summary>Returns the bit that stands for a name in <see cref="Pose.Shows"/>, or 0 if no part refers to the name.</summary>
    public ulong BitOf(string name) => VisibilityNames.IndexOf(name) is >= 0 and var index ? 1ul << index : 0;
}

/// <summary>The indices of a leg's three joints. Robes are kept outside of the leg.</summary>
public readonly record struct Leg(int Hip, int Knee, int Foot);

/// <summary>A point that moves with a joint. Offset is relative to the joint, Width is half the width of the stroke there.</summary>
public readonly record struct Anchor(int Joint, Vector2 Offset, float Width);

/// <summary>A line where a hit can tear the figure open, from its thick end to its thin one, relative to a joint.</summary>
public readonly record struct Gash(int Joint, Vector2 From, Vector2 To);

/// <summary>
/// A simulated chain of hair or cloth, which hangs from Root. Side: 1 keeps the chain in front of the legs, -1 behind them, 0
/// ignores them. Root.Width is then its distance from the middle of a leg. When: bits of Pose.Shows; the chain only swings while
/// one of them is set. 0 for always.
/// </summary>
public sealed record SoftEdge(Anchor Root, SoftChainSettings Hang, float Side, ulong When);

/// <summary>
/// Name, visibility and image of a figure's part. When and Unless are bits of Pose.Shows: if When isn't 0, the part is visible
/// only while one of its bits is set, and it is hidden while one of Unless is. Sheet and Image say which image of which sprite
/// sheet the part shows.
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

    /// <summary>Returns whether the part is attached to this joint. Always false for hair and cloth.</summary>
    public virtual bool IsOn(int joint) => false;
}

/// <summary>
/// A rigid image on one joint, such as a head, a hand or a jar. With IsFree it has a halo of its own, even in front of its own figure; with
/// IsGrounded it has none, because it stands on the ground.
/// </summary>
public sealed record PaintedPart(PartInfo Info, int Joint, bool IsFree, bool IsGrounded) : Part(Info)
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
