namespace Vorlane.Engine;

/// A field that content files fill. The one marked Main takes a value written without field names.
[AttributeUsage(AttributeTargets.Field)]
public sealed class AuthoredAttribute : Attribute
{
    public bool Main { get; init; }
}

/// The field takes names of layers: editors offer them, and the check knows no others.
[AttributeUsage(AttributeTargets.Field)]
public sealed class ShowLayerAttribute : Attribute;

/// A record of settings that may have a file of its own under tables/. All who use it share it: nobody writes to it in play.
public abstract class DataAsset;

/// A type that content writes in a way of its own, such as a curve as [0, 1, 0.4].
public interface INotation
{
    /// Null for what cannot be read, once that has been reported.
    static abstract object? Read(Json json, Problems problems);
}

/// Something that content refers to by its key.
public abstract class Asset(string key)
{
    public string Key { get; } = key;

    /// The folder below content/ in which the key is looked for.
    public abstract string Folder { get; }

    /// What the names of their files end with.
    protected virtual string Ending => ".json";

    /// All that there are, for editors and hints.
    public virtual IEnumerable<string> Keys(Library library) =>
        library.Folder.Files.Where(file => file.Kind == Folder && file.Ending == Ending).Select(file => file.Key[(Folder.Length + 1)..]);

    /// What is wrong with the key, for the checker; null when all is well.
    public virtual string? FaultIn(Library library) => library.Folder.Has(new ContentFile($"{Folder}/{Key}", Ending)) ? null : Missing(library);

    protected string Missing(Library library) => $"there is no {Folder.TrimEnd('s')} '{Key}'" + Problems.Hint(Key, Keys(library));
}

/// A template to make copies of.
public class Template(string key) : Asset(key)
{
    public override string Folder => "templates";

    /// Panels and parts of scenes will do as well.
    public override string? FaultIn(Library library) => library.Has(Key) ? null : base.FaultIn(library);

    /// A copy, awake once this returns. The place counts from the parent; without one it stands in the active scene.
    public SceneObject Spawn(SceneObject? parent = null, Vector3 at = default) =>
        App.Current.Content.Spawn(Key, parent, at) ?? throw new InvalidOperationException($"There is no template '{Key}'.");
}

/// A template whose first object carries a T.
public sealed class Template<T>(string key) : Template(key) where T : Component
{
    T? sample;

    /// What the template's T was authored with: a copy that never wakes.
    public T Sample => sample ??= App.Current.Content.Template(Key)?.Copy().Get<T>()
        ?? throw new InvalidOperationException($"There is no template '{Key}'.");

    public override string? FaultIn(Library library)
    {
        if (base.FaultIn(library) is { } fault) return fault;
        if (library.Plan(Key) is not { } plan) return null; // unreadable, which is told of the file itself
        return plan.Components.Exists(c => c.Class.Type.IsAssignableTo(typeof(T))) ? null : $"template '{Key}' has no {typeof(T).Name}";
    }

    public new T Spawn(SceneObject? parent = null, Vector3 at = default) => base.Spawn(parent, at).Get<T>()!;
}

/// Something to stand on: lets content place things "on the ground at x".
public interface IGround
{
    Vector2 LeftEnd { get; }
    float? HeightAt(float x);
}
