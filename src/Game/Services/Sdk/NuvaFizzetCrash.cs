using Vorlane;

namespace Skarn.Nuva;

/// The crash channel "Fizzet"; found by its name.
public static class NuvaFizzetCrash
{
    public static void Init()
    {
        FizzetAgent.ConfigCrashReporter(1, 1);
        FizzetAgent.ConfigDebugMode(Nuva.isDebug);
        FizzetAgent.EnableExceptionHandler();
        NuvaLog.Log("InitCrash of Fizzet finished");
    }

    public static void SetAutoReportLogLevel(int level)
    {
        ReadOnlySpan<LogSeverity> severities =
            [LogSeverity.LogException, LogSeverity.LogError, LogSeverity.LogWarning, LogSeverity.LogInfo, LogSeverity.LogDebug, LogSeverity.Log];
        if (level < 0 || level >= severities.Length) return;
        FizzetAgent.ConfigAutoReportLogLevel(severities[level]);
        if (level == 0) FizzetAgent.ConfigDebugMode(false);
    }
}
