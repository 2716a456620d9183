using System.Security.Cryptography;
using System.Text;

namespace Vorlane;

/// The game's own files, in a folder of their own.
public static class FileHelper
{
    const string Folder = "ClientServer/";
    const int LongestName = 200;

    static Storage storage => App.Current.Platform.Storage;

    public static void WritePersistent(string name, string text) => storage.Write(Folder + name, text, withMark: true);

    /// Empty for a file that is missing, empty, or holds nothing.
    public static string ReadPersistent(string name) => storage.Read(Folder + name) is { } text && text != "null" ? text : "";

    public static void PutAside(string name, bool keeps = false) => storage.PutAside(Folder + name, keeps);

    /// Letters, digits and a few signs stay; all else is written as its bytes, so that the file can only lie in the folder.
    /// No disk takes very long names: a digest stands for those.
    public static string SafeName(string name) => Uri.EscapeDataString(name) is { Length: <= LongestName } safe
        ? safe : Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(name)));
}
