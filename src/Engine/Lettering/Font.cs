namespace Vorlane.Engine;

/// A font of content/fonts/.
public sealed class Font(string key) : Asset(key)
{
    public override string Folder => "fonts";
    protected override string Ending => ".ttf";

    internal Face Face => field ??= App.Current.Stage.Faces[Key];

    /// Reads it before anybody writes with it.
    public void Load() => _ = Face;
}
