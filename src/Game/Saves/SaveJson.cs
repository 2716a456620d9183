using System.Reflection;
using System.Text.Json;

namespace Vorlane;

/// <summary>
/// Reads and writes the JSON of saves and settings. Members are written in the order of the class, properties before fields, and
/// enums as numbers. Stored files and the cloud copy depend on this exact text.
/// </summary>
public static class SaveJson
{
    /// <summary>Returns the object as JSON.</summary>
    public static string Write(object? value) => new JsonWriter("X4").Write(value);

    /// <summary>
    /// Reads an object. Members that are missing in the text keep the value of a new object, and unknown ones are ignored. Throws
    /// an InvalidDataException if anything in the text can't be read.
    /// </summary>
    public static T Read<T>(string text) => (T)Read(text, typeof(T));

    /// <summary>
    /// Reads an object of the given type. Throws an InvalidDataException if the text isn't JSON, or if a member can't be read.
    /// losses: if given, members that can't be read are skipped instead, and a text about each is added to this list.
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
    /// Returns those fields of a type that are saved, by name and in the order of the class: public fields, and the values of
    /// automatic properties.
    /// </summary>
    internal static Dictionary<string, FieldInfo> fieldsOf(Type type)
    {
        var fields = type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic).OrderBy(f => f.MetadataToken);
        return fields.Where(f => f.IsPublic || f.Name[0] == '<').ToDictionary(f => f.IsPublic ? f.Name : f.Name[1..f.Name.IndexOf('>')]);
    }
}
