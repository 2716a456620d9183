using System.Reflection;
using System.Text.Json;

namespace Vorlane;

/// The text form of saves and settings: properties before fields in the order of the class, enumerations as numbers,
/// everything beyond plain letters escaped. Stored files and the cloud copy rely on every character of it.
public static class SaveJson
{
    public static string Write(object? value) => new JsonWriter("X4").Write(value);

    /// What the text leaves out, or knows nothing of, keeps the value that a new object has; what no member is called by is skipped.
    /// Throws an InvalidDataException for whatever else is wrong with it.
    public static T Read<T>(string text) => (T)Read(text, typeof(T));

    /// With losses, a member of the wrong kind costs only itself and is named there.
    public static object Read(string text, Type type, List<string>? losses = null)
    {
        try
        {
            using var document = JsonDocument.Parse(text);
            return new SaveJsonReader(losses).Read(document.RootElement, type)!;
        }
        catch (Exception fault)
        {
            throw new InvalidDataException($"This is no {type.Name}: {fault.Message}", fault);
        }
    }

    internal static Dictionary<string, FieldInfo> fieldsOf(Type type)
    {
        var fields = type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic).OrderBy(f => f.MetadataToken);
        return fields.Where(f => f.IsPublic || f.Name[0] == '<').ToDictionary(f => f.IsPublic ? f.Name : f.Name[1..f.Name.IndexOf('>')]);
    }
}
