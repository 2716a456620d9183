using System.Text.Json;
using Vorlane;

namespace Skarn.Nuva;

/// The JSON of the SDK: objects are maps in the order of the text, numbers without a point are whole, and all that is not
/// plain ASCII is written as \u with small digits.
static class NuvaJson
{
    static readonly string[] secrets =
        ["openid", "groupOpenID", "user", "user_name", "uid", "pfKey", "channel_info", "confirm_code", "picture_url", "birthdate"];

    /// Null for what is no JSON.
    public static object? Read(string? text)
    {
        try
        {
            using var document = JsonDocument.Parse(text ?? "");
            return read(document.RootElement);
        }
        catch (Exception fault) when (fault is JsonException or InvalidOperationException)
        {
            return null;
        }
    }

    static object? read(JsonElement json) => json.ValueKind switch
    {
        JsonValueKind.Object => readMap(json),
        JsonValueKind.Array => json.EnumerateArray().Select(read).ToList(),
        JsonValueKind.String => json.GetString(),
        JsonValueKind.Number => readNumber(json),
        JsonValueKind.True => true,
        JsonValueKind.False => false,
        _ => null,
    };

    static Dictionary<string, object?> readMap(JsonElement json)
    {
        var map = new Dictionary<string, object?>();
        foreach (var member in json.EnumerateObject()) map[member.Name] = read(member.Value);
        return map;
    }

    static object readNumber(JsonElement json) =>
        json.GetRawText().Contains('.') ? json.GetDouble() : json.TryGetInt64(out long whole) ? whole : 0L;

    public static string Write(object? value) => new JsonWriter("x4", writesMembers: false).Write(value);

    /// As it may stand in a log.
    public static string WithoutSecrets(string? json) => Read(json) is { } value ? Write(Clean(value)) : "";

    /// There are tokens of many names.
    static bool IsSecret(string key) => secrets.Contains(key) || key.Contains("token", StringComparison.OrdinalIgnoreCase);

    /// The same for a value. Texts in it may be JSON themselves, and hold such texts again.
    public static object? Clean(object? value) => value switch
    {
        Dictionary<string, object?> map =>
            map.ToDictionary(entry => entry.Key, entry => IsSecret(entry.Key) ? "" : Clean(entry.Value)),
        List<object?> items => items.ConvertAll(Clean),
        string text when text.AsSpan().TrimStart() is ['{' or '[' or '"', ..] => WithoutSecrets(text),
        _ => value,
    };
}
