using System.Globalization;
using System.Text.Json;

namespace Vorlane.Engine;

/// <summary>Texts and numbers that are kept between sessions in one file, such as settings.</summary>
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
            journal.Error($"{FileName} can't be read, so all preferences are reset: {fault.Message}");
            PutAside();
        }
    }

    void PutAside()
    {
        try
        {
            storage.Quarantine(FileName);
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            journal.Error($"The damaged {FileName} couldn't be kept under another name: {fault.Message}");
        }
    }

    /// <summary>Returns the text with this key, or the given default if it was never set.</summary>
    public string GetText(string key, string fallback = "") => values.GetValueOrDefault(key, fallback);

    /// <summary>Returns the whole number with this key, or the given default if it was never set or is no whole number.</summary>
    public int GetInt(string key, int fallback = 0) =>
        int.TryParse(GetText(key), CultureInfo.InvariantCulture, out int value) ? value : fallback;

    /// <summary>Returns the number with this key, or the given default if it was never set or is no number.</summary>
    public float GetFloat(string key, float fallback = 0) =>
        float.TryParse(GetText(key), CultureInfo.InvariantCulture, out float value) ? value : fallback;

    /// <summary>Sets a text. It is saved at the end of the frame.</summary>
    public void Set(string key, string value)
    {
        changed |= !values.TryGetValue(key, out string? known) || known != value;
        values[key] = value;
    }

    /// <summary>Sets a whole number. It is saved at the end of the frame.</summary>
    public void Set(string key, int value) => Set(key, value.ToString(CultureInfo.InvariantCulture));

    /// <summary>Sets a number. It is saved at the end of the frame.</summary>
    public void Set(string key, float value) => Set(key, value.ToString(CultureInfo.InvariantCulture));

    /// <summary>Removes all values.</summary>
    public void Clear()
    {
        changed |= values.Count > 0;
        values.Clear();
    }

    /// <summary>Saves all changes since the last call, in the background. Called at the end of each frame.</summary>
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
