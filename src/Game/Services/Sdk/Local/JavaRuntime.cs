using System.Globalization;
using System.Reflection;

namespace Skarn.Nuva.Local;

/// Stands in for the phone's Java runtime: a class of this folder answers for the Java class of its name.
static class JavaRuntime
{
    /// Throws where there is no such class or method.
    public static void CallStatic(string className, string method, params object?[] arguments) =>
        call(className, method, BindingFlags.Static, null, arguments);

    /// A method of a new object.
    public static object? CallNew(string className, string method, params object?[] arguments) =>
        call(className, method, BindingFlags.Instance, Activator.CreateInstance(find(className)), arguments);

    static object? call(string className, string method, BindingFlags kind, object? target, object?[] arguments) =>
        find(className).InvokeMember(method, BindingFlags.InvokeMethod | BindingFlags.Public | kind, null, target, arguments, null);

    static Type find(string className) =>
        Type.GetType($"{typeof(JavaRuntime).Namespace}.{className[(className.LastIndexOf('.') + 1)..]}", throwOnError: true)!;

    /// A desktop lets every game use its own folder, unless a developer wants to see it refused.
    public static bool HasPermission(string permission) => !LocalFaults.Has("no-storage");
}

/// What the game's own Android side does for it. The running game stands for the activity.
sealed class AndroidUtils
{
    public int CheckPermission(App activity) => JavaRuntime.HasPermission("") ? 1 : 0;

    /// The folder of its files is the nearest thing to the system's page of this game.
    public void gotoAppDetailIntent(App activity)
    {
        if (activity.Platform.Storage.Folder is { } folder) activity.Platform.Window?.Browse(new Uri(folder).AbsoluteUri);
    }

    /// The player says yes. The system's question covers the game meanwhile.
    public void requestExternalStorage(App activity)
    {
        activity.SetPaused(true);
        LocalFaults.End("no-storage");
        activity.SetPaused(false);
    }
}

/// The entry of the messaging service's SDK.
static class ZuvoEntry
{
    public static void setIsPermissionGranted(bool granted) => LocalLog.Write("Zuvo", "setIsPermissionGranted " + granted);
}

/// The crash SDK: its reports are a file in the data folder.
static class FizzetGameAgent
{
    const int MostAlike = 20;

    sealed class Reports
    {
        public bool HasOutput;
        public readonly HashSet<string> Known = [];
        public readonly Dictionary<string, int> Places = [];
        public readonly Dictionary<string, string> Data = [];
    }

    static Reports reports => App.Current.Shared<Reports>();

    public static void initCrashReport(string appId, string channel, string version, string user, long delay) { }
    public static void setGameType(int type) { }
    public static void setSdkPackageName(string name) { }
    public static void setSdkConfig(string key, string value) { }
    public static void setLogEnable(bool enable) => reports.HasOutput = enable;
    public static void setUserId(string id) { }
    public static void setUserSceneTag(int scene) => putUserData("scene", scene.ToString(CultureInfo.InvariantCulture));

    /// It belongs to all reports that follow, and is written down when it changes.
    public static void putUserData(string key, string value)
    {
        if (reports.Data.GetValueOrDefault(key) != value) LocalLog.Write("Crashes", $"{key} = {reports.Data[key] = value}");
    }

    public static void printLog(string line)
    {
        if (reports.HasOutput) Console.WriteLine(line);
    }

    /// What fails in every frame is written down once, or a few times if it says something else each time: it would soon push out all others.
    public static void postException(int type, string name, string reason, string stackTrace, bool quitProgram)
    {
        string report = $"{name}: {reason}\n{stackTrace.TrimEnd()}";
        int alike = reports.Places.GetValueOrDefault(stackTrace);
        if (alike < MostAlike && reports.Known.Add(report))
        {
            LocalLog.Write("Crashes", report);
            reports.Places[stackTrace] = alike + 1;
        }
        if (quitProgram) App.Current.Quit();
    }
}
