using System.Collections;
using System.Globalization;
using System.Reflection;

namespace Vorlane.Engine;

/// Turns written values into values of the fields' types.
public sealed class Binder(Library library, Problems problems)
{
    static readonly Recipe Nothing = new Shared(null);

    public Recipe Read(Written written, Type type, Plan? owner)
    {
        var json = written.Value;
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (json.Kind == JsonKind.Null) return Nothing;
        if (type == typeof(SceneObject)) return ObjectOf(written, owner!);
        if (type.IsAssignableTo(typeof(Component))) return ComponentOf(written, type, owner!);
        if (type.IsAssignableTo(typeof(Delegate))) return MethodOf(written, type, owner!);
        if (type == typeof(Vector2[])) return new Shared(Points(json));
        if (type == typeof(Curve)) return CurveOf(written);
        if (type.IsArray) return ArrayOfItems(written, type.GetElementType()!, owner);
        if (type.IsAssignableTo(typeof(IDictionary))) return new Shared(Table(written, type, owner));
        if (type.IsAssignableTo(typeof(Asset))) return new Shared(AssetOf(json, type));
        return IsPlain(type) ? new Shared(Plain(json, type)) : RecordOrFile(written, type, owner);
    }

    static bool IsPlain(Type type) =>
        type.IsPrimitive || type.IsEnum || type == typeof(string)
        || type == typeof(Vector2) || type == typeof(Vector3) || type == typeof(Color);

    // ---- links to other objects

    /// A name, or a place: then a small object is made there.
    Recipe ObjectOf(Written written, Plan owner)
    {
        if (written.Value.Kind == JsonKind.Text)
            return Find(written, written.Value.Text, owner) is { } found ? new ObjectLink(found) : Nothing;
        var marker = new Plan("Place", owner, written.Frame);
        marker.Settings["at"] = written;
        owner.Children.Add(marker);
        return new ObjectLink(marker);
    }

    /// "Gate", or "Gate:hit" for the one labelled "hit" of two components of a class.
    Recipe ComponentOf(Written written, Type type, Plan owner)
    {
        if (!Expect(written.Value, JsonKind.Text, "the name of an object")) return Nothing;
        var parts = written.Value.Text.Split(':');
        if (Find(written, parts[0], owner) is not { } found) return Nothing;
        var component = found.Components.Find(c => c.Class.Type.IsAssignableTo(type) && (parts.Length == 1 || c.Label == parts[1]));
        if (component is not null) return new ComponentLink(component);
        problems.Add(written.Value, $"'{written.Value.Text}' has no {type.Name}");
        return Nothing;
    }

    /// "Monk.speak": a public method that takes what the field's delegate takes.
    Recipe MethodOf(Written written, Type type, Plan owner)
    {
        if (!Expect(written.Value, JsonKind.Text, "\"Object.method\"")) return Nothing;
        string text = written.Value.Text;
        int dot = text.LastIndexOf('.');
        if (dot < 0)
        {
            problems.Add(written.Value, $"'{text}' is no step: write \"Object.method\"");
            return Nothing;
        }
        if (Find(written, text[..dot], owner) is not { } found) return Nothing;
        var wanted = type.GetMethod("Invoke")!.GetParameters().Select(p => p.ParameterType).ToArray();
        foreach (var component in found.Components)
            if (component.Class.Type.GetMethod(text[(dot + 1)..], wanted) is { } method) return new MethodLink(component, method, type);
        var steps = found.Components.SelectMany(c => c.Class.Type.GetMethods())
            .Where(m => m.GetParameters().Select(p => p.ParameterType).SequenceEqual(wanted)).Select(m => m.Name);
        problems.Add(written.Value, $"'{found.Name}' has no step '{text[(dot + 1)..]}'", text[(dot + 1)..], steps);
        return Nothing;
    }

    Plan? Find(Written written, string name, Plan owner)
    {
        var found = Names.Find(name, owner, written.Frame, out var fault);
        if (fault is not null) problems.Add(written.Value, fault);
        return found;
    }

    // ---- lists, tables, records

    Recipe ArrayOfItems(Written written, Type element, Plan? owner)
    {
        if (!Expect(written.Value, JsonKind.List, "a list")) return Nothing;
        var items = written.Value.Items.Select(item => Read(written with { Value = item }, element, owner)).ToArray();
        var array = new ArrayOf(element, items);
        return items.All(item => item is Shared) ? new Shared(array.Make(null!)) : array;
    }

    Recipe CurveOf(Written written) =>
        Read(written, typeof(float[]), null) is Shared { Value: float[] values } ? new Shared(new Curve(values)) : Nothing;

    object? Table(Written written, Type type, Plan? owner)
    {
        if (!Expect(written.Value, JsonKind.Object, "a table { … }")) return null;
        var types = type.GetGenericArguments();
        var table = (IDictionary)Activator.CreateInstance(type)!;
        foreach (var (key, value) in written.Value.Members)
        {
            object? name = Plain(new Json(value.File, value.Line, JsonKind.Text) { Text = key }, types[0]);
            if (name is not null) table[name] = (Read(written with { Value = value }, types[1], owner) as Shared)?.Value;
        }
        return table;
    }

    /// A data asset stands where it is used, or in a file of its own under tables/.
    Recipe RecordOrFile(Written written, Type type, Plan? owner)
    {
        bool isFile = written.Value.Kind == JsonKind.Text && type.IsAssignableTo(typeof(DataAsset));
        return isFile ? new Shared(library.Table(written.Value, type)) : Record(written, type, owner);
    }

    public Recipe Record(Written written, Type type, Plan? owner)
    {
        if (!Expect(written.Value, JsonKind.Object, $"{type.Name} {{ … }}")) return Nothing;
        var json = written.Value;
        if (Subclass(json, type) is { } subclass) (type, json) = (subclass, json.Members[0].Value);
        else if (type.IsAbstract)
        {
            string choices = string.Join("\" or \"", library.Classes.Concrete(type).Select(t => t.Name));
            problems.Add(json, $"write which {type.Name} is meant: {{ \"{choices}\": {{ … }} }}");
            return Nothing;
        }
        var info = ClassInfo.Of(type);
        var fields = new List<(FieldInfo, Recipe)>();
        foreach (var (key, value) in json.Members)
        {
            if (info.Fields.TryGetValue(key, out var field))
                fields.Add((field.Info, Read(written with { Value = value }, field.Info.FieldType, owner)));
            else problems.Add(value, $"{type.Name} has no '{key}'", key, info.Fields.Keys);
        }
        var record = new RecordOf(type, fields);
        return fields.All(field => field.Item2 is Shared) ? new Shared(record.Make(null!)) : record;
    }

    /// Where several classes fit, the class is the only key: { "Action_Move": { … } }.
    Type? Subclass(Json json, Type type) =>
        json.Members.Length == 1 ? library.Classes.Find(json.Members[0].Key, type) : null;

    // ---- plain values

    object? Plain(Json json, Type type)
    {
        if (type == typeof(string)) return Expect(json, JsonKind.Text, "a text") ? json.Text : null;
        if (type == typeof(bool)) return Expect(json, JsonKind.Bool, "true or false") ? json.IsTrue : null;
        if (type == typeof(Vector2)) return Points(json) is [var point] ? point : null;
        if (type == typeof(Vector3)) return PointInDepth(json);
        if (type == typeof(Color)) return ColorOf(json);
        if (type.IsEnum) return EnumMember(json, type);
        if (!Expect(json, JsonKind.Number, "a number")) return null;
        if (type != typeof(int)) return Convert.ChangeType(json.Number, type, CultureInfo.InvariantCulture);
        if (json.Number == Math.Floor(json.Number)) return (int)json.Number;
        problems.Add(json, "expected a whole number");
        return null;
    }

    object? ColorOf(Json json)
    {
        if (json.Kind == JsonKind.Text && Color.Parse(json.Text) is { } color) return color;
        problems.Add(json, "expected a colour, \"#rrggbb\"");
        return null;
    }

    object? EnumMember(Json json, Type type)
    {
        if (!Expect(json, JsonKind.Text, $"a {type.Name}")) return null;
        if (Enum.TryParse(type, json.Text, out object? value) && !char.IsDigit(json.Text[0])) return value;
        problems.Add(json, $"{type.Name} has no '{json.Text}'", json.Text, Enum.GetNames(type));
        return null;
    }

    /// Points are written one after the other: [x, y, x, y].
    Vector2[]? Points(Json json)
    {
        if (!Expect(json, JsonKind.List, "points [x, y, x, y …]")) return null;
        if (json.Items.Length % 2 == 1 || json.Items.Any(item => item.Kind != JsonKind.Number))
        {
            problems.Add(json, "points are pairs of numbers: [x, y, x, y …]");
            return null;
        }
        return [.. json.Items.Chunk(2).Select(pair => new Vector2((float)pair[0].Number, (float)pair[1].Number))];
    }

    object? PointInDepth(Json json)
    {
        if (json.Items is [{ Kind: JsonKind.Number } x, { Kind: JsonKind.Number } y, { Kind: JsonKind.Number } z])
            return new Vector3((float)x.Number, (float)y.Number, (float)z.Number);
        problems.Add(json, "expected [x, y, z]");
        return null;
    }

    object? AssetOf(Json json, Type type)
    {
        if (!Expect(json, JsonKind.Text, $"the key of a {type.Name}")) return null;
        var asset = (Asset)Activator.CreateInstance(type, json.Text)!;
        if (asset.FaultIn(library) is { } fault) problems.Add(json, fault);
        return asset;
    }

    bool Expect(Json json, JsonKind kind, string what)
    {
        if (json.Kind == kind) return true;
        string found = json.Kind == JsonKind.Text ? $"the text \"{json.Text}\"" : $"a {json.Kind.ToString().ToLowerInvariant()}";
        problems.Add(json, $"expected {what}, found {found}");
        return false;
    }
}
