namespace Vorlane.Painter;

/// <summary>
/// Shades a common enemy as if one long brush stroke went over the whole figure: first black, then grey, then dry streaks. The
/// figure's file says where this stroke begins and ends. The limbs stay black.
/// </summary>
sealed class FigureShading
{
    readonly Json figure;
    readonly string[] black, ends;

    // The width of a hair, and the width from which strokes in black parts turn grey. In the figure's units.
    const float Hair = 13, Broad = 60;

    // Where the brush is full and where it is empty, in the frame in which the figure's joints are written.
    readonly Vector2 full, spent;

    FigureShading(Json figure, Json[] line)
    {
        this.figure = figure;
        black = figure.Get("black") is { } names ? [.. names.Items.Select(static name => name.Text)] : [];
        ends = figure.Get("limbs") is { } limbs ? [.. limbs.Members.Select(static limb => limb.Key)] : [];
        (full, spent) = (PositionOf(line), PositionOf(line[2..]));
    }

    /// <summary>Returns the shading that a figure's file describes, or null if the file describes none.</summary>
    public static FigureShading? Read(Json? figure) => figure?.Get("pull")?.Items is { Length: 4 } line ? new(figure, line) : null;

    /// <summary>
    /// Returns how one part of the figure is shaded, or null if that part stays black. <paramref name="part"/>: its name in the
    /// figure's file. The lengths in the result are in the figure's units instead of pixels, and its points are relative to the
    /// part's joint.
    /// </summary>
    public PullShading? ShadingFor(string part)
    {
        string joint = figure.Get("parts")?.Get(part)?.Get("on")?.Text ?? "";
        bool isBlack = black.Contains(part) || black.Contains(joint);
        if (IsLimb(joint) || isBlack && joint == "head") return null;
        var position = PositionOf(joint);
        return new(full - position, spent - position, Hair, isBlack ? Broad : 0);
    }

    /// <summary>Returns true if the joint leads to exactly one hand or foot, or hangs on one.</summary>
    bool IsLimb(string joint) => ends.Any(end => Hangs(joint, end)) || ends.Count(end => Hangs(end, joint)) == 1;

    /// <summary>Returns true if the joint is the one <paramref name="above"/>, or hangs on it through others.</summary>
    bool Hangs(string? joint, string above)
    {
        for (; joint is not null; joint = ParentOf(joint))
            if (joint == above) return true;
        return false;
    }

    string? ParentOf(string joint) => figure.Get("joints")?.Get(joint)?.Items is [{ Kind: JsonKind.Text } parent, ..] ? parent.Text : null;

    /// <summary>Returns where a joint is written, or the origin if the figure doesn't have it.</summary>
    Vector2 PositionOf(string joint) => figure.Get("joints")?.Get(joint)?.Items is { Length: >= 2 } written ? PositionOf(written[^2..]) : default;

    static Vector2 PositionOf(Json[] numbers) => new((float)numbers[0].Number, (float)numbers[1].Number);
}
