using System.Globalization;

namespace Vorlane.Engine;

/// <summary>
/// Reads values that refer to nothing else: numbers, texts, members of enums, points and colours. If a value can't be read,
/// reports it and returns null.
/// </summary>
sealed class ValueParser(Problems problems)
{
    /// <summary>Returns true for types that this class can read.</summary>
    public static bool CanRead(Type type) =>
        type.IsPrimitive || type.IsEnum || type == typeof(string)
        || type == typeof(Vector2) || type == typeof(Vector3) || type == typeof(Color) || type == typeof(SortingLayer);

    /// <summary>
    /// Returns the value as an object of this type, for which <see cref="CanRead"/> must be true. If it can't be read, reports it
    /// and returns null.
    /// </summary>
    public object? Read(Json json, Type type)
    {
        if (type == typeof(string)) return Expect(json, JsonKind.Text, "text") ? json.Text : null;
        if (type == typeof(bool)) return Expect(json, JsonKind.Bool, "true or false") ? json.IsTrue : null;
        if (type == typeof(Vector2)) return Point(json);
        if (type == typeof(Vector3)) return PointInDepth(json);
        if (type == typeof(Color)) return ColorOf(json);
        if (type == typeof(SortingLayer)) return DrawnWith(json);
        if (type.IsEnum) return EnumMember(json, type);
        return Expect(json, JsonKind.Number, "a number") ? Number(json, type) : null;
    }

    object? Number(Json json, Type type)
    {
        if (type == typeof(float)) return (float)json.Number;
        if (type == typeof(double)) return json.Number;
        try
        {
            if (json.Number == Math.Floor(json.Number)) return Convert.ChangeType(json.Number, type, CultureInfo.InvariantCulture);
        }
        catch (OverflowException)
        {
            problems.Add(json, $"{json.Number} is out of range");
            return null;
        }
        problems.Add(json, "expected a whole number");
        return null;
    }

    object? ColorOf(Json json)
    {
        if (json.Kind == JsonKind.Text && Color.Parse(json.Text) is { } color) return color;
        problems.Add(json, "expected a colour: \"#rrggbb\" or a name such as \"jade\"");
        return null;
    }

    object? DrawnWith(Json json)
    {
        if (!Expect(json, JsonKind.Text, "a sorting layer")) return null;
        var layers = App.Current.Layers.SortingLayers;
        if (layers.TryGetValue(json.Text, out var layer)) return layer;
        problems.Add(json, $"there is no sorting layer '{json.Text}'", json.Text, layers.Keys);
        return null;
    }

    object? EnumMember(Json json, Type type)
    {
        if (!Expect(json, JsonKind.Text, $"a name from {type.Name}")) return null;
        if (Enum.GetNames(type).Contains(json.Text)) return Enum.Parse(type, json.Text);
        problems.Add(json, $"{type.Name} has no '{json.Text}'", json.Text, Enum.GetNames(type));
        return null;
    }

    object? Point(Json json)
    {
        if (IsNumbers(json, 2)) return new Vector2(At(json, 0), At(json, 1));
        problems.Add(json, "expected [x, y]");
        return null;
    }

    object? PointInDepth(Json json)
    {
        if (IsNumbers(json, 3)) return new Vector3(At(json, 0), At(json, 1), At(json, 2));
        problems.Add(json, "expected [x, y, z]");
        return null;
    }

    /// <summary>Reads points that are written one after the other: [x, y, x, y]. If they can't be read, reports it and returns null.</summary>
    public Vector2[]? Points(Json json)
    {
        if (IsNumbers(json, json.Items.Length / 2 * 2))
            return [.. Enumerable.Range(0, json.Items.Length / 2).Select(i => new Vector2(At(json, 2 * i), At(json, 2 * i + 1)))];
        problems.Add(json, "points are pairs of numbers: [x, y, x, y …]");
        return null;
    }

    static bool IsNumbers(Json json, int count) =>
        json.Kind == JsonKind.List && json.Items.Length == count && Array.TrueForAll(json.Items, item => item.Kind == JsonKind.Number);

    static float At(Json json, int index) => (float)json.Items[index].Number;

    /// <summary>
    /// Returns true if the value is of this kind. Otherwise reports an error. expected: what the message says was expected, such
    /// as "a number".
    /// </summary>
    public bool Expect(Json json, JsonKind kind, string expected)
    {
        if (json.Kind == kind) return true;
        string actual = json.Kind switch
        {
            JsonKind.Text => $"the text \"{json.Text}\"",
            JsonKind.Number => "a number",
            JsonKind.Bool => json.IsTrue ? "true" : "false",
            JsonKind.List => "a list",
            JsonKind.Object => "{ … }",
            _ => "null",
        };
        problems.Add(json, $"expected {expected}, found {actual}");
        return false;
    }
}
