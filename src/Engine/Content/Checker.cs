namespace Vorlane.Engine;

/// Knows one kind of content. The checker finds every class that implements this: a new kind is entered nowhere.
public interface IContentReader
{
    /// kind: the name of a folder below content/.
    bool Reads(string kind);

    /// Reads the file as the game would and reports its faults.
    void Check(ContentFile file, Library library);
}

/// Knows rules that a whole scene must keep. The checker finds every class that implements this.
public interface ISceneRule
{
    /// The scene is no part of the game yet: nothing in it is awake.
    void Check(ContentFile file, SceneObject scene, Problems problems);
}

/// Knows what is wrong with it beyond what its fields can tell: a component, or a data asset. The check asks each.
public interface IChecksItself
{
    IEnumerable<string> Faults();
}

/// Reads all content, so that faults show before anybody plays.
public static class Checker
{
    public static void CheckAll(Library library) => Check(library, static _ => true);

    internal static void Check(Library library, Func<ContentFile, bool> chosen)
    {
        IContentReader[] readers = [.. library.Classes.MakeAll<IContentReader>()];
        foreach (var file in library.Folder.Files.Where(file => file.Kind != "" && chosen(file)))
            if (Array.Find(readers, reader => reader.Reads(file.Kind)) is { } reader) Check(reader, file, library);
            else library.Problems.Add(file.Name, 1, $"nothing reads the folder '{file.Kind}'");
        foreach (var reader in readers) (reader as IDisposable)?.Dispose();
    }

    /// What a reader cannot cope with is a fault like any other: the rest is still read. Where the file has others, it comes of them.
    static void Check(IContentReader reader, ContentFile file, Library library)
    {
        try
        {
            reader.Check(file, library);
        }
        catch (Exception fault)
        {
            if (!library.Problems.AreIn(file.Name)) library.Problems.Add(file.Name, 1, $"{fault.GetType().Name}: {fault.Message}");
        }
    }
}

/// Whatever is made of objects.
sealed class ObjectReader : IContentReader
{
    ISceneRule[]? rules;

    public bool Reads(string kind) => kind is "scenes" or "templates" or "panels";

    /// Parts of a scene lie in a folder of its name and are read with it.
    public void Check(ContentFile file, Library library)
    {
        bool isPart = file.Kind == "scenes" && file.Key.Count(c => c == '/') > 1;
        if (isPart || file.Ending != ".json" || library.Template(file.Key)?.Copy() is not { } made) return;
        foreach (var one in made.GetAllInChildren<IChecksItself>(withInactive: true))
            foreach (string fault in one.Faults()) library.Problems.Add(file.Name, 1, fault);
        if (file.Kind != "scenes") return;
        foreach (var rule in rules ??= [.. library.Classes.MakeAll<ISceneRule>()]) rule.Check(file, made, library.Problems);
    }
}

/// Files of one data asset each.
sealed class TableReader : IContentReader
{
    public bool Reads(string kind) => kind == "tables";

    public void Check(ContentFile file, Library library)
    {
        if (file.Ending != ".json" || Library.IsOnlyBase(file.Key) || library.Table(file.Key) is not IChecksItself table) return;
        foreach (string fault in table.Faults()) library.Problems.Add(file.Name, 1, fault);
    }
}
