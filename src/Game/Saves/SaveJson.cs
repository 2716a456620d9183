using System.Reflection;
using System.Text.Json;

namespace Vorlane;

/// <summary>
/// Reads and writes the JSON of saves and settings: properties before fields, in the order of the class, enums as numbers, and
/// everything but ASCII escaped. Stored files and the cloud copy depend on this exact text.
/// </summary>
public static class SaveJson
{
    /// <summary>Returns the object as JSON.</summary>
    public static string Write(object? value) => new JsonWriter("X4").Write(value);

    /// <summary>
    /// Reads an object. Members that the text doesn't mention keep the value of a new object, and unknown ones are ignored.
    /// Throws an InvalidDataException if the text has any other fault.
    /// </summary>
    public static T Read<T>(string text) => (T)Read(text, typeof(T));

    /// <summary>
    /// Reads an object of the given type. If losses is null, throws an InvalidDataException if a member can't be read. Otherwise
    /// skips such members, and adds a text about each to losses.
    /// </summary>
    public static object Read(string text, Type type, List<string>? losses = null)
    {
        try
        {
            using var document = JsonDocument.Parse(text);
            return new SaveJsonReader(losses).Read(document.RootElement, type)!;
        }
        catch (Exception fault)
        {
            throw new InvalidDataException($"The text isn't a valid {type.Name}: {fault.Message}", fault);
        }
    }

    /// <summary>
    /// Returns the fields of a type that are written to saves, by name, in the order of the class. This includes those behind
    /// automatic properties.
    /// </summary>
    internal static Dictionary<string, FieldInfo> fieldsOf(Type type)
    {
        var fields = type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic).OrderBy(f => f.MetadataToken);
        return fields.Where(f => f.IsPublic || f.Name[0] == '<').ToDictionary(f => f.IsPublic ? f.Name : f.Name[1..f.Name.IndexOf('>')]);
    }
}
