namespace Vorlane.Tests;

static class RunErrors
{
    /// <summary>
    /// Adds every error that the run logs from now on to the list, also those meant only for level designers if ZLog is on.
    /// </summary>
    public static void CollectErrors(this GameSession run, List<string> errors) =>
        run.App.Journal.Written += entry => { if (entry.Severity >= Severity.Error) errors.Add(entry.Text); };
}
