using System.Collections;
using System.Globalization;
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

    public static object Read(string text, Type type)
    {
        try
        {
            using var document = JsonDocument.Parse(text);
            return read(document.RootElement, type)!;
        }
        catch (Exception fault)
        {
            throw new InvalidDataException($"This is no {type.Name}: {fault.Message}", fault);
        }
    }

    static object? read(JsonElement json, Type type)
    {
        if (json.ValueKind == JsonValueKind.Null) return null;
        if (type == typeof(string)) return json.GetString();
        if (type == typeof(bool)) return json.GetBoolean();
        if (type.IsEnum) return Enum.ToObject(type, json.GetInt32());
        if (type == typeof(float)) return json.GetSingle() is var number && float.IsFinite(number) ? number : throw new FormatException($"{json} is too large."); // it could not be written again
        if (type.IsPrimitive) return Convert.ChangeType(json.GetDouble(), type, CultureInfo.InvariantCulture);
        if (type.IsArray) return readArray(json, type.GetElementType()!);
        if (type.IsAssignableTo(typeof(IList))) return readList(json, type);
        return type.IsAssignableTo(typeof(IDictionary)) ? readTable(json, type) : readObject(json, type);
    }

    static object readEntry(JsonElement json, Type type) => read(json, type) ?? throw new FormatException("one of its entries is empty.");

    static Array readArray(JsonElement json, Type element)
    {
        var array = Array.CreateInstance(element, json.GetArrayLength());
        for (int i = 0; i < array.Length; i++) array.SetValue(readEntry(json[i], element), i);
        return array;
    }

    static IList readList(JsonElement json, Type type)
    {
        var list = (IList)Activator.CreateInstance(type)!;
        foreach (var item in json.EnumerateArray()) list.Add(readEntry(item, type.GetGenericArguments()[0]));
        return list;
    }

    static IDictionary readTable(JsonElement json, Type type)
    {
        var table = (IDictionary)Activator.CreateInstance(type)!;
        foreach (var member in json.EnumerateObject()) table[member.Name] = readEntry(member.Value, type.GetGenericArguments()[1]);
        return table;
    }

    static object readObject(JsonElement json, Type type)
    {
        object made = Activator.CreateInstance(type)!;
        var fields = fieldsOf(type);
        foreach (var member in json.EnumerateObject())
            if (fields.TryGetValue(member.Name, out var field) && read(member.Value, field.FieldType) is { } value) field.SetValue(made, value);
        return made;
    }

    internal static Dictionary<string, FieldInfo> fieldsOf(Type type)
    {
        var fields = type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic).OrderBy(f => f.MetadataToken);
        return fields.Where(f => f.IsPublic || f.Name[0] == '<').ToDictionary(f => f.IsPublic ? f.Name : f.Name[1..f.Name.IndexOf('>')]);
    }
}
