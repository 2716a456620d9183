namespace Skarn.Nuva;

public enum NuvaCrashLevel { FizzetLogLevelSilent, FizzetLogLevelError, FizzetLogLevelWarn, FizzetLogLevelInfo, FizzetLogLevelDebug, FizzetLogLevelVerbose }

/// Breadcrumbs that tell, after a crash, what the game was doing.
public static class NuvaCrash
{
    public static void LogInfo(int level, string tag, string text) =>
        App.Current.Journal.Info($"LogInfo  level={level} tag={tag} log={text}");
}
