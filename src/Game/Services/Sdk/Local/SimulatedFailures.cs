namespace Skarn.Nuva.Local;

/// <summary>
/// Failures of outside services that developers can simulate: words in Sdk/Faults.txt in the data folder. Changes take effect
/// immediately, also while the game runs.
/// </summary>
static class SimulatedFailures
{
    const string File = "Sdk/Faults.txt";

    /// <summary>Returns whether a failure is simulated now.</summary>
    public static bool Has(string fault) => App.Current.Platform.Storage.Read(File)?.Split((char[]?)null).Contains(fault) == true;

    /// <summary>Ends a simulated failure.</summary>
    public static void End(string fault) =>
        Set([.. (App.Current.Platform.Storage.Read(File) ?? "").Split((char[]?)null).Where(word => word != fault)]);

    /// <summary>Replaces all simulated failures by these.</summary>
    public static void Set(params string[] faults) => App.Current.Platform.Storage.Write(File, string.Join(' ', faults));
}
