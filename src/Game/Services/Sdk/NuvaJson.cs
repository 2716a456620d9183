using System.Text.Json;
using Vorlane;

namespace Skarn.Nuva;

/// <summary>
/// Reads and writes the JSON of the mobile SDK, and removes secrets from it for the log. Numbers without a decimal point are read
/// as long. Characters outside of ASCII are written as \u and four lower-case digits.
/// </summary>
static class NuvaJson
{
    static readonly string[] secrets =
        ["openid", "groupOpenID", "user", "user_name", "uid", "pfKey", "channel_info", "confirm_code", "picture_url", "birthdate"];

    /// <summary>Parses JSON into dictionaries, lists and values. Returns null if the text isn't valid JSON.</summary>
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

    /// <summary>Returns a dictionary, list, text, number or record as JSON.</summary>
    public static string Write(object? value) => new JsonWriter("x4", writesMembers: false).Write(value);

    /// <summary>
    /// Returns the JSON with empty texts in place of tokens, ids and names, so that it can be logged. Empty if the text isn't
    /// valid JSON.
    /// </summary>
    public static string WithoutSecrets(string? json) => Read(json) is { } value ? Write(RemoveSecrets(value)) : "";

    // Tokens have many names, so every key with "token" in it counts.
    static bool IsSecret(string key) => secrets.Contains(key) || key.Contains("token", StringComparison.OrdinalIgnoreCase);

    /// <summary>Returns a parsed JSON value with empty texts in place of tokens, ids and names, also within texts that are JSON themselves.</summary>
    public static object? RemoveSecrets(object? value) => value switch
    {
        Dictionary<string, object?> map =>
            map.ToDictionary(entry => entry.Key, entry => IsSecret(entry.Key) ? "" : RemoveSecrets(entry.Value)),
        List<object?> items => items.ConvertAll(RemoveSecrets),
        string text when text.AsSpan().TrimStart() is ['{' or '[' or '"', ..] => WithoutSecrets(text),
        _ => value,
    };
}
