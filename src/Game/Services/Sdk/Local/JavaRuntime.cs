using System.Globalization;
using System.Reflection;

namespace Skarn.Nuva.Local;

/// <summary>
/// Replaces the Java runtime of a phone. If the game calls a Java class, the class with the same name in this namespace is called
/// instead.
/// </summary>
static class JavaRuntime
{
    /// <summary>Calls a static method of the class that replaces this Java class. Throws if there is no such class or method.</summary>
    public static void CallStatic(string className, string method, params object?[] arguments) =>
        call(className, method, BindingFlags.Static, null, arguments);

    /// <summary>
    /// Creates an object of the class that replaces this Java class, calls one of its methods and returns the result. Throws if
    /// there is no such class or method.
    /// </summary>
    public static object? CallNew(string className, string method, params object?[] arguments) =>
        call(className, method, BindingFlags.Instance, Activator.CreateInstance(find(className)), arguments);

    static object? call(string className, string method, BindingFlags kind, object? target, object?[] arguments) =>
        find(className).InvokeMember(method, BindingFlags.InvokeMethod | BindingFlags.Public | kind, null, target, arguments, null);

    static Type find(string className) =>
        Type.GetType($"{typeof(JavaRuntime).Namespace}.{className[(className.LastIndexOf('.') + 1)..]}", throwOnError: true)!;

    /// <summary>Returns true, whatever the permission is, unless a developer simulates that the storage may not be used.</summary>
    public static bool HasPermission(string permission) => !SimulatedFailures.IsActive("no-storage");
}

/// <summary>
/// On a desktop, replaces the game's own Java class that asks for Android permissions. Its methods receive the running game where
/// the Java class receives the Android activity.
/// </summary>
sealed class AndroidUtils
{
    /// <summary>Returns 1 if the game may use the storage, otherwise 0.</summary>
    public int CheckPermission(App activity) => JavaRuntime.HasPermission("") ? 1 : 0;

    /// <summary>Opens the data folder. On a phone, the system's settings of this app are opened instead.</summary>
    public void gotoAppDetailIntent(App activity)
    {
        if (activity.Platform.Storage.Folder is { } folder) activity.Platform.Window?.OpenInBrowser(new Uri(folder).AbsoluteUri);
    }

    /// <summary>
    /// Lets the game use the storage, as if the player had agreed. Pauses the game and resumes it at once, as the system's
    /// question would.
    /// </summary>
    public void requestExternalStorage(App activity)
    {
        activity.SetPaused(true);
        SimulatedFailures.End("no-storage");
        activity.SetPaused(false);
    }
}

/// <summary>Replaces a Java class of a messaging app's SDK. Only logs the calls.</summary>
static class ZuvoEntry
{
    /// <summary>Does nothing but write the value to a log file.</summary>
    public static void setIsPermissionGranted(bool granted) => LocalLog.Write("Zuvo", "setIsPermissionGranted " + granted);
}

/// <summary>Replaces the Java class of the crash SDK (Fizzet). Writes reports to a file in the data folder.</summary>
static class FizzetGameAgent
{
    const int MaxEqualReports = 20;

    sealed class Reports
    {
        /// <summary>True if printLog writes to the console.</summary>
        public bool WritesToConsole;

        /// <summary>Texts of all reports that were written in this session, so that none is written twice.</summary>
        public readonly HashSet<string> Written = [];

        /// <summary>Number of reports that were written in this session, by their stack traces.</summary>
        public readonly Dictionary<string, int> CountByStackTrace = [];

        /// <summary>The values that putUserData has set, by their keys.</summary>
        public readonly Dictionary<string, string> Data = [];
    }

    static Reports reports => App.Current.Shared<Reports>();

    /// <summary>Does nothing: reports are written without a start.</summary>
    public static void initCrashReport(string appId, string channel, string version, string user, long delay) { }

    /// <summary>Does nothing: the type of the game engine doesn't matter here.</summary>
    public static void setGameType(int type) { }

    /// <summary>Does nothing: the Java package of the crash SDK doesn't matter here.</summary>
    public static void setSdkPackageName(string name) { }

    /// <summary>Does nothing: local reports need no configuration.</summary>
    public static void setSdkConfig(string key, string value) { }

    /// <summary>Sets whether printLog writes to the console.</summary>
    public static void setLogEnable(bool enable) => reports.WritesToConsole = enable;

    /// <summary>Does nothing: local reports contain no player's ID.</summary>
    public static void setUserId(string id) { }

    /// <summary>Sets the number of the scene for all later reports.</summary>
    public static void setUserSceneTag(int scene) => putUserData("scene", scene.ToString(CultureInfo.InvariantCulture));

    /// <summary>Sets a value for all later reports. The file of the reports receives a line whenever the value changes.</summary>
    public static void putUserData(string key, string value)
    {
        if (reports.Data.GetValueOrDefault(key) != value) LocalLog.Write("Crashes", $"{key} = {reports.Data[key] = value}");
    }

    /// <summary>Writes a line to the console, if setLogEnable has allowed it.</summary>
    public static void printLog(string line)
    {
        if (reports.WritesToConsole) Console.WriteLine(line);
    }

    /// <summary>
    /// Writes a crash report to a file, unless this session has already written the same report, or 20 reports with the same
    /// stack trace. If quitProgram is true, then ends the game in any case. type is ignored.
    /// </summary>
    public static void postException(int type, string name, string reason, string stackTrace, bool quitProgram)
    {
        string report = $"{name}: {reason}\n{stackTrace.TrimEnd()}";
        lock (reports.Written) // any thread can write to the journal, and so report an exception
        {
            int equalReports = reports.CountByStackTrace.GetValueOrDefault(stackTrace);
            if (equalReports < MaxEqualReports && reports.Written.Add(report))
            {
                LocalLog.Write("Crashes", report);
                reports.CountByStackTrace[stackTrace] = equalReports + 1;
            }
        }
        if (quitProgram) App.Current.Quit();
    }
}
