namespace Vorlane.Tests;

static class Faults
{
    /// Notes every fault of a run from now on; with ZLog on also those that it tells only whoever builds levels.
    public static void TellFaults(this Run run, List<string> faults) =>
        run.App.Journal.Written += entry => { if (entry.Severity >= Severity.Error) faults.Add(entry.Text); };
}
