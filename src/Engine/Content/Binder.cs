using System.Collections;
using System.Reflection;

namespace Vorlane.Engine;

/// <summary>
/// Converts values in content files to the types of the fields that they set. Each result is a <see cref="ValueFactory"/>, which
/// provides the value for all copies of a prefab. problems: receives the errors. mayBeUnfinished: true if required fields may be
/// missing.
/// </summary>
public sealed class Binder(ContentLibrary library, Problems problems, bool mayBeUnfinished = false)
{
    /// <summary>Returned for a value that can't be read. The field then keeps its default.</summary>
    public static readonly ValueFactory Unreadable = new SharedValue(null);

    readonly ValueParser parser = new(problems);

    /// <summary>
    /// If true, missing required fields aren't reported. That is so for a prefab that only serves as a base for others: these set
    /// the missing fields.
    /// </summary>
    public bool MayBeUnfinished => mayBeUnfinished;

    /// <summary>
    /// Converts the value that content gives to a field. Returns a factory, which provides the value for all copies of a prefab.
    /// If the value is invalid, reports that and returns <see cref="Unreadable"/>: the field then keeps its default. written: the
    /// value, and where the objects that it names are searched for. owner: the object whose component has the field, or null in a
    /// table.
    /// </summary>
    public ValueFactory ReadField(ScopedValue written, AuthoredField field, ObjectDefinition? owner)
    {
        if (field.NamesLayers) CheckLayers(written.Value);
        if (written.Value.Kind != JsonKind.Null) return Read(written, field.Info.FieldType, owner);
        if (field.MayBeNull) return new SharedValue(null);
        problems.Add(written.Value, $"'{field.Key}' can't be null");
        return Unreadable;
    }

    /// <summary>Reports each name that isn't a layer. names: a single name or a list of names.</summary>
    public void CheckLayers(Json names)
    {
        var layers = App.Current.Layers;
        if (names.Kind == JsonKind.Text && !layers.IsDeclared(names.Text))
            problems.Add(names, $"there is no layer '{names.Text}'", names.Text, layers.Names);
        foreach (var name in names.Items) CheckLayers(name);
    }

    /// <summary>
    /// Converts a value of a content file to this type, and returns a factory for the result. If the value is invalid, reports
    /// that and returns <see cref="Unreadable"/>. owner: the object whose component has the value. Other objects that the value
    /// names are searched for from there. Null in a table, which can't refer to objects.
    /// </summary>
    public ValueFactory Read(ScopedValue written, Type type, ObjectDefinition? owner)
    {
        var json = written.Value;
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (owner is null && IsLink(type)) return LinkFromNowhere(json);
        if (type == typeof(SceneObject)) return ObjectOf(written, owner!);
        if (type.IsAssignableTo(typeof(Component))) return ComponentOf(written, type, owner!);
        if (type.IsAssignableTo(typeof(Delegate))) return MethodOf(written, type, owner!);
        if (type == typeof(Vector2[])) return Value(parser.Points(json));
        if (type.IsAssignableTo(typeof(INotation))) return Value(Notation(json, type));
        if (type.IsArray) return ArrayOfItems(written, type.GetElementType()!, owner);
        if (type.IsAssignableTo(typeof(IDictionary))) return TableOfItems(written, type, owner);
        if (type.IsAssignableTo(typeof(Asset))) return Value(AssetOf(json, type));
        return ValueParser.CanRead(type) ? Value(parser.Read(json, type)) : RecordOrFile(written, type, owner);
    }

    static ValueFactory Value(object? value) => value is null ? Unreadable : new SharedValue(value);

    // ---- links to other objects

    /// <summary>Returns true for types that refer to something in a scene or prefab: to an object, a component or one of its methods.</summary>
    internal static bool IsLink(Type type) =>
        type == typeof(SceneObject) || type.IsAssignableTo(typeof(Component)) || type.IsAssignableTo(typeof(Delegate));

    ValueFactory LinkFromNowhere(Json json)
    {
        problems.Add(json, "a table can't refer to objects");
        return Unreadable;
    }

    // A reference to an object is its name, or a position at which an empty object is created.
    ValueFactory ObjectOf(ScopedValue written, ObjectDefinition owner)
    {
        if (written.Value.Kind == JsonKind.Text)
            return Find(written, written.Value.Text, owner) is { } found ? new ObjectLink(found) : Unreadable;
        var marker = new ObjectDefinition("Place", owner, written.Scope);
        marker.Settings["at"] = written;
        owner.Children.Add(marker);
        return new ObjectLink(marker);
    }

    // A reference to a component is the name of its object, "Gate", or "Gate:hit" if the object has two of them and one is labelled "hit".
    ValueFactory ComponentOf(ScopedValue written, Type type, ObjectDefinition owner)
    {
        if (!parser.Expect(written.Value, JsonKind.Text, "the name of an object")) return Unreadable;
        var parts = written.Value.Text.Split(':');
        if (Find(written, parts[0], owner) is not { } found) return Unreadable;
        if (type == typeof(Box) && found.HasBox) return new BoxLink(found);
        var component = found.Components.Find(c => c.Class.Type.IsAssignableTo(type) && (parts.Length == 1 || c.Label == parts[1]));
        if (component is not null) return new ComponentLink(component);
        problems.Add(written.Value, $"'{written.Value.Text}' has no {type.Name}");
        return Unreadable;
    }

    // A reference to a method is written "Monk.speak". The method is public and has the same parameters as the field's delegate.
    ValueFactory MethodOf(ScopedValue written, Type type, ObjectDefinition owner)
    {
        if (!parser.Expect(written.Value, JsonKind.Text, "\"Object.method\"")) return Unreadable;
        string text = written.Value.Text;
        int dot = text.LastIndexOf('.');
        if (dot < 0)
        {
            problems.Add(written.Value, $"'{text}' isn't a method: write \"Object.method\"");
            return Unreadable;
        }
        if (Find(written, text[..dot], owner) is not { } found) return Unreadable;
        var wanted = type.GetMethod("Invoke")!.GetParameters().Select(p => p.ParameterType).ToArray();
        foreach (var component in found.Components)
            if (component.Class.Type.GetMethod(text[(dot + 1)..], wanted) is { } method) return new MethodLink(component, method, type);
        var methods = found.Components.SelectMany(c => c.Class.Type.GetMethods())
            .Where(m => m.GetParameters().Select(p => p.ParameterType).SequenceEqual(wanted)).Select(m => m.Name);
        problems.Add(written.Value, $"'{found.Name}' has no fitting method '{text[(dot + 1)..]}'", text[(dot + 1)..], methods);
        return Unreadable;
    }

    ObjectDefinition? Find(ScopedValue written, string name, ObjectDefinition owner)
    {
        var found = NameResolver.Find(name, owner, written.Scope, out var error);
        if (error is not null) problems.Add(written.Value, error);
        return found;
    }

    // ---- lists, tables, records

    ValueFactory ArrayOfItems(ScopedValue written, Type element, ObjectDefinition? owner)
    {
        if (!parser.Expect(written.Value, JsonKind.List, "a list")) return Unreadable;
        var items = written.Value.Items.Select(item => Read(written with { Value = item }, element, owner))
            .Where(item => item != Unreadable).ToArray();
        return new ArrayFactory(element, items).Simplified;
    }

    ValueFactory TableOfItems(ScopedValue written, Type type, ObjectDefinition? owner)
    {
        if (!parser.Expect(written.Value, JsonKind.Object, "names with values { … }")) return Unreadable;
        var types = type.GetGenericArguments();
        var entries = new List<(object, ValueFactory)>();
        foreach (var (key, value) in written.Value.Members)
        {
            object? name = parser.Read(new Json(value.File, value.Line, JsonKind.Text) { Text = key }, types[0]);
            var item = Read(written with { Value = value }, types[1], owner);
            if (name is not null && item != Unreadable) entries.Add((name, item));
        }
        return new DictionaryFactory(type, entries).Simplified;
    }

    // A record is written where it is used. A data asset may also have a file of its own under tables/.
    ValueFactory RecordOrFile(ScopedValue written, Type type, ObjectDefinition? owner)
    {
        var json = written.Value;
        if (json.Kind != JsonKind.Text || !type.IsAssignableTo(typeof(DataAsset))) return ReadRecord(written, type, owner);
        string kind = $"tables/{type.Name}/", key = library.Has(kind + json.Text) ? kind + json.Text : json.Text; // usually the name alone is enough
        if (!library.Has(key))
            problems.Add(json, $"there is no table '{json.Text}'", json.Text,
                library.Folder.Keys.Select(known => known.StartsWith(kind, StringComparison.Ordinal) ? known[kind.Length..] : known));
        if (library.FindTable(key) is not { } table) return Unreadable;
        if (type.IsInstanceOfType(table)) return new SharedValue(table);
        problems.Add(json, $"'{json.Text}' contains {table.GetType().Name}, not {type.Name}");
        return Unreadable;
    }

    /// <summary>
    /// Reads an object's fields from content, and returns a factory that creates the object. If the value is invalid, reports
    /// that and returns <see cref="Unreadable"/>. owner: the scene object that contains the value, or null in a table.
    /// </summary>
    public ValueFactory ReadRecord(ScopedValue written, Type type, ObjectDefinition? owner)
    {
        if (!parser.Expect(written.Value, JsonKind.Object, $"{type.Name} {{ … }}")) return Unreadable;
        var json = written.Value;
        if (Subclass(json, type) is { } subclass) (type, json) = (subclass, json.Members[0].Value);
        else if (type.IsAbstract)
        {
            string choices = string.Join("\" or \"", library.Classes.ConcreteTypes(type).Select(t => t.Name));
            string error = json.Members is [{ Key: [>= 'A' and <= 'Z', ..] name }]
                ? $"there is no {type.Name} '{name}': write" : $"write which {type.Name} is meant:";
            problems.Add(json, $"{error} {{ \"{choices}\": {{ … }} }}");
            return Unreadable;
        }
        return new RecordFactory(type, FieldsOf(written with { Value = json }, ClassInfo.Of(type), owner)).Simplified;
    }

    List<(FieldInfo, ValueFactory)> FieldsOf(ScopedValue written, ClassInfo info, ObjectDefinition? owner)
    {
        var fields = new List<(FieldInfo, ValueFactory)>();
        foreach (var (key, value) in written.Value.Members)
        {
            if (info.Find(key) is not { } field) problems.Add(value, $"{info.Type.Name} has no '{key}'", key, info.Fields.Keys);
            else if (ReadField(written with { Value = value }, field, owner) is var read && read != Unreadable) fields.Add((field.Info, read));
        }
        foreach (var field in info.Fields.Values)
            if (field.Required && !mayBeUnfinished && !Array.Exists(written.Value.Members, member => info.Find(member.Key) == field))
                problems.Add(written.Value, $"{info.Type.Name} needs '{field.Key}'");
        return fields;
    }

    // Where several classes fit, the name of the class is the only key: { "Action_Move": { … } }.
    Type? Subclass(Json json, Type type) =>
        json.Members.Length == 1 ? library.Classes.Find(json.Members[0].Key, type) : null;

    object? Notation(Json json, Type type) =>
        type.GetMethod(nameof(INotation.Read), [typeof(Json), typeof(Problems)])!.Invoke(null, [json, problems]);

    object? AssetOf(Json json, Type type)
    {
        var asset = (Asset)Activator.CreateInstance(type, json.Text)!;
        if (!parser.Expect(json, JsonKind.Text, $"a name from {asset.Folder}/")) return null;
        if (asset.FindError(library) is { } error) problems.Add(json, error);
        return asset;
    }
}
