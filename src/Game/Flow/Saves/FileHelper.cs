namespace Vorlane;

/// The game's own files, in a folder of their own.
public static class FileHelper
{
    const string Folder = "ClientServer/";

    static Storage storage => App.Current.Platform.Storage;

    public static void WritePersistent(string name, string text) => storage.Write(Folder + name, text, withMark: true);

    /// Empty for a file that is missing, empty, or holds nothing.
    public static string ReadPersistent(string name) => storage.Read(Folder + name) is { } text && text != "null" ? text : "";

    public static void PutAside(string name) => storage.PutAside(Folder + name);

    /// Letters, digits and a few signs stay; all else is written as its bytes, so that the file can only lie in the folder.
    public static string SafeName(string name) => Uri.EscapeDataString(name);
}
