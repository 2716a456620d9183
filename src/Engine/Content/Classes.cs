using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Vorlane.Engine;

/// What content may write into a class: its authored fields, by their names without the underscore.
public sealed class ClassInfo
{
    static readonly ConcurrentDictionary<Type, ClassInfo> known = new();

    public readonly Type Type;
    public readonly Dictionary<string, AuthoredField> Fields = [];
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

    /// Nobody has to remember which names begin with a capital.
    public AuthoredField? Find(string key) => Fields.GetValueOrDefault(key) ?? anyCase.GetValueOrDefault(key);

    public static ClassInfo Of(Type type) => known.GetOrAdd(type, static t => new ClassInfo(t));

    const BindingFlags OwnFields = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// Of a component the marked fields, of a plain record all public ones. Base classes come first.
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

/// Required: it may not be null, and is null in a new object, so it has to come from content.
public sealed class AuthoredField(FieldInfo info, bool mayBeNull, bool required)
{
    public readonly FieldInfo Info = info;

    public readonly string Key = KeyOf(info);
    public readonly bool MayBeNull = mayBeNull;
    public readonly bool Required = required;
    public readonly bool NamesLayers = info.IsDefined(typeof(ShowLayerAttribute));

    /// Its value may point to objects, so that each copy needs one of its own.
    public readonly bool HoldsLinks = MayLink(info.FieldType, []);

    // Content writes the engine's names with a small first letter, and the game's as they are spelled.
    // For a property with [field: Authored], the compiler names the field "<Name>k__BackingField".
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

/// Classes by the names that content uses.
public sealed class Classes
{
    readonly Type[] all;
    readonly ILookup<string, Type> byName; // states and the like may share a name

    /// The engine's own classes are always among them.
    public Classes(params IEnumerable<Assembly> assemblies)
    {
        all = [.. assemblies.Prepend(typeof(Classes).Assembly).Distinct().SelectMany(assembly => assembly.GetTypes())
            .Where(type => type is { IsClass: true, IsGenericType: false } && (type.IsAbstract || HasPlainConstructor(type)))];
        byName = all.ToLookup(NameOf);
    }

    /// In content a class begins with a capital, however it is spelled.
    public static string NameOf(Type type) => char.ToUpperInvariant(type.Name[0]) + type.Name[1..];

    static bool HasPlainConstructor(Type type) => type.GetConstructor(Type.EmptyTypes) is not null;

    /// With the abstract ones, which templates use to preset what their families share.
    public IEnumerable<Type> Components => all.Where(type => type.IsSubclassOf(typeof(Component)));

    public IEnumerable<string> ComponentNames => Components.Select(NameOf);

    public Type? Component(string name) => Find(name, typeof(Component));

    /// The class of that name, if it is derived from the given one.
    public Type? Find(string name, Type root)
    {
        foreach (var type in byName[name])
            if (type.IsSubclassOf(root)) return type;
        return null;
    }

    public IEnumerable<Type> Concrete(Type root) => all.Where(type => type.IsAssignableTo(root) && !type.IsAbstract);

    /// A new object of every class that is a T.
    public IEnumerable<T> MakeAll<T>() => Concrete(typeof(T)).Select(type => (T)Activator.CreateInstance(type)!);
}
