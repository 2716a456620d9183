namespace Vorlane;

/// <summary>
/// A line of the light ultimate skill, across the view, from startPos to endPos. dir: direction of the line, with length 1.
/// splitLevel: 0 for the first line, 1 for the two that begin at its end, 2 for the four that begin at theirs, and so on. A
/// negative splitLevel means that there is no line.
/// </summary>
public readonly record struct SplitData(int splitLevel, Vector2 startPos, Vector2 endPos, Vector2 dir)
{
    /// <summary>Stands for a line that doesn't exist.</summary>
    public static SplitData None => new(-1, default, default, default);
}

/// <summary>
/// Calculates the lines of the light ultimate skill, from border to border of the view. The first one goes through the hero. Two
/// more begin where it ends, and so on, up to the level that is passed to spread.
/// </summary>
public sealed class SplitLines
{
    /// <summary>
    /// Where a line meets a side beyond this fraction of its length, it continues as if it had met the next
    /// side. Otherwise it would get lost in the corner.
    /// </summary>
    const float THRESHOLD = .95f;

    const float Longest = 100;

    readonly Vector2[] corners = new Vector2[4]; // counter-clockwise from the lower left
    readonly List<SplitData> lines = []; // a binary tree: the lines that split from line i are 2i + 1 and 2i + 2

    /// <summary>Number of entries. Some can be without a line: their splitLevel is negative.</summary>
    public int Count => lines.Count;

    /// <summary>The line with this index. Those that split from it have the indices 2i + 1 and 2i + 2.</summary>
    public SplitData this[int index] => lines[index];

    /// <summary>Sets the area at whose border the lines end and split.</summary>
    public void setBorder(Rect view) =>
        (corners[0], corners[1], corners[2], corners[3]) = (view.Min, new(view.Max.X, view.Y), view.Max, new(view.X, view.Max.Y));

    /// <summary>Returns how many lines there are altogether after they have split level times: 1 for level 0, 3 for level 1, 7 for level 2.</summary>
    public static int levelToTotalSplitNum(int level) => (1 << level + 1) - 1;

    /// <summary>
    /// Calculates all lines. center and touch: positions of the hero and of the finger, through which the first line goes. level:
    /// how often two new lines begin at the end of each last one. 0 gives 1 line, 1 gives 3 lines, 2 gives 7.
    /// </summary>
    public void spread(Vector2 center, Vector2 touch, int level)
    {
        var direction = touch == center ? Vector2.UnitX : Vector2.Normalize(touch - center);
        lines.Clear();
        for (int i = levelToTotalSplitNum(level); i > 0; i--) lines.Add(SplitData.None);
        if (calculateRebound(center, -direction, out var start, out _, out _)) lines[0] = new(0, start, default, direction);
        for (int i = 0; i < lines.Count; i++) extendLine(i);
    }

    void extendLine(int index)
    {
        var line = lines[index];
        if (line.splitLevel < 0) return;
        if (!calculateRebound(line.startPos, line.dir, out var end, out var first, out var second))
        {
            ZLog.error($"Cannot find intersect point. Start:{line.startPos}dir:{line.dir}");
            lines[index] = SplitData.None;
            return;
        }
        lines[index] = line with { endPos = end };
        if (2 * index + 2 >= lines.Count) return;
        lines[2 * index + 1] = new(line.splitLevel + 1, end, default, first);
        lines[2 * index + 2] = new(line.splitLevel + 1, end, default, second);
    }

    // Finds where a line meets the border, and the two directions in which it continues: halfway between going back and following the border.
    bool calculateRebound(Vector2 start, Vector2 dir, out Vector2 end, out Vector2 first, out Vector2 second)
    {
        (end, first, second) = (default, default, default);
        for (int i = 0; i < 4; i++)
        {
            if (!MathUtil.twoLineSegmentInterSection(start + .05f * dir, start + Longest * dir, corners[i], corners[(i + 1) % 4], out end, out _,
                out float part)) continue;
            first = Vector2.Normalize(side(part > THRESHOLD ? i + 1 : i) - dir);
            second = Vector2.Normalize(-side(part < 1 - THRESHOLD ? i + 3 : i) - dir);
            return true;
        }
        return false;
    }

    Vector2 side(int index) => Vector2.Normalize(corners[(index + 1) % 4] - corners[index % 4]);
}
