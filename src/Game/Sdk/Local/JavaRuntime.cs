using System.Globalization;
using System.Reflection;

namespace Skarn.Nuva.Local;

/// Stands in for the phone's Java runtime: a class of this folder answers for the Java class of its name.
static class JavaRuntime
{
    /// Throws where there is no such class or method.
    public static void CallStatic(string className, string method, params object?[] arguments)
    {
        var known = Type.GetType($"{typeof(JavaRuntime).Namespace}.{className}", throwOnError: true)!;
        known.InvokeMember(method, BindingFlags.InvokeMethod | BindingFlags.Static | BindingFlags.Public, null, null, arguments, null);
    }
}

/// The crash SDK: its reports are a file in the data folder.
static class FizzetGameAgent
{
    sealed class Reports
    {
        public bool HasOutput;
        public string Last = "";
    }

    static Reports reports => App.Current.Shared<Reports>();

    public static void initCrashReport(string appId, string channel, string version, string user, long delay) { }
    public static void setGameType(int type) { }
    public static void setSdkPackageName(string name) { }
    public static void setSdkConfig(string key, string value) { }
    public static void setLogEnable(bool enable) => reports.HasOutput = enable;
    public static void setUserId(string id) { }
    public static void setUserSceneTag(int scene) => putUserData("scene", scene.ToString(CultureInfo.InvariantCulture));
    public static void putUserData(string key, string value) => LocalLog.Write("Crashes", $"{key} = {value}");

    public static void printLog(string line)
    {
        if (reports.HasOutput) Console.WriteLine(line);
    }

    /// What fails in every frame is written down once.
    public static void postException(int type, string name, string reason, string stackTrace, bool quitProgram)
    {
        string report = $"{name}: {reason}\n{stackTrace.TrimEnd()}";
        if (report != reports.Last) LocalLog.Write("Crashes", reports.Last = report);
        if (quitProgram) App.Current.Quit();
    }
}
