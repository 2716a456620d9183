using System.Globalization;
using System.Runtime.InteropServices;
using System.Text;

namespace Skarn.Nuva.Local;

/// <summary>
/// Replaces the native module of the cloud core if it isn't installed, with functions of the same names. Writes logs to the data
/// folder and reads remote configuration values from a file there.
/// </summary>
static unsafe class SkarnCloudCore
{
    const string RemoteValues = "Sdk/RemoteConfig.txt";
    const int AnswerFrames = 6;

    sealed class State
    {
        /// <summary>Lowest level of entries that are written to the log, one of ALogPriority.</summary>
        public int LogLevel;

        /// <summary>Address of the game's function to call when remote configuration values have arrived. 0 if there is none.</summary>
        public nint RefreshedCallback;
    }

    static State state => App.Current.Shared<State>();

    [UnmanagedCallersOnly] static int skarncore_init(nint buffer, int size) => 0;
    [UnmanagedCallersOnly] static void SkarnCore_SetDovrinLogLevel(int level) { }
    [UnmanagedCallersOnly] static void SkarnCore_SetDovrinLogMode(int mode) { }
    [UnmanagedCallersOnly] static void skarncore_setUserInfo(nint channelId, nint openId) { }
    [UnmanagedCallersOnly] static void skarncore_set_spid(nint spid) { }
    [UnmanagedCallersOnly] static void skarncore_releaseInstance() { }

    // ---- log

    [UnmanagedCallersOnly] static void skarn_log_init() { }
    [UnmanagedCallersOnly] static void skarn_log_set_loglevel(int level) => NativeModule.CatchExceptions(() => { state.LogLevel = level; });
    [UnmanagedCallersOnly] static int skarn_log_get_loglevel() => NativeModule.CatchExceptions(static () => state.LogLevel);
    [UnmanagedCallersOnly] static void skarn_log_set_option_int(nint key, int value) { }
    [UnmanagedCallersOnly] static void skarn_log_set_option_str(nint key, nint value) { }
    [UnmanagedCallersOnly] static void skarn_log_remove_logfile(int hoursAgo, int limit) { } // LocalLog limits its size
    [UnmanagedCallersOnly] static void SkarnSDKLog_setLogLevel(nint sdk, int level) { }
    [UnmanagedCallersOnly] static void SkarnSDKLog_setAllLogLevel(int level) { }

    [UnmanagedCallersOnly]
    static void skarn_log_logx(int priority, nint log, nint file, int line, nint function, nint tag) => NativeModule.CatchExceptions(() =>
    {
        if (priority < state.LogLevel) return;
        LocalLog.Write("Cloud", $"{(ALogPriority)priority} {Read(tag)}: {Read(log)} ({Read(file)}:{line} {Read(function)})");
    });

    // ---- remote configuration

    [UnmanagedCallersOnly] static void dovrin_remoteconfig_SetCallback(nint callback) =>
        NativeModule.CatchExceptions(() => { state.RefreshedCallback = callback; });

    // Ignores the address, since the values always come from the same file. Reports new values after some frames.
    [UnmanagedCallersOnly]
    static int skarncore_configure_seturl(nint url) => NativeModule.CatchExceptions(static () =>
    {
        App.Current.Scheduler.RunAfterFrames(AnswerFrames, TellRefreshed);
        return 1;
    });

    [UnmanagedCallersOnly] static int skarncore_configure_clear() => 1; // nothing is cached

    static void TellRefreshed()
    {
        nint callback = state.RefreshedCallback;
        if (callback == 0) return;
        nint keys = NativeText.Allocate(string.Join(',', SimulatorData.ReadEntries(RemoteValues).Select(static line => line.Key)));
        NuvaEngineAdapter.RunOnOtherThread(() => ((delegate* unmanaged[Cdecl]<nint, void>)callback)(keys));
        NativeText.ReadAndFree(keys);
    }

    static string? Remote(nint key) =>
        NativeModule.CatchExceptions(() => SimulatorData.ReadEntries(RemoteValues).FirstOrDefault(line => line.Key == Read(key)).Value);

    static T Remote<T>(nint key, T otherwise) where T : INumber<T> =>
        T.TryParse(Remote(key), CultureInfo.InvariantCulture, out var value) ? value : otherwise;

    [UnmanagedCallersOnly] static int dovrin_remoteconfig_GetInt(nint key, int otherwise) => Remote(key, otherwise);
    [UnmanagedCallersOnly] static long dovrin_remoteconfig_GetLong(nint key, long otherwise) => Remote(key, otherwise);
    [UnmanagedCallersOnly] static int dovrin_remoteconfig_GetBool(nint key, int otherwise) =>
        bool.TryParse(Remote(key), out bool value) ? value ? 1 : 0 : Remote(key, otherwise);
    [UnmanagedCallersOnly] static double dovrin_remoteconfig_GetDouble(nint key, double otherwise) => Remote(key, otherwise);

    [UnmanagedCallersOnly]
    static int dovrin_remoteconfig_GetString(nint key, nint value, int length, nint otherwise) => Fill(value, length, Remote(key) ?? Read(otherwise));

    // ---- traces

    [UnmanagedCallersOnly]
    static int skarncore_onetrace_GetTraceId(nint value, int length) => Fill(value, length, Guid.NewGuid().ToString("N"));

    [UnmanagedCallersOnly]
    static int skarncore_onetrace_CreateContext(nint parent, nint privateType, nint value, int length) =>
        Fill(value, length, Guid.NewGuid().ToString("N"));

    [UnmanagedCallersOnly]
    static void skarncore_onetrace_SpanStart(nint context, nint name, nint caller, nint callee) =>
        Trace(context, $"{Read(name)} begins: {Read(caller)} calls {Read(callee)}");

    [UnmanagedCallersOnly]
    static void skarncore_onetrace_SpanFlush(nint context, nint key, nint value) => Trace(context, $"{Read(key)} = {Read(value)}");

    [UnmanagedCallersOnly]
    static void skarncore_onetrace_SpanFinish(nint context, nint code, nint message) =>
        Trace(context, $"ends: {Read(code)} {Read(message)}");

    static void Trace(nint context, string line) => NativeModule.CatchExceptions(() => LocalLog.Write("Traces", $"{Read(context)} {line}"));

    static string? Read(nint text) => NativeText.Read(text);

    // Copies a text into the buffer, as many whole characters as fit, and adds the zero that ends it.
    static int Fill(nint value, int length, string? text)
    {
        if (text is null) return 0;
        Encoding.UTF8.GetEncoder().Convert(text, new Span<byte>((void*)value, length), true, out _, out int used, out _);
        ((byte*)value)[used] = 0;
        return 1;
    }
}
