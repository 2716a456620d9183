namespace Vorlane;

/// <summary>Severities of errors and log entries that are reported to the crash SDK, from the lowest to the highest.</summary>
public enum LogSeverity { Log, LogDebug, LogInfo, LogWarning, LogAssert, LogError, LogException }

/// <summary>Reports errors to the publisher's crash SDK: unhandled exceptions, and errors in the journal, the game's log.</summary>
public static partial class FizzetAgent
{
    /// <summary>
    /// Types of reports. EXCEPTION_TYPE_UNCAUGHT: an unhandled exception, or an entry of the game's log. EXCEPTION_TYPE_CAUGHT:
    /// an error that the game has passed to ReportException.
    /// </summary>
    public const int EXCEPTION_TYPE_UNCAUGHT = 1, EXCEPTION_TYPE_CAUGHT = 2;

    /// <summary>
    /// Handler for entries of the journal, the game's log. condition: text of the entry. stackTrace: empty unless the entry is an
    /// exception.
    /// </summary>
    public delegate void LogCallbackDelegate(string condition, string stackTrace, Severity type);

    sealed class State
    {
        /// <summary>
        /// hasSetGameType, hasSetPackage: the game type and the package name were sent to the crash SDK, which happens only once.
        /// isInitialized: errors are reported. debugMode: debug output is on. autoQuit: the crash SDK ends the program after the
        /// report of an error. hasReportedEnd: the error that ends the program was reported.
        /// </summary>
        public bool hasSetGameType, hasSetPackage, isInitialized, debugMode, autoQuit, hasReportedEnd;

        /// <summary>Name of the crash SDK's Java package.</summary>
        public string crashReporterPackage = Package;

        /// <summary>Lowest severity of journal entries that are reported.</summary>
        public LogSeverity autoReportLogLevel = LogSeverity.LogError;

        /// <summary>Start values for the crash SDK, set by ConfigDefault. The game leaves all of them empty.</summary>
        public (string? Channel, string? Version, string? User, long Delay) defaults;

        /// <summary>Function that returns extra data for each report. Null if none was set.</summary>
        public Func<Dictionary<string, string>>? extras;

        /// <summary>The handler that reports entries of the journal. Null before the reporting has started.</summary>
        public Action<JournalEntry>? journalHandler;

        /// <summary>The handler that reports unhandled exceptions. Null before the reporting has started.</summary>
        public UnhandledExceptionEventHandler? exceptionHandler;

        /// <summary>Raised for each entry of the journal, the game's log.</summary>
        public event LogCallbackDelegate? Logged;

        /// <summary>Calls the handlers of <see cref="Logged"/> for an entry of the journal.</summary>
        public void RaiseLogged(JournalEntry entry) => Logged?.Invoke(entry.Text, entry.Trace, entry.Severity);
    }

    static State state => App.Current.Shared<State>();
    static string engineVersion => Environment.Version.ToString();

    /// <summary>Version of the crash SDK for which this class is written.</summary>
    public static string PluginVersion => "1.5.1";

    /// <summary>True once the reporting of errors to the crash SDK was started, even if _UnregisterExceptionHandler has stopped it since.</summary>
    public static bool IsInitialized => state.isInitialized;

    /// <summary>True if the program ends after the report of an error in the journal or of an unhandled exception.</summary>
    public static bool AutoQuitApplicationAfterReport => state.autoQuit;

    // ---- configuration

    /// <summary>
    /// Call this with type 2 if the crash SDK is built into another SDK. Any other type changes nothing, and logLevel is ignored.
    /// Has an effect only before the first call of the crash SDK.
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

    /// <summary>Sets the lowest severity of entries in the journal, the game's log, that are reported. LogError unless set.</summary>
    public static void ConfigAutoReportLogLevel(LogSeverity level) => state.autoReportLogLevel = level;

    /// <summary>Sets whether the crash SDK ends the program after the report of an error in the journal or of an unhandled exception.</summary>
    public static void ConfigAutoQuitApplication(bool autoQuit) => state.autoQuit = autoQuit;

    /// <summary>
    /// Stores start values for the crash SDK, which InitWithAppId passes on. Has no effect after InitWithAppId. The game passes
    /// null for the three texts and 0 for delay, a number with a meaning that only the crash SDK knows.
    /// </summary>
    public static void ConfigDefault(string? channel, string? version, string? user, long delay)
    {
        DebugLog("", "Config default channel:{0}, version:{1}, user:{2}, delay:{3}", channel, version, user, delay);
        state.defaults = (channel, version, user, delay);
    }

    // ---- start

    /// <summary>
    /// Starts the crash SDK and the reporting of errors. appId: ID of the game at the crash SDK. Does nothing if the reporting
    /// has started already or appId is empty.
    /// </summary>
    public static void InitWithAppId(string appId)
    {
        if (isStarted() || appId == "") return;
        InitFizzetAgent(appId);
        DebugLog("", "Initialized with app id: {0}", appId);
        _RegisterExceptionHandler();
    }

    /// <summary>Starts the reporting of errors to a crash SDK that is already running. Does nothing if the reporting has started already.</summary>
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

    /// <summary>
    /// Stops the automatic reporting of journal entries and unhandled exceptions for good: it can't be started again. Handlers of
    /// RegisterLogCallback aren't called any more. ReportException still works.
    /// </summary>
    public static void _UnregisterExceptionHandler()
    {
        App.Current.Journal.Written -= state.journalHandler;
        AppDomain.CurrentDomain.UnhandledException -= state.exceptionHandler;
        DebugLog("", "Unregister the log callback in engine {0}", engineVersion);
    }

    // ---- callbacks

    /// <summary>
    /// Calls the handler for each later entry of the journal, the game's log, on the thread that writes the entry. Begins only
    /// when the reporting of errors has started. Does nothing for null.
    /// </summary>
    public static void RegisterLogCallback(LogCallbackDelegate? handler)
    {
        if (handler is null) return;
        DebugLog("", "Add log callback handler: {0}", handler);
        state.Logged += handler;
    }

    /// <summary>Removes a handler that was added by RegisterLogCallback. Does nothing for null.</summary>
    public static void UnregisterLogCallback(LogCallbackDelegate? handler)
    {
        if (handler is null) return;
        DebugLog("", "Remove log callback handler");
        state.Logged -= handler;
    }

    /// <summary>
    /// Sets the function that returns extra data for each report, such as details about the device. Replaces the previous
    /// function. Does nothing for null.
    /// </summary>
    public static void SetLogCallbackExtrasHandler(Func<Dictionary<string, string>>? handler)
    {
        if (handler is null) return;
        state.extras = handler;
        DebugLog("", "Add log callback extra data handler : {0}", handler);
    }

    // ---- data for reports

    /// <summary>
    /// Sets the player's ID for all later reports. Does nothing on a desktop, or before the reporting of errors has started. The
    /// ID isn't logged.
    /// </summary>
    public static void SetUserId(string userId)
    {
        if (!state.isInitialized) return;
        DebugLog("", "Set user id: ");
        SetUserInfo(userId);
    }

    /// <summary>Sets the number of the scene for all later reports. Does nothing before the reporting of errors has started.</summary>
    public static void SetScene(int sceneId)
    {
        if (!state.isInitialized) return;
        DebugLog("", "Set scene: {0}", sceneId);
        SetCurrentScene(sceneId);
    }

    /// <summary>Adds a value, under a key, to all later reports. Does nothing before the reporting of errors has started.</summary>
    public static void AddSceneData(string key, string value)
    {
        if (!state.isInitialized) return;
        DebugLog("", "Add scene data: [{0}, {1}]", key, value);
        AddKeyAndValueInScene(key, value);
    }

    // ---- output, but never to the journal, which would report it again

    /// <summary>
    /// Writes a line to the log of the crash SDK; on a desktop to the console, if ConfigDebugMode has turned the debug output on.
    /// {0}, {1}… in format stand for the values.
    /// </summary>
    public static void PrintLog(LogSeverity level, string format, params object?[] values)
    {
        if (format != "") LogRecord(level, fill(format, values));
    }

    /// <summary>
    /// Writes a line with a tag to the console, if ConfigDebugMode has turned the debug output on. {0}, {1}… in format stand for
    /// the values.
    /// </summary>
    public static void DebugLog(string tag, string format, params object?[] values)
    {
        if (state.debugMode && format != "") Console.WriteLine($"[FizzetAgent] <Debug> - {tag} : {fill(format, values)}");
    }

    // A text without values isn't formatted, because it may contain braces.
    static string fill(string format, object?[] values) => values.Length == 0 ? format : StringHelper.Format(format, values);
}
