using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Vorlane.Engine;

/// <summary>The fields of a class that content can set, by the names that content uses.</summary>
public sealed class ClassInfo
{
    static readonly ConcurrentDictionary<Type, ClassInfo> known = new();

    /// <summary>The class itself.</summary>
    public readonly Type Type;

    /// <summary>All fields that content can set, by their names in content. Those of base classes come first.</summary>
    public readonly Dictionary<string, AuthoredField> Fields = [];

    /// <summary>
    /// The field that is set if content writes a single value in place of the whole component. Null if the class has no such
    /// field.
    /// </summary>
    public readonly AuthoredField? Main;

    readonly Dictionary<string, AuthoredField> anyCase = new(StringComparer.OrdinalIgnoreCase);

    ClassInfo(Type type)
    {
        Type = type;
        object? sample = type.IsAbstract ? null : Activator.CreateInstance(type, true);
        foreach (var info in AuthoredFields(type))
        {
            bool mayBeNull = MayBeNull(info);
            var field = new AuthoredField(info, mayBeNull, required: !mayBeNull && sample is not null && info.GetValue(sample) is null);
            if (!Fields.TryAdd(field.Key, field))
                throw new InvalidOperationException($"{type.Name} has two authored fields called '{field.Key}'.");
            anyCase.TryAdd(field.Key, field);
            if (info.GetCustomAttribute<AuthoredAttribute>() is { Main: true }) Main = field;
        }
    }

    /// <summary>
    /// Returns the field with this name in content, or null if there is none. Upper and lower case only matter if two names
    /// differ in nothing else.
    /// </summary>
    public AuthoredField? Find(string key) => Fields.GetValueOrDefault(key) ?? anyCase.GetValueOrDefault(key);

    /// <summary>Returns the fields of a class. They are determined once and then cached.</summary>
    public static ClassInfo Of(Type type) => known.GetOrAdd(type, static t => new ClassInfo(t));

    const BindingFlags OwnFields = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>Returns the fields of a class that content can set, those of base classes first.</summary>
    internal static IEnumerable<FieldInfo> AuthoredFields(Type type)
    {
        if (type.BaseType is { } parent && parent != typeof(object))
            foreach (var field in AuthoredFields(parent)) yield return field;
        bool record = !type.IsAssignableTo(typeof(Component));
        foreach (var field in type.GetFields(OwnFields))
            if (field.IsDefined(typeof(AuthoredAttribute)) || (record && field.IsPublic)) yield return field;
    }

    static bool MayBeNull(FieldInfo field) => new NullabilityInfoContext().Create(field).WriteState == NullabilityState.Nullable;
}

/// <summary>A field that content can set. mayBeNull: true if null is a valid value. required: true if content has to set the field.</summary>
public sealed class AuthoredField(FieldInfo info, bool mayBeNull, bool required)
{
    /// <summary>The field itself, with which its value is read and set.</summary>
    public readonly FieldInfo Info = info;

    /// <summary>Name of the field in content.</summary>
    public readonly string Key = KeyOf(info);

    /// <summary>True if content may set the field to null.</summary>
    public readonly bool MayBeNull = mayBeNull;

    /// <summary>True if content must set the field, because it may not be null and has no default.</summary>
    public readonly bool Required = required;

    /// <summary>True if the value consists of names of layers, which are then checked.</summary>
    public readonly bool NamesLayers = info.IsDefined(typeof(ShowLayerAttribute));

    /// <summary>True if the value may refer to objects, components or methods. Each copy of a prefab then needs a value of its own.</summary>
    public readonly bool HoldsLinks = MayLink(info.FieldType, []);

    // In content, fields of the engine start with a lowercase letter, and those of the game are spelled as in the code. For a
    // property with [field: Authored], the compiler names the field "<Name>k__BackingField".
    static string KeyOf(FieldInfo info)
    {
        string name = info.Name.StartsWith('<') ? info.Name[1..info.Name.IndexOf('>')] : info.Name.TrimStart('_');
        return info.DeclaringType!.Assembly == typeof(AuthoredField).Assembly ? char.ToLowerInvariant(name[0]) + name[1..] : name;
    }

    static bool MayLink(Type type, HashSet<Type> seen)
    {
        if (type.IsArray) return MayLink(type.GetElementType()!, seen);
        if (type.IsAssignableTo(typeof(IDictionary))) return MayLink(type.GetGenericArguments()[1], seen);
        if (Binder.IsLink(type)) return true;
        bool isRecord = type.IsClass && type != typeof(string) && !type.IsAssignableTo(typeof(Asset)) && !type.IsAssignableTo(typeof(DataAsset));
        return isRecord && seen.Add(type) && (type.IsAbstract || ClassInfo.AuthoredFields(type).Any(field => MayLink(field.FieldType, seen)));
    }
}

/// <summary>Finds classes by the names that content uses.</summary>
public sealed class ClassRegistry
{
    readonly Type[] all;
    readonly ILookup<string, Type> byName; // classes such as states may share a name

    /// <summary>Uses the classes of these assemblies and those of the engine.</summary>
    public ClassRegistry(params IEnumerable<Assembly> assemblies)
    {
        all = [.. assemblies.Prepend(typeof(ClassRegistry).Assembly).Distinct().SelectMany(assembly => assembly.GetTypes())
            .Where(type => type is { IsClass: true, IsGenericType: false } && (type.IsAbstract || HasPlainConstructor(type)))];
        byName = all.ToLookup(NameOf);
    }

    /// <summary>Returns the name of a class in content, which always starts with a capital letter.</summary>
    public static string NameOf(Type type) => char.ToUpperInvariant(type.Name[0]) + type.Name[1..];

    static bool HasPlainConstructor(Type type) => type.GetConstructor(Type.EmptyTypes) is not null;

    /// <summary>
    /// All component classes, abstract ones included: to set fields of a component, content may also write the name of its
    /// abstract base class.
    /// </summary>
    public IEnumerable<Type> Components => all.Where(type => type.IsSubclassOf(typeof(Component)));

    /// <summary>Names of all components as content writes them.</summary>
    public IEnumerable<string> ComponentNames => Components.Select(NameOf);

    /// <summary>Returns the component class with this name in content, or null if there is none.</summary>
    public Type? FindComponent(string name) => Find(name, typeof(Component));

    /// <summary>Returns the class with this name in content that is derived from root, or null if there is none.</summary>
    public Type? Find(string name, Type root)
    {
        foreach (var type in byName[name])
            if (type.IsSubclassOf(root)) return type;
        return null;
    }

    /// <summary>
    /// Returns root and all classes derived from it, except for abstract ones. If root is an interface, returns the classes that
    /// implement it.
    /// </summary>
    public IEnumerable<Type> ConcreteTypes(Type root) => all.Where(type => type.IsAssignableTo(root) && !type.IsAbstract);

    /// <summary>Creates a new object of each class that is derived from T or implements it.</summary>
    public IEnumerable<T> CreateAll<T>() => ConcreteTypes(typeof(T)).Select(type => (T)Activator.CreateInstance(type)!);
}
