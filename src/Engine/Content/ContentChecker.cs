namespace Vorlane.Engine;

/// <summary>
/// Checks one kind of content. Every class that implements this is found and used automatically. It needs a constructor without
/// parameters.
/// </summary>
public interface IContentChecker
{
    /// <summary>
    /// Returns true if this class checks the files of a folder in content/. kind: name of the folder, such as "scenes". Only one
    /// class checks each folder.
    /// </summary>
    bool Reads(string kind);

    /// <summary>Reads the file as the game would, and adds its errors to the library's <see cref="ContentLibrary.Problems"/>.</summary>
    void Check(ContentFile file, ContentLibrary library);
}

/// <summary>
/// Checks a rule for whole scenes. Every class that implements this is found and used automatically. It needs a constructor
/// without parameters.
/// </summary>
public interface ISceneRule
{
    /// <summary>
    /// Adds an error for each place where the scene breaks the rule. scene: root of a copy of the scene that was created only for
    /// this check. <see cref="Component.Wake"/> isn't called on its components.
    /// </summary>
    void Check(ContentFile file, SceneObject scene, Problems problems);
}

/// <summary>
/// A component or data asset that finds errors in its own values, beyond wrong types. Only the content check calls it, not the
/// running game.
/// </summary>
public interface IValidatable
{
    /// <summary>Returns a message for each error in the values that content has set. Called before <see cref="Component.Wake"/>.</summary>
    IEnumerable<string> FindErrors();
}

/// <summary>Reads all content and reports its errors, so that they are found before anybody plays.</summary>
public static class ContentChecker
{
    /// <summary>Checks all files that lie in a folder of content/. Errors are added to the library's <see cref="ContentLibrary.Problems"/>.</summary>
    public static void CheckAll(ContentLibrary library) => Check(library, static _ => true);

    /// <summary>Checks the files for which <c>filter</c> returns true. Errors are added to the library's Problems.</summary>
    internal static void Check(ContentLibrary library, Func<ContentFile, bool> filter)
    {
        IContentChecker[] readers = [.. library.Classes.CreateAll<IContentChecker>()];
        foreach (var file in library.Folder.Files.Where(file => file.Kind != "" && filter(file)))
            if (Array.Find(readers, reader => reader.Reads(file.Kind)) is { } reader) Check(reader, file, library);
            else library.Problems.Add(file.Name, 1, $"nothing reads the folder '{file.Kind}'");
        foreach (var reader in readers) (reader as IDisposable)?.Dispose();
    }

    // Reports an exception as an error of the file, and continues with the next one. If the file has other errors, they are the
    // cause and are enough.
    static void Check(IContentChecker reader, ContentFile file, ContentLibrary library)
    {
        try
        {
            reader.Check(file, library);
        }
        catch (Exception fault)
        {
            if (!library.Problems.HasErrorsIn(file.Name)) library.Problems.Add(file.Name, 1, $"{fault.GetType().Name}: {fault.Message}");
        }
    }
}

/// <summary>Checks scenes, prefabs and panels.</summary>
sealed class ObjectChecker : IContentChecker
{
    ISceneRule[]? rules;

    /// <summary>Returns true for the folders of scenes, prefabs ("templates") and panels.</summary>
    public bool Reads(string kind) => kind is "scenes" or "templates" or "panels";

    /// <summary>
    /// Creates the object and reports the errors that its components find. For a scene, also checks the scene rules. Skips files
    /// with parts of scenes: they are checked with their scene.
    /// </summary>
    public void Check(ContentFile file, ContentLibrary library)
    {
        bool isPart = file.Kind == "scenes" && file.Key.Count(c => c == '/') > 1;
        if (isPart || file.Extension != ".json" || library.FindPrefab(file.Key)?.Copy() is not { } created) return;
        foreach (var one in created.GetAllInChildren<IValidatable>(withInactive: true))
            foreach (string error in one.FindErrors()) library.Problems.Add(file.Name, 1, error);
        if (file.Kind != "scenes") return;
        foreach (var rule in rules ??= [.. library.Classes.CreateAll<ISceneRule>()]) rule.Check(file, created, library.Problems);
    }
}

/// <summary>Checks tables, which hold one data asset each.</summary>
sealed class TableChecker : IContentChecker
{
    /// <summary>Returns true for the folder "tables".</summary>
    public bool Reads(string kind) => kind == "tables";

    /// <summary>Reads the table and reports its errors. Skips files that only serve as a base for others.</summary>
    public void Check(ContentFile file, ContentLibrary library)
    {
        if (file.Extension != ".json" || ContentLibrary.IsBaseFile(file.Key) || library.FindTable(file.Key) is not IValidatable table) return;
        foreach (string error in table.FindErrors()) library.Problems.Add(file.Name, 1, error);
    }
}
