namespace Vorlane.Engine;

/// <summary>
/// Reads an object of a content file member by member, and reports wrong types. Call <see cref="End"/> after the last member.
/// description: what the object is, for messages, such as "a figure".
/// </summary>
public sealed class JsonObjectReader(Json json, string description, Problems problems)
{
    readonly List<string> asked = [];

    /// <summary>The object that is being read.</summary>
    public Json Json => json;

    /// <summary>Returns a member of any type, or null if there is none. <see cref="End"/> then doesn't report the member as unused.</summary>
    public Json? Get(string key)
    {
        asked.Add(key);
        return json.Get(key);
    }

    /// <summary>Returns a member as a number, or the given default if it is missing. Reports a value of another type and returns 0.</summary>
    public float Number(string key, float fallback = 0) => Get(key) is { } value ? Number(value) : fallback;

    /// <summary>Returns a member as text, or the given default if it is missing. Reports a value of another type and returns "".</summary>
    public string Text(string key, string fallback = "") => Get(key) is { } value ? Text(value) : fallback;

    /// <summary>Returns a member that is true or false, or false if it is missing. Reports a value of another type.</summary>
    public bool Flag(string key) => Get(key) is { } value && Expect(value, JsonKind.Bool, "true or false") && value.IsTrue;

    /// <summary>Returns the items of a member that is a list, or an empty array if it is missing. Reports a value of another type.</summary>
    public Json[] Items(string key) => Get(key) is { } value ? Items(value) : [];

    /// <summary>
    /// Returns the names and values in a member that is an object, or an empty array if it is missing. Reports a value of another
    /// type.
    /// </summary>
    public KeyValuePair<string, Json>[] Members(string key) => Get(key) is { } value ? Members(value) : [];

    /// <summary>Reports all members that were never requested from this reader, because nothing uses them.</summary>
    public void End()
    {
        foreach (var (key, value) in json.Members)
            if (!asked.Contains(key)) problems.Add(value, $"{description} has no '{key}'", key, asked);
    }

    // ---- single values, which are written without names

    /// <summary>Returns a value as a number. Reports a value of another type and returns 0.</summary>
    public float Number(Json value) => Expect(value, JsonKind.Number, "a number") ? (float)value.Number : 0;

    /// <summary>Returns a value as text. Reports a value of another type and returns "".</summary>
    public string Text(Json value) => Expect(value, JsonKind.Text, "a name") ? value.Text : "";

    /// <summary>Returns the items of a list. Reports a value of another type and returns an empty array.</summary>
    public Json[] Items(Json value) => Expect(value, JsonKind.List, "a list [ … ]") ? value.Items : [];

    /// <summary>Returns the names and values of an object's members. Reports a value of another type and returns an empty array.</summary>
    public KeyValuePair<string, Json>[] Members(Json value) => Expect(value, JsonKind.Object, "{ … }") ? value.Members : [];

    /// <summary>
    /// Returns a list of numbers. Reports items of another type, which become 0. If the value isn't a list, reports that and
    /// returns an empty array.
    /// </summary>
    public float[] Numbers(Json value) => [.. Items(value).Select(Number)];

    bool Expect(Json value, JsonKind kind, string expected)
    {
        if (value.Kind != kind) problems.Add(value, $"expected {expected}");
        return value.Kind == kind;
    }
}
