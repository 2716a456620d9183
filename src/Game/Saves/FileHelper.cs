using System.Security.Cryptography;
using System.Text;

namespace Vorlane;

/// The game's own files, in a folder of their own. Names that are called persistent count from there, paths from anywhere.
public static class FileHelper
{
    const string Folder = "ClientServer";
    const int LongestName = 242; // with what stands behind it in a save's name, as long as disks take

    static Storage storage => App.Current.Platform.Storage;

    /// Without a data folder all is kept in memory, under the same names.
    public static string PersistenPath => Path.Combine(storage.Folder ?? "", Folder) + "/";

    // ---- texts

    public static void WritePersistent(string name, string text) => WriteAllText(PersistenPath + name, text);
    public static Task WriteLater(string name, string text) => storage.WriteLater(PersistenPath + name, text, withMark: true);
    public static void WriteAllText(string path, string text) => storage.Write(path, text, withMark: true);

    /// Empty for a file that is missing, empty, or holds nothing.
    public static string ReadPersistent(string name) => ReadAllText(PersistenPath + name) is { } text && text != "null" ? text : "";

    /// null where there is no such file.
    public static string? ReadAllText(string path) => storage.Read(path);

    // ---- bytes

    public static void WritePersistent(string name, byte[] bytes) => WriteAllBytes(PersistenPath + name, bytes);
    public static void WriteAllBytes(string path, byte[] bytes) => storage.Write(path, bytes);
    public static byte[]? ReadPersistentBytes(string name) => ReadAllBytes(PersistenPath + name);
    public static byte[]? ReadAllBytes(string path) => storage.ReadBytes(path);

    /// A record that was written as Utils.SerializeToByteArray has it.
    public static T? ReadPersistent<T>(string name) where T : class
    {
        if (ReadPersistentBytes(name) is { } bytes) return Utils.Deserialize<T>(bytes);
        App.Current.Journal.Error("Can not found file : " + name);
        return null;
    }

    // ---- away with them

    public static void DeletePersistent(string name) => storage.Delete(PersistenPath + name);

    /// All of the player's saves and settings.
    public static void DeletePersistentPath() => storage.DeleteFolder(Folder);

    public static void PutAside(string name, bool keeps = false) => storage.PutAside(PersistenPath + name, keeps);

    /// Letters, digits and a few signs stay; all else is written as its bytes: with an ending behind it the file can only lie in the folder.
    /// No disk takes very long names: a digest stands for those.
    public static string SafeName(string name) => Uri.EscapeDataString(name) is { Length: <= LongestName } safe
        ? safe : Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(name)));
}
