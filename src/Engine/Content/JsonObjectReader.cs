namespace Vorlane.Engine;

/// <summary>Reads the members of an object in a content file. In the end it reports those that were never requested.</summary>
public sealed class JsonObjectReader(Json json, string what, Problems problems)
{
    readonly List<string> asked = [];

    public Json Json => json;

    /// <summary>Returns a member, or null if there is none.</summary>
    public Json? Get(string key)
    {
        asked.Add(key);
        return json.Get(key);
    }

    /// <summary>Returns a member as a number, or <c>otherwise</c> if it is missing. Reports a value of another type.</summary>
    public float Number(string key, float otherwise = 0) => Get(key) is { } value ? Number(value) : otherwise;

    public string Text(string key, string otherwise = "") => Get(key) is { } value ? Text(value) : otherwise;

    public bool Flag(string key) => Get(key) is { } value && Expect(value, JsonKind.Bool, "true or false") && value.IsTrue;

    public Json[] Items(string key) => Get(key) is { } value ? Items(value) : [];

    public KeyValuePair<string, Json>[] Members(string key) => Get(key) is { } value ? Members(value) : [];

    /// <summary>Reports all members that were never requested, as nothing uses them.</summary>
    public void End()
    {
        foreach (var (key, value) in json.Members)
            if (!asked.Contains(key)) problems.Add(value, $"{what} has no '{key}'", key, asked);
    }

    // ---- single values, which are written without names

    public float Number(Json value) => Expect(value, JsonKind.Number, "a number") ? (float)value.Number : 0;

    public string Text(Json value) => Expect(value, JsonKind.Text, "a name") ? value.Text : "";

    public Json[] Items(Json value) => Expect(value, JsonKind.List, "a list [ … ]") ? value.Items : [];

    public KeyValuePair<string, Json>[] Members(Json value) => Expect(value, JsonKind.Object, "{ … }") ? value.Members : [];

    public float[] Numbers(Json value) => [.. Items(value).Select(Number)];

    bool Expect(Json value, JsonKind kind, string expected)
    {
        if (value.Kind != kind) problems.Add(value, $"expected {expected}");
        return value.Kind == kind;
    }
}
