namespace Vorlane.Painter;

/// A common enemy is one pull of a large brush: it begins black and goes on in one grey, whose hairs are dry where it ends. For his limbs, and for
/// what is "black", the brush was dipped again; but what is broad is grey there, too, unless it is his head.
sealed class FigurePull
{
    readonly Json figure;
    readonly string[] black, ends;

    /// How broad a hair of the brush is, and a stroke that is no mere mark in black. In a figure's units.
    const float Hair = 13, Broad = 60;

    /// In the frame in which the figure's joints are written.
    readonly Vector2 full, spent;

    FigurePull(Json figure, Json[] line)
    {
        this.figure = figure;
        black = figure.Get("black") is { } names ? [.. names.Items.Select(static name => name.Text)] : [];
        ends = figure.Get("limbs") is { } limbs ? [.. limbs.Members.Select(static limb => limb.Key)] : [];
        (full, spent) = (PlaceOf(line), PlaceOf(line[2..]));
    }

    public static FigurePull? Of(Json? figure) => figure?.Get("pull")?.Items is { Length: 4 } line ? new(figure, line) : null;

    /// How it runs over a part, relative to the joint that this hangs on. Nothing: all of that is black.
    public Pulled? Over(string part)
    {
        string joint = figure.Get("parts")?.Get(part)?.Get("on")?.Text ?? "";
        bool isBlack = black.Contains(part) || black.Contains(joint);
        if (IsLimb(joint) || isBlack && joint == "head") return null;
        var place = PlaceOf(joint);
        return new(full - place, spent - place, Hair, isBlack ? Broad : 0);
    }

    /// It leads to one hand or foot, or hangs on one.
    bool IsLimb(string joint) => ends.Any(end => Hangs(joint, end)) || ends.Count(end => Hangs(end, joint)) == 1;

    bool Hangs(string? joint, string above)
    {
        for (; joint is not null; joint = ParentOf(joint))
            if (joint == above) return true;
        return false;
    }

    string? ParentOf(string joint) => figure.Get("joints")?.Get(joint)?.Items is [{ Kind: JsonKind.Text } parent, ..] ? parent.Text : null;

    Vector2 PlaceOf(string joint) => figure.Get("joints")?.Get(joint)?.Items is { Length: >= 2 } written ? PlaceOf(written[^2..]) : default;

    static Vector2 PlaceOf(Json[] numbers) => new((float)numbers[0].Number, (float)numbers[1].Number);
}
