using System.Security.Cryptography;
using System.Text;

namespace Vorlane;

/// <summary>
/// Reads and writes the game's own files. Methods with Persistent in their name take the name of a file in the save folder, the
/// others take any path.
/// </summary>
public static class FileHelper
{
    const string Folder = "ClientServer";
    const int LongestName = 242; // with the ending of a save's name, as long as file systems allow

    static Storage storage => App.Current.Platform.Storage;

    /// <summary>
    /// Path of the save folder, ending in a slash. If the game has no data folder, files are only kept in memory, under the same
    /// paths.
    /// </summary>
    public static string PersistenPath => Path.Combine(storage.Folder ?? "", Folder) + "/";

    // ---- texts

    /// <summary>Writes a text to a file in the save folder, and replaces the old one.</summary>
    public static void WritePersistent(string name, string text) => WriteAllText(PersistenPath + name, text);

    /// <summary>Writes a text to a file in the save folder without blocking. The task fails if the file can't be written.</summary>
    public static Task WritePersistentAsync(string name, string text) => storage.WriteLater(PersistenPath + name, text, withByteOrderMark: true);

    /// <summary>Writes a text to a file, and replaces the old one.</summary>
    public static void WriteAllText(string path, string text) => storage.Write(path, text, withByteOrderMark: true);

    /// <summary>Returns the text of a file in the save folder, or an empty text if the file is missing, empty or holds only "null".</summary>
    public static string ReadPersistent(string name) => ReadAllText(PersistenPath + name) is { } text && text != "null" ? text : "";

    /// <summary>Returns the text of the file, or null if there is no such file.</summary>
    public static string? ReadAllText(string path) => storage.Read(path);

    // ---- bytes

    /// <summary>Writes bytes to a file in the save folder, and replaces the old one.</summary>
    public static void WritePersistent(string name, byte[] bytes) => WriteAllBytes(PersistenPath + name, bytes);

    /// <summary>Writes bytes to a file, and replaces the old one.</summary>
    public static void WriteAllBytes(string path, byte[] bytes) => storage.Write(path, bytes);

    /// <summary>Returns the bytes of a file in the save folder, or null if there is no such file.</summary>
    public static byte[]? ReadPersistentBytes(string name) => ReadAllBytes(PersistenPath + name);

    /// <summary>Returns the bytes of the file, or null if there is no such file.</summary>
    public static byte[]? ReadAllBytes(string path) => storage.ReadBytes(path);

    /// <summary>
    /// Reads an object from a file in the save folder. The file must hold what Utils.SerializeToByteArray returns. If there is no
    /// such file, logs an error and returns null.
    /// </summary>
    public static T? ReadPersistent<T>(string name) where T : class
    {
        if (ReadPersistentBytes(name) is { } bytes) return Utils.Deserialize<T>(bytes);
        App.Current.Journal.Error("Can not found file : " + name);
        return null;
    }

    // ---- deleting and putting aside

    /// <summary>Deletes a file in the save folder.</summary>
    public static void DeletePersistent(string name) => storage.Delete(PersistenPath + name);

    /// <summary>Deletes the save folder, with all saves and settings of the player.</summary>
    public static void DeletePersistentPath() => storage.DeleteFolder(Folder);

    /// <summary>
    /// Puts a damaged file in the save folder aside: renames it, so that nothing reads or overwrites it. If keeps is true, the
    /// file stays, and a copy gets the new name.
    /// </summary>
    public static void Quarantine(string name, bool keeps = false) => storage.Quarantine(PersistenPath + name, keeps);

    /// <summary>
    /// Turns any text into a valid file name, which can't lead to another folder: escapes everything but letters, digits and a
    /// few signs. A name that is too long for file systems is replaced by its hash.
    /// </summary>
    public static string ToSafeFileName(string name) => Uri.EscapeDataString(name) is { Length: <= LongestName } safe
        ? safe : Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(name)));
}
