namespace Vorlane.Engine;

/// <summary>
/// Locks a data folder, so that only one running game uses it: two would overwrite each other's saves. The lock ends with the
/// program, even if it is killed. Its file remains, but has no meaning.
/// </summary>
public static class FolderLock
{
    const int InUse = unchecked((int)0x80070020), InUseOnLinux = 11, InUseOnMac = 35;

    /// <summary>
    /// Locks the folder until folderLock is disposed. Returns false if another running game has locked it. If nothing can be
    /// written there, returns true, and folderLock is null: no saves can be lost.
    /// </summary>
    public static bool TryLock(string folder, out IDisposable? folderLock)
    {
        folderLock = null;
        try
        {
            Directory.CreateDirectory(folder);
            folderLock = new FileStream(Path.Combine(folder, "Running"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException fault) when (fault.HResult is InUse or InUseOnLinux or InUseOnMac)
        {
            return false;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
        }
        return true;
    }
}
