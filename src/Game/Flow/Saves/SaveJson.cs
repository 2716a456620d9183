using System.Collections;
using System.Globalization;
using System.Reflection;
using System.Text;
using System.Text.Json;

namespace Vorlane;

/// The text form of saves and settings: properties before fields in the order of the class, enumerations as numbers,
/// everything beyond plain letters escaped. Stored files and the cloud copy rely on every character of it.
public static class SaveJson
{
    public static string Write(object? value)
    {
        var text = new StringBuilder();
        write(text, value);
        return text.ToString();
    }

    static void write(StringBuilder text, object? value)
    {
        switch (value)
        {
            case null: text.Append("null"); break;
            case bool flag: text.Append(flag ? "true" : "false"); break;
            case string written: writeText(text, written); break;
            case Enum member: text.Append(Convert.ToInt32(member, CultureInfo.InvariantCulture)); break;
            case float or double or int or uint or long: text.Append(((IFormattable)value).ToString(null, CultureInfo.InvariantCulture)); break;
            case IDictionary table: writeMembers(text, pairs(table)); break;
            case IEnumerable list: writeList(text, list); break;
            default: writeMembers(text, members(value)); break;
        }
    }

    static IEnumerable<(string, object?)> pairs(IDictionary table)
    {
        foreach (DictionaryEntry entry in table) yield return (entry.Key.ToString()!, entry.Value);
    }

    static IEnumerable<(string, object?)> members(object value)
    {
        const BindingFlags visible = BindingFlags.Instance | BindingFlags.Public;
        foreach (var property in value.GetType().GetProperties(visible).OrderBy(p => p.MetadataToken))
            if (!isPartOfRecord(value, property)) yield return (property.Name, property.GetValue(value));
        foreach (var field in fieldsOf(value.GetType())) yield return (field.Key, field.Value.GetValue(value));
    }

    /// A value record keeps its members as properties with a hidden field behind each; here they count as fields.
    static bool isPartOfRecord(object value, PropertyInfo property) => fieldsOf(value.GetType()).ContainsKey(property.Name);

    static Dictionary<string, FieldInfo> fieldsOf(Type type)
    {
        var fields = type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic).OrderBy(f => f.MetadataToken);
        return fields.Where(f => f.IsPublic || f.Name[0] == '<').ToDictionary(f => f.IsPublic ? f.Name : f.Name[1..f.Name.IndexOf('>')]);
    }

    static void writeMembers(StringBuilder text, IEnumerable<(string Name, object? Value)> members)
    {
        text.Append('{');
        int start = text.Length;
        foreach (var (name, value) in members)
        {
            if (text.Length > start) text.Append(',');
            writeText(text, name);
            text.Append(':');
            write(text, value);
        }
        text.Append('}');
    }

    static void writeList(StringBuilder text, IEnumerable list)
    {
        text.Append('[');
        int start = text.Length;
        foreach (object? item in list)
        {
            if (text.Length > start) text.Append(',');
            write(text, item);
        }
        text.Append(']');
    }

    static void writeText(StringBuilder text, string written)
    {
        text.Append('"');
        foreach (char c in written)
        {
            int escape = "\"\\\b\t\n\f\r".IndexOf(c);
            if (escape >= 0) text.Append('\\').Append("\"\\btnfr"[escape]);
            else if (c is >= ' ' and <= '~') text.Append(c);
            else text.Append("\\u").Append(((int)c).ToString("X4", CultureInfo.InvariantCulture));
        }
        text.Append('"');
    }

    // ---- reading

    /// What the text leaves out, or knows nothing of, keeps the value that a new object has; what no member is called by is skipped.
    /// Throws an InvalidDataException for whatever else is wrong with it.
    public static T Read<T>(string text)
    {
        try
        {
            using var document = JsonDocument.Parse(text);
            return (T)read(document.RootElement, typeof(T))!;
        }
        catch (Exception fault)
        {
            throw new InvalidDataException($"This is no {typeof(T).Name}: {fault.Message}", fault);
        }
    }

    static object? read(JsonElement json, Type type)
    {
        if (json.ValueKind == JsonValueKind.Null) return null;
        if (type == typeof(string)) return json.GetString();
        if (type == typeof(bool)) return json.GetBoolean();
        if (type.IsEnum) return Enum.ToObject(type, json.GetInt32());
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
}
