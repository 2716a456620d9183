using Vorlane;

namespace Skarn.Nuva;

/// <summary>The crash channel Fizzet. NuvaCrash finds this class by its name.</summary>
public static class NuvaFizzetCrash
{
    /// <summary>Starts the reporting of errors to the crash SDK, which the native module has started before.</summary>
    public static void Init()
    {
        FizzetAgent.ConfigCrashReporter(1, 1);
        FizzetAgent.ConfigDebugMode(Nuva.isDebug);
        FizzetAgent.EnableExceptionHandler();
        NuvaLog.Log("InitCrash of Fizzet finished");
    }

    /// <summary>Sets which entries of the journal are reported: 0 exceptions only, 1 errors, 2 warnings, up to 5 for all.</summary>
    public static void SetAutoReportLogLevel(int level)
    {
        ReadOnlySpan<LogSeverity> severities =
            [LogSeverity.LogException, LogSeverity.LogError, LogSeverity.LogWarning, LogSeverity.LogInfo, LogSeverity.LogDebug, LogSeverity.Log];
        if (level < 0 || level >= severities.Length) return;
        FizzetAgent.ConfigAutoReportLogLevel(severities[level]);
        if (level == 0) FizzetAgent.ConfigDebugMode(false);
    }
}
