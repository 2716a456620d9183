namespace Vorlane.Engine;

/// <summary>Reads the file of an object, and merges it with the prefabs that it is based on.</summary>
public sealed class DefinitionBuilder(ContentFolder folder, ClassRegistry classes, Problems problems)
{
    /// <summary>
    /// Keys in a content file that set a property of an object, such as "at" for its position. "is", "name" and "copies" aren't
    /// among them: they say how the object is created.
    /// </summary>
    public static readonly string[] SettingKeys = ["at", "turn", "scale", "size", "anchor", "pivot", "layer", "tag", "off"];

    static readonly char[] digits = [.. "0123456789"];

    readonly Stack<string> open = []; // files that are being read, to find those that are based on themselves

    /// <summary>Returns the definition of an object, or null if its file is missing or can't be read.</summary>
    public ObjectDefinition? Build(string key)
    {
        if (folder.Find(key) is not { } json) return null;
        var definition = new ObjectDefinition(key.Split('/')[^1], null, null);
        open.Push(key);
        Apply(definition, json, OutlookOf(key, definition, null));
        open.Pop();
        return definition;
    }

    // Returns where names in a file are searched for: in a prefab only within itself, in a part of a scene within the whole scene.
    static ObjectDefinition? OutlookOf(string key, ObjectDefinition definition, ObjectDefinition? scope) =>
        key.StartsWith("scenes/") ? scope : definition;

    void Apply(ObjectDefinition definition, Json json, ObjectDefinition? scope)
    {
        switch (json.Kind)
        {
            case JsonKind.Text: ApplyText(definition, json, scope); break;
            case JsonKind.List: foreach (var item in json.Items) AddUnnamed(definition, item, scope); break;
            case JsonKind.Object:
                if (json.Get("is") is { } template) Inherit(definition, template, scope);
                foreach (var (key, value) in json.Members) ApplyMember(definition, key, value, scope);
                break;
            default:
                problems.Add(json, "an object is written as { … }, as a list of its children, or as the name of a prefab");
                break;
        }
    }

    // "enemies/dog" is a prefab, "KillAllEnemyTask" a component without settings.
    void ApplyText(ObjectDefinition definition, Json json, ObjectDefinition? scope)
    {
        if (classes.FindComponent(json.Text) is { } type) ComponentOf(definition, json.Text, type, json);
        else Inherit(definition, json, scope);
    }

    void Inherit(ObjectDefinition definition, Json template, ObjectDefinition? scope)
    {
        string key = template.Text;
        if (open.Contains(key)) problems.Add(template, $"'{key}' is based on itself");
        else if (folder.Find(key) is { } json)
        {
            open.Push(key);
            Apply(definition, json, OutlookOf(key, definition, scope));
            open.Pop();
            definition.InheritedCount = definition.Children.Count;
        }
        else if (!folder.Has(key))
        {
            problems.Add(template, $"there is no prefab or component '{key}'", key, [.. folder.Keys.Select(Short), .. classes.ComponentNames]);
        }
    }

    static string Short(string key) => key.StartsWith("templates/") ? key["templates/".Length..] : key;

    void ApplyMember(ObjectDefinition definition, string key, Json value, ObjectDefinition? scope)
    {
        if (key is "is" or "copies" or "name") return; // read when the object is created
        if (key.StartsWith('/')) ApplyChild(definition, key[1..], value, scope);
        else if (char.IsUpper(key.FirstOrDefault())) ApplyComponent(definition, key, value, scope);
        else if (SettingKeys.Contains(key)) definition.Settings[key] = new(value, scope);
        else problems.Add(value, $"an object has no '{key}'", key, [.. SettingKeys, "is", "name", "copies", .. classes.ComponentNames]);
    }

    // "Arm/Bow" changes a child that must exist. A name without a slash changes a child, or adds one.
    void ApplyChild(ObjectDefinition definition, string path, Json value, ObjectDefinition? scope)
    {
        int slash = path.IndexOf('/');
        string name = slash < 0 ? path : path[..slash];
        var child = definition.Children.Find(c => c.Name == name);
        bool isNew = slash < 0 && value.Kind != JsonKind.Null;
        if (child is null && isNew)
        {
            WarnOfSlip(definition, name, value);
            AddNew(definition, name, value, scope);
        }
        else if (child is null) problems.Add(value, $"there is no child '{name}' to change", name, definition.Children.Select(c => c.Name));
        else if (slash >= 0) ApplyChild(child, path[(slash + 1)..], value, scope);
        else if (value.Kind == JsonKind.Null) definition.Children.Remove(child);
        else Apply(child, value, scope);
    }

    // Reports a new child that is empty and has almost the name of an inherited one: it was probably meant to change that one.
    void WarnOfSlip(ObjectDefinition definition, string name, Json value)
    {
        bool isBare = !value.Members.Any(member => member.Key == "is" || char.IsUpper(member.Key.FirstOrDefault())) && value.Kind == JsonKind.Object;
        var inherited = definition.Children.Take(definition.InheritedCount).Select(child => child.Name).Where(other => !DifferInNumber(name, other));
        string hint = isBare ? Problems.SuggestionFor(name, inherited) : "";
        if (hint != "") problems.Add(value, $"the new child '{name}' is empty{hint}");
    }

    // Names such as "Point 1" and "Point 2" aren't mistaken for each other.
    static bool DifferInNumber(string a, string b) => a.TrimEnd(digits) == b.TrimEnd(digits);

    void AddUnnamed(ObjectDefinition parent, Json json, ObjectDefinition? scope)
    {
        string name = json.Get("name")?.Text ?? NameFor(json);
        if (json.Get("name") is { } given && parent.Children.Exists(c => c.Name == name))
            problems.Add(given, $"'{parent.Name}' has two children called '{name}'");
        AddNew(parent, name, json, scope);
    }

    // An object without a name is called after its component or its prefab.
    static string NameFor(Json json)
    {
        string text = json.Kind == JsonKind.Text ? json.Text
            : json.Members.Select(m => m.Key).FirstOrDefault(key => char.IsUpper(key.FirstOrDefault())) ?? json.Get("is")?.Text ?? "Place";
        return text.Split('/')[^1];
    }

    void AddNew(ObjectDefinition parent, string name, Json json, ObjectDefinition? scope)
    {
        if (json.Get("copies") is not { } positions)
        {
            Make(parent, name, json, scope);
            return;
        }
        if (positions.Kind != JsonKind.List) problems.Add(positions, "'copies' needs a list of positions");
        for (int i = 0; i < positions.Items.Length; i++)
            Make(parent, $"{name} {i + 1}", json, scope).Settings["at"] = new(positions.Items[i], scope);
    }

    ObjectDefinition Make(ObjectDefinition parent, string name, Json json, ObjectDefinition? scope)
    {
        var child = new ObjectDefinition(name, parent, scope);
        parent.Children.Add(child);
        Apply(child, json, scope);
        return child;
    }

    void ApplyComponent(ObjectDefinition definition, string key, Json value, ObjectDefinition? scope)
    {
        string name = key.Split(' ')[0];
        if (classes.FindComponent(name) is not { } type)
            problems.Add(value, $"there is no component '{name}'", name, classes.ComponentNames);
        else if (value.Kind == JsonKind.Null) definition.Components.RemoveAll(c => c.Key == key);
        else Fill(ComponentOf(definition, key, type, value), value, scope);
    }

    // A base class as key stands for the object's component that is derived from it. If there is none yet, its fields are set once
    // that component is added.
    static ComponentDefinition ComponentOf(ObjectDefinition definition, string key, Type type, Json where)
    {
        var component = definition.Components.Find(c => c.Key == key)
                        ?? definition.Components.Find(c => c.Class.Type.IsSubclassOf(type) && !key.Contains(' '))
                        ?? definition.Presets.Find(c => c.Key == key);
        if (component is not null) return component;
        component = new ComponentDefinition(key, ClassInfo.Of(type), where);
        (type.IsAbstract ? definition.Presets : definition.Components).Add(component);
        foreach (var preset in definition.Presets.Where(p => type.IsSubclassOf(p.Class.Type)))
            foreach (var (field, value) in preset.Fields) component.Fields.TryAdd(field, value);
        return component;
    }

    void Fill(ComponentDefinition component, Json value, ObjectDefinition? scope)
    {
        var info = component.Class;
        if (value.Kind != JsonKind.Object)
        {
            if (info.Main is null) problems.Add(value, $"{info.Type.Name} has no main field: write {{ … }}");
            else component.Fields[info.Main.Key] = new(value, scope);
            return;
        }
        foreach (var (key, written) in value.Members)
        {
            if (info.Find(key) is { } field)
                component.Fields[field.Key] = new(Over(component.Fields.GetValueOrDefault(field.Key).Value, written, field), scope);
            else problems.Add(written, $"{info.Type.Name} has no '{key}'", key, info.Fields.Keys);
        }
    }

    // A record changes only the members that it names. All other values are replaced as a whole.
    static Json Over(Json? older, Json newer, AuthoredField field)
    {
        bool record = older?.Kind == JsonKind.Object && newer.Kind == JsonKind.Object && !field.Info.FieldType.IsAbstract;
        return record ? Json.Merge(older!, newer) : newer;
    }
}
