namespace Vorlane.Engine;

/// <summary>
/// Marks a field that content files can set. In components, content can only set fields with this mark. In other classes, content
/// can also set all public fields.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class AuthoredAttribute : Attribute
{
    /// <summary>
    /// Marks the main field of a component: content can write its value in place of the whole component. "Sprite": "hero/arm"
    /// sets the main field of a Sprite. A component has at most one.
    /// </summary>
    public bool Main { get; init; }
}

/// <summary>Marks a field that holds names of layers. Editors suggest the existing layers, and the content check reports unknown ones.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ShowLayerAttribute : Attribute;

/// <summary>
/// Base class of settings that content can keep in a separate file under tables/. All users of such a file share one instance, so
/// don't change it at run time.
/// </summary>
public abstract class DataAsset;

/// <summary>A type that content files write in a special way, such as a curve: [0, 1, 0.4].</summary>
public interface INotation
{
    /// <summary>Reads a value of this type as content writes it. If it can't be read, reports that and returns null.</summary>
    static abstract object? Read(Json json, Problems problems);
}

/// <summary>Refers to a file of content, such as a prefab or an image, by its key.</summary>
public abstract class Asset(string key)
{
    /// <summary>Path of the file below its folder, without the extension.</summary>
    public string Key { get; } = key;

    /// <summary>Name of the folder in content/ that contains the files, such as "templates".</summary>
    public abstract string Folder { get; }

    /// <summary>Extension of the files, with its dot. ".json" by default.</summary>
    protected virtual string Extension => ".json";

    /// <summary>The word for such a file in error messages, such as "figure". By default the name of the folder without its last s.</summary>
    protected virtual string Noun => Folder.TrimEnd('s');

    /// <summary>Returns the keys of all existing files of this kind, for editors and for suggestions in error messages.</summary>
    public virtual IEnumerable<string> Keys(ContentLibrary library) =>
        library.Folder.Files.Where(file => file.Kind == Folder && file.Extension == Extension).Select(file => file.Key[(Folder.Length + 1)..]);

    /// <summary>
    /// Returns what is wrong with the key, or null if it is valid. Called whenever content with such a key is read, also in the
    /// running game.
    /// </summary>
    public virtual string? FindError(ContentLibrary library) =>
        library.Folder.Has(new ContentFile($"{Folder}/{Key}", Extension)) ? null : DescribeMissing(library);

    /// <summary>Returns the error message for a key that doesn't exist, with a similar key if there is one.</summary>
    protected string DescribeMissing(ContentLibrary library) =>
        $"there is no {Noun} '{Key}'" + Problems.SuggestionFor(Key, Keys(library));
}

/// <summary>Refers to a prefab: an object that is defined in content and copied at run time.</summary>
public class Prefab(string key) : Asset(key)
{
    /// <summary>The folder "templates".</summary>
    public override string Folder => "templates";
    protected override string Noun => "prefab";

    /// <summary>
    /// Returns an error message if there is no file with this key, otherwise null. Panels and parts of scenes also count as
    /// prefabs.
    /// </summary>
    public override string? FindError(ContentLibrary library) => library.Has(Key) ? null : base.FindError(library);

    /// <summary>
    /// Creates a copy of the prefab. Throws if there is no such prefab. parent: the object to which the copy is added, or null
    /// for the active scene. position: how far the copy is moved from where the prefab itself places it.
    /// <see cref="Component.Wake"/> runs on the copy before this returns. Under an inactive parent, it runs when the parent is
    /// activated.
    /// </summary>
    public SceneObject Spawn(SceneObject? parent = null, Vector3 position = default) =>
        App.Current.Content.Spawn(Key, parent, position) ?? throw new InvalidOperationException($"There is no prefab '{Key}'.");
}

/// <summary>
/// Refers to a prefab whose root object has a component of type T. key: path of the prefab's file in content/templates/, without
/// the extension.
/// </summary>
public sealed class Prefab<T>(string key) : Prefab(key) where T : Component
{
    T? sample;

    /// <summary>
    /// The component as the prefab defines it, to read its values without spawning the prefab. Don't change it. Throws if there
    /// is no such prefab.
    /// </summary>
    public T Sample => sample ??= App.Current.Content.FindPrefab(Key)?.Copy().Get<T>()
        ?? throw new InvalidOperationException($"There is no prefab '{Key}'.");

    /// <summary>
    /// Returns an error message if there is no prefab with this key, or if its root object has no component of type T. Otherwise
    /// returns null.
    /// </summary>
    public override string? FindError(ContentLibrary library)
    {
        if (base.FindError(library) is { } error) return error;
        if (library.BuildDefinition(Key) is not { } definition) return null; // can't be read, which is reported for the file itself
        return definition.Components.Exists(c => c.Class.Type.IsAssignableTo(typeof(T))) ? null : $"prefab '{Key}' has no {typeof(T).Name}";
    }

    /// <summary>
    /// Creates a copy of the prefab and returns the copy's component of type T. Throws if there is no such prefab. parent: the
    /// object to which the copy is added, or null for the active scene. position: how far the copy is moved from where the prefab
    /// itself places it. <see cref="Component.Wake"/> runs on the copy before this returns. Under an inactive parent, it runs
    /// when the parent is activated.
    /// </summary>
    public new T Spawn(SceneObject? parent = null, Vector3 position = default) => base.Spawn(parent, position).Get<T>()!;
}

/// <summary>A component on which objects can stand. If content places an object by its x alone, the object is put on this ground.</summary>
public interface IGround
{
    /// <summary>The point in the world where the ground begins. Positions that content writes relative to the ground start here.</summary>
    Vector2 LeftEnd { get; }

    /// <summary>Returns the height of the ground at this x, both in the world, or null if there is no ground.</summary>
    float? HeightAt(float x);
}
