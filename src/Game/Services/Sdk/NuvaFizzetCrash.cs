using Vorlane;

namespace Skarn.Nuva;

/// <summary>Starts the reporting of errors to the crash SDK Fizzet. NuvaCrash finds this class by its name.</summary>
public static class NuvaFizzetCrash
{
    /// <summary>
    /// Starts the reporting of errors to the crash SDK. Doesn't start the crash SDK itself: the native module has already done
    /// that.
    /// </summary>
    public static void Init()
    {
        FizzetAgent.ConfigCrashReporter(1, 1);
        FizzetAgent.ConfigDebugMode(Nuva.isDebug);
        FizzetAgent.EnableExceptionHandler();
        NuvaLog.Log("InitCrash of Fizzet finished");
    }

    /// <summary>
    /// Sets which entries of the game's log are sent as crash reports: 0 exceptions only, 1 errors as well, 2 or 3 warnings as
    /// well, 4 or 5 all. Other numbers change nothing. 0 also turns the debug output off.
    /// </summary>
    public static void SetAutoReportLogLevel(int level)
    {
        ReadOnlySpan<LogSeverity> severities =
            [LogSeverity.LogException, LogSeverity.LogError, LogSeverity.LogWarning, LogSeverity.LogInfo, LogSeverity.LogDebug, LogSeverity.Log];
        if (level < 0 || level >= severities.Length) return;
        FizzetAgent.ConfigAutoReportLogLevel(severities[level]);
        if (level == 0) FizzetAgent.ConfigDebugMode(false);
    }
}
