namespace Vorlane.Engine;

/// <summary>Marks a field that content files can set.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class AuthoredAttribute : Attribute
{
    /// <summary>If true, content may write the value of this field in place of the whole component or record.</summary>
    public bool Main { get; init; }
}

/// <summary>Marks a field that holds names of layers. Editors suggest the existing layers, and the content check reports unknown ones.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ShowLayerAttribute : Attribute;

/// <summary>
/// Base of settings that may have a file of their own under tables/. All users share one instance, so nothing may change it at
/// run time.
/// </summary>
public abstract class DataAsset;

/// <summary>A type with a notation of its own in content files, such as a curve that is written as [0, 1, 0.4].</summary>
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

    /// <summary>The folder in content/ that contains the files.</summary>
    public abstract string Folder { get; }

    /// <summary>Extension of the files, with its dot.</summary>
    protected virtual string Extension => ".json";

    /// <summary>What error messages call such an asset, e.g. "figure".</summary>
    protected virtual string Noun => Folder.TrimEnd('s');

    /// <summary>Returns all keys of this kind, for editors and for suggestions in error messages.</summary>
    public virtual IEnumerable<string> Keys(ContentLibrary library) =>
        library.Folder.Files.Where(file => file.Kind == Folder && file.Extension == Extension).Select(file => file.Key[(Folder.Length + 1)..]);

    /// <summary>Returns what is wrong with the key, or null if it is valid. Used by the content check.</summary>
    public virtual string? FindError(ContentLibrary library) =>
        library.Folder.Has(new ContentFile($"{Folder}/{Key}", Extension)) ? null : DescribeMissing(library);

    /// <summary>Returns the error message for a key that doesn't exist, with a similar key if there is one.</summary>
    protected string DescribeMissing(ContentLibrary library) =>
        $"there is no {Noun} '{Key}'" + Problems.SuggestionFor(Key, Keys(library));
}

/// <summary>Refers to a prefab: an object in content that can be copied at run time.</summary>
public class Prefab(string key) : Asset(key)
{
    /// <summary>The folder "templates".</summary>
    public override string Folder => "templates";
    protected override string Noun => "prefab";

    /// <summary>Returns the error message for a key that no prefab, panel or part of a scene has, or null if the key is valid.</summary>
    public override string? FindError(ContentLibrary library) => library.Has(Key) ? null : base.FindError(library);

    /// <summary>
    /// Creates a copy of the prefab and adds it to the parent, or without one to the active scene. The copy is awake when this
    /// returns. at: position there, to which the prefab's own is added. Throws if there is no such prefab.
    /// </summary>
    public SceneObject Spawn(SceneObject? parent = null, Vector3 at = default) =>
        App.Current.Content.Spawn(Key, parent, at) ?? throw new InvalidOperationException($"There is no prefab '{Key}'.");
}

/// <summary>Refers to a prefab whose root object has a component of type T.</summary>
public sealed class Prefab<T>(string key) : Prefab(key) where T : Component
{
    T? sample;

    /// <summary>
    /// The component with the values that the prefab gives it. It belongs to a copy that never wakes, so only read from it.
    /// </summary>
    public T Sample => sample ??= App.Current.Content.FindPrefab(Key)?.Copy().Get<T>()
        ?? throw new InvalidOperationException($"There is no prefab '{Key}'.");

    /// <summary>
    /// Returns the error message for a key that no prefab has, or whose prefab has no component of type T on its root object.
    /// Null if the key is valid.
    /// </summary>
    public override string? FindError(ContentLibrary library)
    {
        if (base.FindError(library) is { } error) return error;
        if (library.BuildDefinition(Key) is not { } definition) return null; // can't be read, which is reported for the file itself
        return definition.Components.Exists(c => c.Class.Type.IsAssignableTo(typeof(T))) ? null : $"prefab '{Key}' has no {typeof(T).Name}";
    }

    /// <summary>
    /// Creates a copy of the prefab, adds it to the parent, or without one to the active scene, and returns its component of type
    /// T. at: position there, to which the prefab's own is added.
    /// </summary>
    public new T Spawn(SceneObject? parent = null, Vector3 at = default) => base.Spawn(parent, at).Get<T>()!;
}

/// <summary>Something that objects can stand on. If content places an object by its x alone, the object is put on this ground.</summary>
public interface IGround
{
    /// <summary>The point in the world where the ground begins. Positions that content writes relative to the ground start here.</summary>
    Vector2 LeftEnd { get; }

    /// <summary>Returns the height of the ground at this x, both in the world, or null if there is no ground.</summary>
    float? HeightAt(float x);
}
