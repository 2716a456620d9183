using System.Globalization;
using System.Text.Json;

namespace Vorlane.Engine;

/// <summary>Texts and numbers that are kept between sessions. Those that were never set return the given default.</summary>
public sealed class Preferences
{
    const string FileName = "Preferences.json";
    static readonly JsonSerializerOptions indented = new() { WriteIndented = true };

    readonly Storage storage;
    readonly Journal journal;
    readonly SortedDictionary<string, string> values = new(StringComparer.Ordinal);
    bool changed;
    Task writing = Task.CompletedTask;

    public Preferences(Storage storage, Journal journal)
    {
        (this.storage, this.journal) = (storage, journal);
        try
        {
            if (storage.Read(FileName) is not { } text) return;
            foreach (var (key, value) in JsonSerializer.Deserialize<Dictionary<string, string>>(text) ?? []) values[key] = value;
        }
        catch (Exception fault) when (fault is JsonException or IOException or UnauthorizedAccessException)
        {
            journal.Error($"The preferences cannot be read and begin anew: {fault.Message}");
            PutAside();
        }
    }

    void PutAside()
    {
        try
        {
            storage.PutAside(FileName);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            journal.Error($"They could not be put aside: {fault.Message}");
        }
    }

    public string GetText(string key, string otherwise = "") => values.GetValueOrDefault(key, otherwise);

    public int GetInt(string key, int otherwise = 0) =>
        int.TryParse(GetText(key), CultureInfo.InvariantCulture, out int value) ? value : otherwise;

    public float GetFloat(string key, float otherwise = 0) =>
        float.TryParse(GetText(key), CultureInfo.InvariantCulture, out float value) ? value : otherwise;

    public void Set(string key, string value)
    {
        changed |= !values.TryGetValue(key, out string? known) || known != value;
        values[key] = value;
    }

    public void Set(string key, int value) => Set(key, value.ToString(CultureInfo.InvariantCulture));
    public void Set(string key, float value) => Set(key, value.ToString(CultureInfo.InvariantCulture));

    /// <summary>Removes all values.</summary>
    public void Clear()
    {
        changed |= values.Count > 0;
        values.Clear();
    }

    /// <summary>Writes all changes of a frame to the file at once, in the background.</summary>
    internal void SaveChanges()
    {
        if (writing.Exception is { } fault)
        {
            writing = Task.CompletedTask;
            journal.Error($"The preferences were not saved: {fault.InnerException!.Message}");
        }
        if (!changed) return;
        changed = false;
        writing = storage.WriteLater(FileName, JsonSerializer.Serialize(values, indented));
    }
}
