namespace Vorlane.Painter;

/// A common enemy is one pull of a large brush: it begins black, and its hairs are grey and dry where it ends. For what is "black" the brush was
/// dipped again.
sealed class FigurePull
{
    readonly Json figure;
    readonly string[] black;

    /// In the frame in which the figure's joints are written.
    readonly Vector2 full, spent;

    FigurePull(Json figure, Json[] line)
    {
        this.figure = figure;
        black = figure.Get("black") is { } names ? [.. names.Items.Select(static name => name.Text)] : [];
        (full, spent) = (PlaceOf(line), PlaceOf(line[2..]));
    }

    public static FigurePull? Of(Json? figure) => figure?.Get("pull")?.Items is { Length: 4 } line ? new(figure, line) : null;

    /// From where to where it runs over a part, relative to the joint that this hangs on.
    public (Vector2 Full, Vector2 Spent)? Over(string part)
    {
        string joint = figure.Get("parts")?.Get(part)?.Get("on")?.Text ?? "";
        if (black.Contains(part) || black.Contains(joint)) return null;
        var written = figure.Get("joints")?.Get(joint)?.Items ?? [];
        var place = written.Length < 2 ? default : PlaceOf(written[^2..]);
        return (full - place, spent - place);
    }

    static Vector2 PlaceOf(Json[] numbers) => new((float)numbers[0].Number, (float)numbers[1].Number);
}
