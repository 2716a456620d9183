using Skarn.Nuva.Local;

namespace Vorlane;

public enum LogSeverity { Log, LogDebug, LogInfo, LogWarning, LogAssert, LogError, LogException }

/// Makes crash reports of the journal's errors and of what ends the program. The crash SDK behind it is reached through the Java runtime.
public static partial class FizzetAgent
{
    const string GAME_AGENT_CLASS = "FizzetGameAgent", Package = "fizzet", IntegratedPackage = "fizzet.integrated";
    const int TYPE_ENGINE_CRASH = 4, GAME_TYPE_ENGINE = 2;

    public delegate void LogCallbackDelegate(string condition, string stackTrace, Severity type);

    sealed class State
    {
        public bool hasSetGameType, hasSetPackage, isInitialized, debugMode, autoQuit, hasReportedEnd;
        public string crashReporterPackage = Package;
        public LogSeverity autoReportLogLevel = LogSeverity.LogError;
        public (string? Channel, string? Version, string? User, long Delay) defaults;
        public event LogCallbackDelegate? Logged;
        public void Tell(Entry entry) => Logged?.Invoke(entry.Text, entry.Trace, entry.Severity);
    }

    static State state => App.Current.Shared<State>();

    public static string PluginVersion => "1.5.1";
    public static bool IsInitialized => state.isInitialized;
    public static bool AutoQuitApplicationAfterReport => state.autoQuit;

    // ---- configuration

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

    /// Whether the crash SDK ends the program after the report of a fault that nobody handled.
    public static void ConfigAutoQuitApplication(bool autoQuit) => state.autoQuit = autoQuit;

    /// What the crash SDK is started with.
    public static void ConfigDefault(string? channel, string? version, string? user, long delay) => state.defaults = (channel, version, user, delay);

    // ---- start

    /// Starts the crash SDK as well.
    public static void InitWithAppId(string appId)
    {
        if (isStarted() || appId == "") return;
        var (channel, version, user, delay) = state.defaults;
        callAgent("initCrashReport", appId, channel, version, user, delay);
        listen();
    }

    /// For a crash SDK that has been started from outside.
    public static void EnableExceptionHandler()
    {
        if (!isStarted()) listen();
    }

    static bool isStarted()
    {
        if (state.isInitialized) DebugLog("", "FizzetAgent has already been initialized.");
        return state.isInitialized;
    }

    static void listen()
    {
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

    // ---- who else hears the journal

    public static void RegisterLogCallback(LogCallbackDelegate handler) => state.Logged += handler;
    public static void UnregisterLogCallback(LogCallbackDelegate handler) => state.Logged -= handler;

    // ---- what reports carry

    public static void SetUserId(string userId) => tell("setUserId", userId);
    public static void SetScene(int sceneId) => tell("setUserSceneTag", sceneId);
    public static void AddSceneData(string key, string value) => tell("putUserData", key, value);

    static void tell(string method, params object[] arguments)
    {
        if (state.isInitialized) callAgent(method, arguments);
    }

    // ---- output

    /// To the log of the crash SDK, never to the journal: that would be reported again.
    public static void PrintLog(LogSeverity level, string text)
    {
        if (text == "") return;
        if (level < LogSeverity.LogWarning) DebugLog(level.ToString(), text);
        callAgent("printLog", $"<{level}> - {text}");
    }

    public static void DebugLog(string tag, string text)
    {
        if (state.debugMode && text != "") Console.WriteLine($"[FizzetAgent] <Debug> - {tag} : {text}");
    }

    /// A missing agent costs no more than the report.
    static void callAgent(string method, params object?[] arguments)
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
