using System.Collections;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Vorlane.Engine;

/// <summary>
/// Writes the JSON schema with which editors complete and check content files. It is generated from the classes that content can
/// use.
/// </summary>
public sealed class SchemaWriter
{
    static readonly JsonSerializerOptions Layout = new() { WriteIndented = true, NewLine = "\n" };

    readonly ContentLibrary library;
    readonly JsonObject definitions = [];

    SchemaWriter(ContentLibrary library) => this.library = library;

    /// <summary>Writes content/schema.json if something in it has changed.</summary>
    public static void Update(ContentLibrary library)
    {
        string path = Path.Combine(library.Folder.Path, "schema.json");
        string text = new SchemaWriter(library).Schema().ToJsonString(Layout) + "\n";
        if (!File.Exists(path) || File.ReadAllText(path) != text) File.WriteAllText(path, text);
    }

    JsonObject Schema()
    {
        definitions["object"] = ObjectSchema();
        definitions["child"] = AnyOf(Reference("object"), ListOf(Reference("child")), Reference("template"), Kind("null"));
        definitions["template"] =
            Words([.. Keys("templates"), .. Keys("panels", "panels/"), .. Keys("scenes", "scenes/"), .. library.Classes.ComponentNames]);
        definitions["file"] = Words(Keys("tables", "tables/"));
        definitions["layer"] = library.FindTable("tables/LayerTable") is LayerTable table
            ? Words(table.Meets.Keys.Prepend("Default").Distinct()) : Kind("string");
        definitions["table"] = TableSchema();
        return new JsonObject
        {
            ["$schema"] = "http://json-schema.org/draft-07/schema#",
            ["allowComments"] = true, ["allowTrailingCommas"] = true, // only some editors understand these
            ["anyOf"] = new JsonArray(Reference("object"), Reference("table")),
            ["definitions"] = definitions,
        };
    }

    IEnumerable<string> Keys(string kind, string prefix = "") =>
        library.Folder.Keys.Where(key => key.StartsWith(kind + "/", StringComparison.Ordinal)).Select(key => prefix + key[(kind.Length + 1)..]);

    JsonObject ObjectSchema()
    {
        var properties = new JsonObject
        {
            ["is"] = Reference("template"), ["name"] = Kind("string"), ["copies"] = Kind("array"), ["at"] = Kind("number", "array", "string"),
            ["turn"] = Kind("number"), ["scale"] = ListOf(Kind("number")), ["size"] = ListOf(Kind("number")), ["anchor"] = Kind("string"),
            ["pivot"] = Kind("string"), ["layer"] = Reference("layer"), ["tag"] = Kind("string"), ["off"] = Kind("boolean"),
        };
        foreach (var type in library.Classes.Components) properties[ClassRegistry.NameOf(type)] = Fields(type);
        var labelled = new JsonObject { ["^/"] = Reference("child"), ["^[A-Z]\\w* "] = new JsonObject() };
        return new JsonObject { ["type"] = "object", ["properties"] = properties, ["patternProperties"] = labelled,
            ["additionalProperties"] = false };
    }

    // A file under tables/ holds one data asset.
    JsonObject TableSchema()
    {
        var properties = new JsonObject { ["is"] = Reference("file") };
        foreach (var type in library.Classes.ConcreteTypes(typeof(DataAsset))) properties[type.Name] = Fields(type);
        return new JsonObject { ["type"] = "object", ["properties"] = properties, ["additionalProperties"] = false };
    }

    // Each class is described once. The entry exists before its content, because a class may contain itself.
    JsonObject Fields(Type type)
    {
        string name = type.FullName!;
        if (!definitions.ContainsKey(name))
        {
            definitions[name] = new JsonObject();
            definitions[name] = type.IsAbstract && !type.IsAssignableTo(typeof(Component)) ? OneOf(type) : FieldsOf(type);
        }
        return Reference(name);
    }

    JsonObject FieldsOf(Type type)
    {
        var info = ClassInfo.Of(type);
        var properties = new JsonObject();
        foreach (var field in info.Fields.Values)
            properties[field.Key] = field.MayBeNull ? AnyOf(ValueOf(field), Kind("null")) : ValueOf(field);
        var fields = new JsonObject { ["type"] = new JsonArray("object", "null"), ["properties"] = properties,
            ["patternProperties"] = OtherSpellings(info.Fields.Keys), ["additionalProperties"] = false };
        return info.Main is null ? fields : AnyOf(fields, ValueOf(info.Main.Info.FieldType));
    }

    // A field's name may start with an uppercase or a lowercase letter. Editors suggest the spelling of the class and accept the other one.
    static JsonObject OtherSpellings(IEnumerable<string> names) =>
        new() { [$"^({string.Join('|', names.Select(static name => Turned(name[0]) + name[1..]))})$"] = new JsonObject() };

    static char Turned(char letter) => char.IsUpper(letter) ? char.ToLowerInvariant(letter) : char.ToUpperInvariant(letter);

    // Where several classes fit, the name of the class is the only key, and its value is the record.
    JsonObject OneOf(Type type)
    {
        var properties = new JsonObject();
        foreach (var subclass in library.Classes.ConcreteTypes(type)) properties[subclass.Name] = Fields(subclass);
        return new JsonObject { ["type"] = "object", ["properties"] = properties, ["additionalProperties"] = false, ["maxProperties"] = 1 };
    }

    JsonObject ValueOf(AuthoredField field)
    {
        if (!field.NamesLayers) return ValueOf(field.Info.FieldType);
        return field.Info.FieldType.IsArray ? ListOf(Reference("layer")) : Reference("layer");
    }

    JsonObject ValueOf(Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type.IsEnum) return Words(Enum.GetNames(type));
        if (type == typeof(SortingLayer)) return Words(App.Current.Layers.SortingLayers.Keys);
        if (type == typeof(bool)) return Kind("boolean");
        if (type == typeof(float) || type == typeof(double)) return Kind("number");
        if (type.IsPrimitive) return Kind("integer");
        if (type == typeof(SceneObject)) return Kind("string", "number", "array");
        if (type == typeof(Vector2) || type == typeof(Vector3) || type == typeof(Vector2[])) return ListOf(Kind("number"));
        if (type.IsAssignableTo(typeof(INotation))) return [];
        if (type.IsArray) return ListOf(ValueOf(type.GetElementType()!));
        if (type.IsAssignableTo(typeof(IDictionary))) return TableOf(type.GetGenericArguments()[1]);
        if (type.IsAssignableTo(typeof(Asset))) return AssetKeys(type);
        if (type.IsAssignableTo(typeof(DataAsset))) return AnyOf(Fields(type), Words(Keys("tables/" + type.Name)), Reference("file"));
        return IsText(type) ? Kind("string") : Fields(type);
    }

    static bool IsText(Type type) =>
        type == typeof(string) || type == typeof(Color) || type.IsAssignableTo(typeof(Component)) || type.IsAssignableTo(typeof(Delegate));

    JsonObject AssetKeys(Type type)
    {
        if (type.IsAssignableTo(typeof(Prefab))) return Reference("template");
        var asset = (Asset)Activator.CreateInstance(type, "")!;
        definitions[asset.Folder] ??= Words(asset.Keys(library));
        return Reference(asset.Folder);
    }

    static JsonObject ListOf(JsonObject items) => new() { ["type"] = "array", ["items"] = items };
    JsonObject TableOf(Type value) => new() { ["type"] = "object", ["additionalProperties"] = ValueOf(value) };
    static JsonObject Words(IEnumerable<string> words) => new() { ["enum"] = new JsonArray([.. words.Select(word => (JsonNode)word)]) };
    static JsonObject Kind(params string[] kinds) => new() { ["type"] = new JsonArray([.. kinds.Select(kind => (JsonNode)kind)]) };
    static JsonObject Reference(string name) => new() { ["$ref"] = "#/definitions/" + name };
    static JsonObject AnyOf(params JsonNode[] choices) => new() { ["anyOf"] = new JsonArray(choices) };
}
