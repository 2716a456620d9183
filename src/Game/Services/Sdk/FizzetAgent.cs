namespace Vorlane;

/// <summary>Severities of what is reported to the crash SDK, from the lowest to the highest.</summary>
public enum LogSeverity { Log, LogDebug, LogInfo, LogWarning, LogAssert, LogError, LogException }

/// <summary>Reports errors to the publisher's crash SDK: those in the game's log, which is called the journal, and unhandled exceptions.</summary>
public static partial class FizzetAgent
{
    /// <summary>Whether a reported error was unhandled, or caught by the game.</summary>
    public const int EXCEPTION_TYPE_UNCAUGHT = 1, EXCEPTION_TYPE_CAUGHT = 2;

    /// <summary>Handler for the entries of the journal. The condition is the text of the entry.</summary>
    public delegate void LogCallbackDelegate(string condition, string stackTrace, Severity type);

    sealed class State
    {
        /// <summary>
        /// Whether the crash SDK knows the type of the game and its own package; whether errors are reported; whether debug
        /// output is on; whether the program ends after a report, and whether such a report was sent.
        /// </summary>
        public bool hasSetGameType, hasSetPackage, isInitialized, debugMode, autoQuit, hasReportedEnd;

        /// <summary>Java package of the crash SDK.</summary>
        public string crashReporterPackage = Package;

        /// <summary>Lowest severity of log entries that are reported.</summary>
        public LogSeverity autoReportLogLevel = LogSeverity.LogError;

        /// <summary>The values with which InitWithAppId starts the crash SDK.</summary>
        public (string? Channel, string? Version, string? User, long Delay) defaults;

        /// <summary>Returns extra data for each report. Null if nobody has set it.</summary>
        public Func<Dictionary<string, string>>? extras;

        /// <summary>The handler that reports entries of the journal. Null before the start.</summary>
        public Action<JournalEntry>? journalHandler;

        /// <summary>The handler that reports unhandled exceptions. Null before the start.</summary>
        public UnhandledExceptionEventHandler? exceptionHandler;

        /// <summary>Raised for each entry of the journal.</summary>
        public event LogCallbackDelegate? Logged;

        /// <summary>Calls the handlers of <see cref="Logged"/> for an entry of the journal.</summary>
        public void RaiseLogged(JournalEntry entry) => Logged?.Invoke(entry.Text, entry.Trace, entry.Severity);
    }

    static State state => App.Current.Shared<State>();
    static string engineVersion => Environment.Version.ToString();

    /// <summary>Version of the crash SDK for which this class is written.</summary>
    public static string PluginVersion => "1.5.1";

    /// <summary>True once errors are reported to the crash SDK.</summary>
    public static bool IsInitialized => state.isInitialized;

    /// <summary>True if the program ends after the report of an error in the journal or of an unhandled exception.</summary>
    public static bool AutoQuitApplicationAfterReport => state.autoQuit;

    // ---- configuration

    /// <summary>
    /// Selects the Java package of the crash SDK: type 2 is the variant that is part of another SDK. Works only before the first
    /// call of the crash SDK. The log level is ignored.
    /// </summary>
    public static void ConfigCrashReporter(int type, int logLevel)
    {
        if (type == 2) state.crashReporterPackage = IntegratedPackage;
    }

    /// <summary>Turns the debug output of this class and of the crash SDK on or off.</summary>
    public static void ConfigDebugMode(bool enable)
    {
        EnableDebugMode(enable);
        DebugLog("", "{0} the log message print to console", enable ? "Enable" : "Disable");
    }

    /// <summary>Sets the lowest severity of journal entries that are reported.</summary>
    public static void ConfigAutoReportLogLevel(LogSeverity level) => state.autoReportLogLevel = level;

    /// <summary>Lets the crash SDK end the program after the report of an error in the journal or of an unhandled exception.</summary>
    public static void ConfigAutoQuitApplication(bool autoQuit) => state.autoQuit = autoQuit;

    /// <summary>Sets the values with which InitWithAppId starts the crash SDK.</summary>
    public static void ConfigDefault(string? channel, string? version, string? user, long delay)
    {
        DebugLog("", "Config default channel:{0}, version:{1}, user:{2}, delay:{3}", channel, version, user, delay);
        state.defaults = (channel, version, user, delay);
    }

    // ---- start

    /// <summary>Starts the crash SDK and the reporting of errors. Does nothing if errors are reported already or the id is empty.</summary>
    public static void InitWithAppId(string appId)
    {
        if (isStarted() || appId == "") return;
        InitFizzetAgent(appId);
        DebugLog("", "Initialized with app id: {0}", appId);
        _RegisterExceptionHandler();
    }

    /// <summary>Starts the reporting of errors to a crash SDK that is already running. Does nothing if errors are reported already.</summary>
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
        app.Journal.Written += known.journalHandler = entry => app.RunAsCurrent(() => _OnLogCallbackHandler(entry));
        AppDomain.CurrentDomain.UnhandledException += known.exceptionHandler = watcherFor(new(app));
        known.isInitialized = true;
        DebugLog("", "Register the log callback in Engine {0}", engineVersion);
        SetEngineVersion();
    }

    // The handler lives as long as the program but must not keep the game in memory. So it has a weak reference and shares no closure.
    static UnhandledExceptionEventHandler watcherFor(WeakReference<App> game) => (_, args) =>
    {
        if (game.TryGetTarget(out var last)) last.RunAsCurrent(() => _OnUncaughtExceptionHandler(args.ExceptionObject));
    };

    /// <summary>Ends the automatic reporting of errors. ReportException still works.</summary>
    public static void _UnregisterExceptionHandler()
    {
        App.Current.Journal.Written -= state.journalHandler;
        AppDomain.CurrentDomain.UnhandledException -= state.exceptionHandler;
        DebugLog("", "Unregister the log callback in engine {0}", engineVersion);
    }

    // ---- callbacks

    /// <summary>Calls the handler for each entry of the journal.</summary>
    public static void RegisterLogCallback(LogCallbackDelegate? handler)
    {
        if (handler is null) return;
        DebugLog("", "Add log callback handler: {0}", handler);
        state.Logged += handler;
    }

    /// <summary>Ends the calls that RegisterLogCallback has started.</summary>
    public static void UnregisterLogCallback(LogCallbackDelegate? handler)
    {
        if (handler is null) return;
        DebugLog("", "Remove log callback handler");
        state.Logged -= handler;
    }

    /// <summary>Sets the function that returns extra data for each report, such as details about the device.</summary>
    public static void SetLogCallbackExtrasHandler(Func<Dictionary<string, string>>? handler)
    {
        if (handler is null) return;
        state.extras = handler;
        DebugLog("", "Add log callback extra data handler : {0}", handler);
    }

    // ---- data for reports

    /// <summary>Sets the id of the user for all later reports. The id isn't logged.</summary>
    public static void SetUserId(string userId)
    {
        if (!state.isInitialized) return;
        DebugLog("", "Set user id: ");
        SetUserInfo(userId);
    }

    /// <summary>Sets the number of the scene for all later reports.</summary>
    public static void SetScene(int sceneId)
    {
        if (!state.isInitialized) return;
        DebugLog("", "Set scene: {0}", sceneId);
        SetCurrentScene(sceneId);
    }

    /// <summary>Adds a value to all later reports.</summary>
    public static void AddSceneData(string key, string value)
    {
        if (!state.isInitialized) return;
        DebugLog("", "Add scene data: [{0}, {1}]", key, value);
        AddKeyAndValueInScene(key, value);
    }

    // ---- output, but never to the journal, which would report it again

    /// <summary>Writes a formatted line to the log of the crash SDK.</summary>
    public static void PrintLog(LogSeverity level, string format, params object?[] values)
    {
        if (format != "") LogRecord(level, fill(format, values));
    }

    /// <summary>Writes a formatted line to the console if the debug output is on.</summary>
    public static void DebugLog(string tag, string format, params object?[] values)
    {
        if (state.debugMode && format != "") Console.WriteLine($"[FizzetAgent] <Debug> - {tag} : {fill(format, values)}");
    }

    // A text without values isn't formatted, because it may contain braces.
    static string fill(string format, object?[] values) => values.Length == 0 ? format : StringHelper.Format(format, values);
}
