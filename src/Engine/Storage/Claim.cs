namespace Vorlane.Engine;

/// A data folder is for one game at a time: one that was forgotten in the background would write its old save over what another has reached since.
/// The claim ends with the program, also when that is killed; that its file is left behind means nothing.
public static class Claim
{
    const int InUse = unchecked((int)0x80070020), InUseOnLinux = 11, InUseOnMac = 35;

    /// False where another game has it. Where nothing can be written there is nothing to claim, nor to lose.
    public static bool Take(string folder, out IDisposable? claim)
    {
        claim = null;
        try
        {
            Directory.CreateDirectory(folder);
            claim = new FileStream(Path.Combine(folder, "Running"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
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
