using System.Runtime.InteropServices;

namespace Skarn.Nuva.Local;

/// Stands in for the publisher's module, under its names. Nothing leaves the machine: what is written down lies in the data folder.
static unsafe partial class NuvaEngineAdapter
{
    const int AnswerFrames = 6;

    sealed class Listener { public nint Callback; }

    [UnmanagedCallersOnly]
    static void setEngineCallback(nint callback) => NativeModule.Guard(() =>
    {
        App.Current.Shared<Listener>().Callback = callback;
        Answer(NuvaMethodNameID.INIT, static () => Result(NuvaMethodNameID.INIT, NuvaError.SUCCESS));
    });

    /// An answer comes some frames later and on another thread, as it would from outside. The frame waits for it, so that every run is alike.
    internal static void Answer(NuvaMethodNameID id, Func<string> json) => App.Current.Arrivals.After(AnswerFrames, () =>
    {
        string text = json();
        nint callback = App.Current.Shared<Listener>().Callback;
        if (callback == 0) return;
        var outside = new Thread(() => Deliver(callback, id, text)) { IsBackground = true };
        outside.Start();
        outside.Join();
    });

    static void Deliver(nint callback, NuvaMethodNameID id, string json)
    {
        nint text = NativeText.Give(json);
        NativeText.Take(((delegate* unmanaged[Cdecl]<int, nint, nint>)callback)((int)id, text));
        NativeText.Take(text);
    }

    static string Result(NuvaMethodNameID id, int code) => new NuvaBaseRet { MethodNameId = (int)id, RetCode = code }.ToString();

    /// Success is never pretended.
    static void Refuse(NuvaMethodNameID id) => NativeModule.Guard(() => Answer(id, () => Result(id, NuvaError.NOT_SUPPORT)));

    // ---- breadcrumbs

    static readonly string[] levelNames = ["Silent", "Error", "Warning", "Info", "Debug", "Verbose"];

    [UnmanagedCallersOnly]
    static void logInfoAdapter(int level, nint tag, nint log) => NativeModule.Guard(() =>
        LocalLog.Write("Breadcrumbs", $"{levelNames[Math.Clamp(level, 0, levelNames.Length - 1)],-7} {NativeText.Read(tag)}: {NativeText.Read(log)}"));

    [UnmanagedCallersOnly] static nint getConfigAdapter(nint key) => 0;
}
