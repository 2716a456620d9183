namespace Vorlane.Engine;

/// A font of content/fonts/.
public sealed class Font(string key) : Asset(key)
{
    public override string Folder => "fonts";

    internal Face Face => field ??= App.Current.Stage.Faces[Key];

    /// Reads it before anybody writes with it.
    public void Load() => _ = Face;

    public override IEnumerable<string> Keys(Library library) =>
        library.Folder.Files.Where(file => file is { Kind: "fonts", Ending: ".ttf" }).Select(file => file.Key["fonts/".Length..]);

    public override string? FaultIn(Library library) => library.Folder.Has(Faces.FileOf(Key)) ? null : Missing(library);
}
