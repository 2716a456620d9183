using System.Collections;
using System.Globalization;
using System.Text.Json;

namespace Vorlane;

/// <summary>
/// Creates objects from the JSON of saves. Throws an exception if a member can't be read. losses: if given, such members are
/// skipped instead, and a text about each is added to this list.
/// </summary>
sealed class SaveJsonReader(List<string>? losses)
{
    /// <summary>Returns a value of the given type, or null if the JSON is null. Throws an exception if the JSON doesn't fit the type.</summary>
    public object? Read(JsonElement json, Type type)
    {
        if (json.ValueKind == JsonValueKind.Null) return null;
        if (type == typeof(string)) return json.GetString();
        if (type == typeof(bool)) return json.GetBoolean();
        if (type.IsEnum) return Enum.ToObject(type, json.GetInt32());
        // a save with an infinite number could not be written again
        if (type == typeof(float))
            return json.GetSingle() is var number && float.IsFinite(number) ? number : throw new FormatException($"{json} is too large.");
        if (type.IsPrimitive) return Convert.ChangeType(json.GetDouble(), type, CultureInfo.InvariantCulture);
        if (type.IsArray) return readArray(json, type.GetElementType()!);
        if (type.IsAssignableTo(typeof(IList))) return readList(json, type);
        return type.IsAssignableTo(typeof(IDictionary)) ? readTable(json, type) : readObject(json, type);
    }

    // Returns null for a member that was skipped.
    object? readMember(string name, JsonElement json, Type type, bool mayBeEmpty = false)
    {
        try
        {
            return Read(json, type) ?? (mayBeEmpty ? null : throw new FormatException("it is empty."));
        }
        catch (Exception fault) when (losses is not null)
        {
            losses.Add($"{name}: {fault.Message}");
            return null;
        }
    }

    // The position of an entry matters in an array, so a skipped entry is replaced by an empty one.
    Array readArray(JsonElement json, Type element)
    {
        var array = Array.CreateInstance(element, json.GetArrayLength());
        for (int i = 0; i < array.Length; i++)
            array.SetValue(readMember($"{element.Name} {i}", json[i], element) ?? Activator.CreateInstance(element), i);
        return array;
    }

    IList readList(JsonElement json, Type type)
    {
        var (list, element) = ((IList)Activator.CreateInstance(type)!, type.GetGenericArguments()[0]);
        foreach (var item in json.EnumerateArray())
            if (readMember($"{element.Name} {list.Count}", item, element) is { } entry) list.Add(entry);
        return list;
    }

    IDictionary readTable(JsonElement json, Type type)
    {
        var table = (IDictionary)Activator.CreateInstance(type)!;
        foreach (var member in json.EnumerateObject())
            if (readMember(member.Name, member.Value, type.GetGenericArguments()[1]) is { } entry) table[member.Name] = entry;
        return table;
    }

    object readObject(JsonElement json, Type type)
    {
        object made = Activator.CreateInstance(type)!;
        var fields = SaveJson.fieldsOf(type);
        foreach (var member in json.EnumerateObject())
            if (fields.TryGetValue(member.Name, out var field)
                && readMember(member.Name, member.Value, field.FieldType, mayBeEmpty: true) is { } value)
                field.SetValue(made, value);
        return made;
    }
}
