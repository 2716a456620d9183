namespace Skarn.Nuva.Local;

/// <summary>
/// Failures of outside services that developers can simulate, by words in the file Sdk/Faults.txt of the data folder. Changes of
/// the file take effect immediately, also while the game runs.
/// </summary>
static class SimulatedFailures
{
    const string File = "Sdk/Faults.txt";

    /// <summary>
    /// Returns whether a failure is simulated now. failure: its word, for example "offline". README.md of the services lists all
    /// words.
    /// </summary>
    public static bool IsActive(string failure) => App.Current.Platform.Storage.Read(File)?.Split((char[]?)null).Contains(failure) == true;

    /// <summary>Ends a simulated failure by removing its word from the file.</summary>
    public static void End(string failure) =>
        Set([.. (App.Current.Platform.Storage.Read(File) ?? "").Split((char[]?)null).Where(word => word != failure)]);

    /// <summary>Simulates these failures, given by their words, and no others. Without arguments, none is simulated.</summary>
    public static void Set(params string[] failures) => App.Current.Platform.Storage.Write(File, string.Join(' ', failures));
}
