namespace Vorlane;

public enum LogSeverity { Log, LogDebug, LogInfo, LogWarning, LogAssert, LogError, LogException }

/// Makes crash reports of the journal's errors and of what ends the program.
public static partial class FizzetAgent
{
    public const int EXCEPTION_TYPE_UNCAUGHT = 1, EXCEPTION_TYPE_CAUGHT = 2;

    public delegate void LogCallbackDelegate(string condition, string stackTrace, Severity type);

    sealed class State
    {
        public bool hasSetGameType, hasSetPackage, isInitialized, debugMode, autoQuit, hasReportedEnd;
        public string crashReporterPackage = Package;
        public LogSeverity autoReportLogLevel = LogSeverity.LogError;
        public (string? Channel, string? Version, string? User, long Delay) defaults;
        public Func<Dictionary<string, string>>? extras;
        public Action<Entry>? hearsJournal;
        public UnhandledExceptionEventHandler? watchesProgram;
        public event LogCallbackDelegate? Logged;
        public void Tell(Entry entry) => Logged?.Invoke(entry.Text, entry.Trace, entry.Severity);
    }

    static State state => App.Current.Shared<State>();
    static string engineVersion => Environment.Version.ToString();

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
        EnableDebugMode(enable);
        DebugLog("", "{0} the log message print to console", enable ? "Enable" : "Disable");
    }

    /// What is less grave is not reported.
    public static void ConfigAutoReportLogLevel(LogSeverity level) => state.autoReportLogLevel = level;

    /// Whether the crash SDK ends the program after the report of a fault that nobody handled.
    public static void ConfigAutoQuitApplication(bool autoQuit) => state.autoQuit = autoQuit;

    /// What the crash SDK is started with.
    public static void ConfigDefault(string? channel, string? version, string? user, long delay)
    {
        DebugLog("", "Config default channel:{0}, version:{1}, user:{2}, delay:{3}", channel, version, user, delay);
        state.defaults = (channel, version, user, delay);
    }

    // ---- start

    /// Starts the crash SDK as well.
    public static void InitWithAppId(string appId)
    {
        if (isStarted() || appId == "") return;
        InitFizzetAgent(appId);
        DebugLog("", "Initialized with app id: {0}", appId);
        _RegisterExceptionHandler();
    }

    /// For a crash SDK that has been started from outside.
    public static void EnableExceptionHandler()
    {
        if (isStarted()) return;
        DebugLog("", "Only enable the exception handler, please make sure you has initialized the sdk"
            + " in the native code in associated Android or iOS project.");
        _RegisterExceptionHandler();
    }

    static bool isStarted()
    {
        if (state.isInitialized) DebugLog("", "FizzetAgent has already been initialized.");
        return state.isInitialized;
    }

    static void _RegisterExceptionHandler()
    {
        var (app, known) = (App.Current, state);
        app.Journal.Written += known.hearsJournal = entry => app.RunAsCurrent(() => _OnLogCallbackHandler(entry));
        AppDomain.CurrentDomain.UnhandledException += known.watchesProgram = watcherFor(new(app));
        known.isInitialized = true;
        DebugLog("", "Register the log callback in Engine {0}", engineVersion);
        SetEngineVersion();
    }

    /// The program outlives the game, and must not hold it: so this handler shares no variables with others.
    static UnhandledExceptionEventHandler watcherFor(WeakReference<App> game) => (_, args) =>
    {
        if (game.TryGetTarget(out var last)) last.RunAsCurrent(() => _OnUncaughtExceptionHandler(args.ExceptionObject));
    };

    /// From now on only what the game reports itself is reported.
    public static void _UnregisterExceptionHandler()
    {
        App.Current.Journal.Written -= state.hearsJournal;
        AppDomain.CurrentDomain.UnhandledException -= state.watchesProgram;
        DebugLog("", "Unregister the log callback in engine {0}", engineVersion);
    }

    // ---- who else hears the journal, and adds to reports

    public static void RegisterLogCallback(LogCallbackDelegate? handler)
    {
        if (handler is null) return;
        DebugLog("", "Add log callback handler: {0}", handler);
        state.Logged += handler;
    }

    public static void UnregisterLogCallback(LogCallbackDelegate? handler)
    {
        if (handler is null) return;
        DebugLog("", "Remove log callback handler");
        state.Logged -= handler;
    }

    /// Who knows more of the machine: that goes with every report.
    public static void SetLogCallbackExtrasHandler(Func<Dictionary<string, string>>? handler)
    {
        if (handler is null) return;
        state.extras = handler;
        DebugLog("", "Add log callback extra data handler : {0}", handler);
    }

    // ---- what reports carry

    /// The id itself stands in no log.
    public static void SetUserId(string userId)
    {
        if (!state.isInitialized) return;
        DebugLog("", "Set user id: ");
        SetUserInfo(userId);
    }

    public static void SetScene(int sceneId)
    {
        if (!state.isInitialized) return;
        DebugLog("", "Set scene: {0}", sceneId);
        SetCurrentScene(sceneId);
    }

    public static void AddSceneData(string key, string value)
    {
        if (!state.isInitialized) return;
        DebugLog("", "Add scene data: [{0}, {1}]", key, value);
        AddKeyAndValueInScene(key, value);
    }

    // ---- output: to the log of the crash SDK, never to the journal, which would report it again

    public static void PrintLog(LogSeverity level, string format, params object?[] values)
    {
        if (format != "") LogRecord(level, fill(format, values));
    }

    public static void DebugLog(string tag, string format, params object?[] values)
    {
        if (state.debugMode && format != "") Console.WriteLine($"[FizzetAgent] <Debug> - {tag} : {fill(format, values)}");
    }

    /// A finished text may hold braces of its own.
    static string fill(string format, object?[] values) => values.Length == 0 ? format : StringHelper.Format(format, values);
}
