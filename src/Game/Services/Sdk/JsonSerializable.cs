using System.Collections;
using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;

namespace Skarn.Nuva;

/// <summary>Marks a property that is read from JSON and written to JSON. The name is the property's key in the JSON.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class JsonProp(string name) : Attribute
{
    /// <summary>The key in the JSON.</summary>
    public string Name => name;
}

/// <summary>Gives the type of the items of a list that is read from JSON. The property needs JsonProp as well.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class JsonListProp(Type elementType) : Attribute
{
    /// <summary>Type of the list's items.</summary>
    public Type ElementType => elementType;
}

/// <summary>Finds out which properties of a record are written as JSON, and creates records. Can be used on several threads at once.</summary>
public static class JsonInfo
{
    static readonly ConcurrentDictionary<Type, (PropertyInfo Property, string Key, Type? ElementType)[]> JsonFields = [];
    static readonly ConcurrentDictionary<Type, ConstructorInfo> Constructors = [];

    /// <summary>
    /// Returns the properties of a record that are read and written as JSON, each with its key. ElementType: type of the items if
    /// the property is a list, otherwise null. The list is empty if target is no JsonSerializable.
    /// </summary>
    public static IReadOnlyList<(PropertyInfo Property, string Key, Type? ElementType)> GetInfo(object target) =>
        target is JsonSerializable ? JsonFields.GetOrAdd(target.GetType(), static type => [.. fieldsOf(type)]) : [];

    static IEnumerable<(PropertyInfo, string, Type?)> fieldsOf(Type? type)
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly;
        for (; type is not null; type = type.BaseType)
            foreach (var property in type.GetProperties(own).OrderBy(p => p.MetadataToken))
                if (property.GetCustomAttribute<JsonProp>() is { } mark)
                    yield return (property, mark.Name, property.GetCustomAttribute<JsonListProp>()?.ElementType);
    }

    /// <summary>
    /// Creates a record of this type from value, a parsed JSON object. Calls the constructor with one parameter of type object,
    /// which reads the values. Returns null if there is no such constructor, or if the type is no JsonSerializable.
    /// </summary>
    public static object? InstantiateType(Type type, object? value)
    {
        if (!type.IsAssignableTo(typeof(JsonSerializable))) return null;
        if (!Constructors.TryGetValue(type, out var maker))
        {
            if (type.GetConstructor([typeof(object)]) is not { } found) return null;
            Constructors[type] = maker = found;
        }
        return maker.Invoke(BindingFlags.DoNotWrapExceptions, null, [value], null);
    }
}

/// <summary>Base class for the records that the mobile SDK sends and receives as JSON.</summary>
public abstract class JsonSerializable
{
    protected JsonSerializable() { }
    protected JsonSerializable(string? json) => Fill(json);
    protected JsonSerializable(object? json) => Fill(json);

    /// <summary>
    /// Sets the properties from a JSON object, given as text. Properties that are missing there stay unchanged, and so do lists
    /// that are already set. Throws if the text isn't a JSON object or a value can't be converted.
    /// </summary>
    public void Fill(string? json) => Fill(NuvaJson.Read(json));

    /// <summary>
    /// Sets the properties from a parsed JSON object, which is a dictionary. Those that it doesn't contain stay unchanged. A list
    /// is set only if the property is still null. Throws if json is something else or a value can't be converted.
    /// </summary>
    public void Fill(object? json)
    {
        ArgumentNullException.ThrowIfNull(json, "json cannot be null");
        if (json is not IReadOnlyDictionary<string, object?> map) throw new ArgumentException("we take Dictionary<string,object> only");
        foreach (var (property, key, elementType) in JsonInfo.GetInfo(this))
            if (map.TryGetValue(key, out object? value)) fill(property, elementType, value);
    }

    void fill(PropertyInfo property, Type? elementType, object? value)
    {
        if (elementType is not null)
        {
            if (value is List<object?> items && property.GetValue(this) is null)
                property.SetValue(this, readList(property.PropertyType, elementType, items));
        }
        else if (property.PropertyType.IsAssignableTo(typeof(JsonSerializable)))
        {
            if (JsonInfo.InstantiateType(property.PropertyType, value) is { } record) property.SetValue(this, record);
        }
        else set(property, value is IDictionary<string, string> ? value : convert(value, property.PropertyType));
    }

    void set(PropertyInfo property, object? value)
    {
        try
        {
            property.SetValue(this, value);
        }
        catch (ArgumentException fault)
        {
            NuvaLog.Log(fault.Message);
        }
    }

    static IList readList(Type listType, Type elementType, List<object?> items)
    {
        var list = (IList)Activator.CreateInstance(listType)!;
        foreach (object? item in items)
            list.Add(item is IDictionary ? JsonInfo.InstantiateType(elementType, item) : convert(item, elementType));
        return list;
    }

    static object? convert(object? value, Type type) => Convert.ChangeType(value, type, CultureInfo.InvariantCulture);

    /// <summary>The record as a map from JSON keys to values. Null values are missing.</summary>
    public Dictionary<string, object?> KeyedJsonDict => toMap(static record => record.KeyedJsonDict, static (_, key) => key);

    /// <summary>The record as a map from names of properties to values. Null values are missing.</summary>
    public Dictionary<string, object?> JsonDict => toMap(static record => record.JsonDict, static (property, _) => property.Name);

    Dictionary<string, object?> toMap(Func<JsonSerializable, object> nested, Func<PropertyInfo, string, string> nameOf)
    {
        var map = new Dictionary<string, object?>();
        foreach (var (property, key, _) in JsonInfo.GetInfo(this))
            if (property.GetValue(this) is { } value) map[nameOf(property, key)] = value is JsonSerializable record ? nested(record) : value;
        return map;
    }

    /// <summary>Returns the record as JSON, with the keys that JsonProp gives.</summary>
    public override string ToString() => NuvaJson.Write(KeyedJsonDict);

    /// <summary>Returns the record as JSON, with the names of its C# properties as keys.</summary>
    public string ToJsonString() => NuvaJson.Write(JsonDict);
}
