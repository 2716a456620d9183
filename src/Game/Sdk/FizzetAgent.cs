using Skarn.Nuva.Local;

namespace Vorlane;

public enum LogSeverity { Log, LogDebug, LogInfo, LogWarning, LogAssert, LogError, LogException }

/// Makes crash reports of the journal's errors and of what ends the program. The crash SDK behind it is reached through the Java runtime.
public static partial class FizzetAgent
{
    const string GAME_AGENT_CLASS = "FizzetGameAgent", Package = "fizzet", IntegratedPackage = "fizzet.integrated";
    const int TYPE_ENGINE_CRASH = 4, GAME_TYPE_ENGINE = 2;

    sealed class State
    {
        public bool hasSetGameType, hasSetPackage, isInitialized, debugMode;
        public string crashReporterPackage = Package;
        public LogSeverity autoReportLogLevel = LogSeverity.LogError;
    }

    static State state => App.Current.Shared<State>();

    public static bool IsInitialized => state.isInitialized;

    /// Only before the first call of the agent: the package is told just once.
    public static void ConfigCrashReporter(int type, int logLevel)
    {
        if (type == 2) state.crashReporterPackage = IntegratedPackage;
    }

    public static void ConfigDebugMode(bool enable)
    {
        state.debugMode = enable;
        callAgent("setLogEnable", enable);
        DebugLog("", $"{(enable ? "Enable" : "Disable")} the log message print to console");
    }

    /// What is less grave is not reported.
    public static void ConfigAutoReportLogLevel(LogSeverity level) => state.autoReportLogLevel = level;

    public static void EnableExceptionHandler()
    {
        if (state.isInitialized)
        {
            DebugLog("", "FizzetAgent has already been initialized.");
            return;
        }
        var app = App.Current;
        app.Journal.Written += entry => app.AsCurrent(() => OnLogCallbackHandler(entry));
        watchProgram(new(app));
        state.isInitialized = true;
        callAgent("setSdkConfig", "EngineVersion", Environment.Version.ToString());
    }

    /// The program outlives the game, and must not hold it: so this handler shares no variables with others.
    static void watchProgram(WeakReference<App> game) => AppDomain.CurrentDomain.UnhandledException += (_, args) =>
    {
        if (game.TryGetTarget(out var last)) last.AsCurrent(() => OnUncaughtExceptionHandler(args.ExceptionObject));
    };

    /// To the console, never to the journal: that would be reported again.
    static void DebugLog(string tag, string text)
    {
        if (state.debugMode) Console.WriteLine($"[FizzetAgent] <Debug> - {tag} : {text}");
    }

    /// A missing agent costs no more than the report.
    static void callAgent(string method, params object[] arguments)
    {
        try
        {
            if (!state.hasSetGameType) JavaRuntime.CallStatic(GAME_AGENT_CLASS, "setGameType", GAME_TYPE_ENGINE);
            if (!state.hasSetPackage) JavaRuntime.CallStatic(GAME_AGENT_CLASS, "setSdkPackageName", state.crashReporterPackage);
            state.hasSetGameType = state.hasSetPackage = true;
            JavaRuntime.CallStatic(GAME_AGENT_CLASS, method, arguments);
        }
        catch (Exception fault)
        {
            DebugLog("", fault.Message);
        }
    }
}
