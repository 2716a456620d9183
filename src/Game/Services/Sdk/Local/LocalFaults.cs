namespace Skarn.Nuva.Local;

/// Failures of the outside world that a developer wants to see: words in Sdk/Faults.txt of the data folder, followed at once while the game runs.
static class LocalFaults
{
    const string File = "Sdk/Faults.txt";

    public static bool Has(string fault) => App.Current.Platform.Storage.Read(File)?.Split((char[]?)null).Contains(fault) == true;

    public static void End(string fault) =>
        Set([.. (App.Current.Platform.Storage.Read(File) ?? "").Split((char[]?)null).Where(word => word != fault)]);

    public static void Set(params string[] faults) => App.Current.Platform.Storage.Write(File, string.Join(' ', faults));
}
