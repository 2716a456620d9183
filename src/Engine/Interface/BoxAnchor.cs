using System.Globalization;

namespace Vorlane.Engine;

/// <summary>
/// Where in its parent's rectangle an element is attached. Low and High: two points in that rectangle, from (0, 0) at the lower
/// left to (1, 1). If they are equal, the element is placed at that point. Otherwise it is stretched between them. Margin: free
/// space left (X) and below (Y) of a stretched element. FarMargin: free space right (X) and above (Y) of it.
/// </summary>
public sealed record BoxAnchor(Vector2 Low, Vector2 High, Vector2 Margin = default, Vector2 FarMargin = default) : INotation
{
    /// <summary>The middle of the parent, which is the default.</summary>
    public static readonly BoxAnchor Center = new(new(.5f), new(.5f));

    /// <summary>The pivot of elements that don't set their own: the middle between <see cref="Low"/> and <see cref="High"/>.</summary>
    public Vector2 DefaultPivot => (Low + High) / 2;

    /// <summary>True if the element's width changes with that of its parent.</summary>
    public bool StretchesHorizontally => Low.X != High.X;

    /// <summary>True if the element's height changes with that of its parent.</summary>
    public bool StretchesVertically => Low.Y != High.Y;

    public static object? Read(Json json, Problems problems)
    {
        if (json.Kind == JsonKind.Text && Parse(json.Text) is { } anchor) return anchor;
        problems.Add(json, "expected an anchor such as \"center\", \"top left\", \"fill\", \"top fill\" or \"fill 40\"");
        return null;
    }

    /// <summary>
    /// Reads an anchor as content writes it, such as "center", "top left", "fill" (as large as the parent) or "fill 40" (with a
    /// margin of 40 on all sides). Returns null if the text is no anchor.
    /// </summary>
    public static BoxAnchor? Parse(string text)
    {
        float? x = null, y = null;
        bool fills = false;
        var margins = new List<float>();
        foreach (string word in text.Split(' '))
        {
            switch (word)
            {
                case "left" when x is null: x = 0; break;
                case "right" when x is null: x = 1; break;
                case "bottom" when y is null: y = 0; break;
                case "top" when y is null: y = 1; break;
                case "center" when x is null: x = .5f; break;
                case "middle" when y is null: y = .5f; break;
                case "fill": fills = true; break;
                default:
                    if (!fills || !float.TryParse(word, CultureInfo.InvariantCulture, out float margin)) return null;
                    margins.Add(margin);
                    break;
            }
        }
        float low = fills ? 0 : .5f, high = fills ? 1 : .5f;
        var anchor = new BoxAnchor(new(x ?? low, y ?? low), new(x ?? high, y ?? high));
        return margins switch
        {
            [] => anchor,
            [var all] => anchor.Within(all, all, all, all),
            [var sides, var ends] => anchor.Within(sides, ends, sides, ends),
            [var left, var bottom, var right, var top] => anchor.Within(left, bottom, right, top),
            _ => null,
        };
    }

    BoxAnchor Within(float left, float bottom, float right, float top)
    {
        var stretched = new Vector2(StretchesHorizontally ? 1 : 0, StretchesVertically ? 1 : 0);
        return this with { Margin = new Vector2(left, bottom) * stretched, FarMargin = new Vector2(right, top) * stretched };
    }
}
