using System.Runtime.InteropServices;
using static Skarn.Nuva.NuvaMethodNameID;

namespace Skarn.Nuva.Local;

// Replaces the reports of the mobile SDK: writes breadcrumbs, crash reports and analytics events to files.
static partial class NuvaEngineAdapter
{
    /// <summary>Settings for crash reports.</summary>
    sealed class CrashReports
    {
        /// <summary>AreClosed: whether crash reports are turned off. AsksGame: whether the game is asked for details of each crash.</summary>
        public bool AreClosed, AsksGame;
    }

    static readonly string[] levelNames = ["Silent", "Error", "Warning", "Info", "Debug", "Verbose"];

    static CrashReports crashReports => App.Current.Shared<CrashReports>();

    [UnmanagedCallersOnly]
    static void logInfoAdapter(int level, nint tag, nint log) => NativeModule.CatchExceptions(() =>
        LocalLog.Write("Breadcrumbs", $"{levelNames[Math.Clamp(level, 0, levelNames.Length - 1)]} {Read(tag)}: {Read(log)}"));

    [UnmanagedCallersOnly]
    static void setUserValueAdapter(nint key, nint value) =>
        NativeModule.CatchExceptions(() => LocalLog.Write("Crashes", $"{Read(key)} = {Read(value)}"));

    [UnmanagedCallersOnly] static void setUserIdAdapter(nint userId) { }
    [UnmanagedCallersOnly] static void closeCrashReportAdapter() => NativeModule.CatchExceptions(static () => { crashReports.AreClosed = true; });
    [UnmanagedCallersOnly] static void engineCrashCallback() => NativeModule.CatchExceptions(static () => { crashReports.AsksGame = true; });

    [UnmanagedCallersOnly]
    static void reportExceptionAdapter(int type, nint name, nint message, nint stack, nint extra) => NativeModule.CatchExceptions(() =>
    {
        if (crashReports.AreClosed) return;
        string report = $"{type} {Read(name)}: {Read(message)}\n{Read(stack)}\n{Read(extra)}";
        if (crashReports.AsksGame) report += $"\n{Respond(CRASH_CALLBACK_EXTRA_DATA, "{}")}\n{Respond(CRASH_CALLBACK_EXTRA_MESSAGE, "{}")}";
        LocalLog.Write("Crashes", report);
    });

    // ---- analytics

    /// <summary>State of analytics.</summary>
    sealed class Analytics
    {
        /// <summary>True once analytics has started.</summary>
        public bool HasStarted;
    }

    [UnmanagedCallersOnly]
    static int reportInitAdapter(nint channel) => NativeModule.CatchExceptions(static () =>
    {
        App.Current.Shared<Analytics>().HasStarted = true;
        return 1;
    });

    // Drops events before the start, as the real module does.
    [UnmanagedCallersOnly]
    static void reportEventAdapter(nint name, nint parameters, nint channels, int isRealTime) => NativeModule.CatchExceptions(() =>
    {
        if (App.Current.Shared<Analytics>().HasStarted) LocalLog.Write("Reports", $"{Read(name)} {NuvaJson.WithoutSecrets(Read(parameters))}");
    });

    [UnmanagedCallersOnly] static void reportSetPushTokenAdapter(nint token) { }
    [UnmanagedCallersOnly] static nint getInstanceIDAdapter(nint channel) => 0;
    [UnmanagedCallersOnly] static void enablePluginReportAdapter(nint channels, int enable) { }

    // ---- data that identifies the device: none is collected

    [UnmanagedCallersOnly] static void setCouldCollectSensitiveInfoAdapter(int couldCollect) { }
    [UnmanagedCallersOnly] static void setSensitiveInfoAdapter(nint info) { }
    [UnmanagedCallersOnly] static void setCollectSensitiveInfoAdapter(nint info) { }
}
