namespace Skarn;

/// <summary>The cloud core's log file.</summary>
public sealed class SkarnGameLog
{
    static NativeModule module => SkarnCoreCommon.Module;

    public static SkarnGameLog Instance => App.Current.Shared<SkarnGameLog>();

    public void SetLogLevel(int logLevel) => module.Call("skarn_log_set_loglevel", logLevel);
    public int GetLogLevel() => module.Call("skarn_log_get_loglevel").Int;
    public void SetOption(string key, int value) => module.Call("skarn_log_set_option_int", key, value);
    public void SetOption(string key, string value) => module.Call("skarn_log_set_option_str", key, value);
    public void Init() => module.Call("skarn_log_init");

    public void Log(int pri, string log, string file, int line, string function, string tag) =>
        module.Call("skarn_log_logx", pri, log, file, line, function, tag);

    public void RemoveLogFile(int hoursAgo, int logFileNumLimit) => module.Call("skarn_log_remove_logfile", hoursAgo, logFileNumLimit);
}

/// <summary>Sets how much the SDKs that use the cloud core write to their logs.</summary>
public interface ISkarnSDKLog
{
    void SetLogLevel(string sdkName, int logLevel);
    void SetAllLogLevel(int logLevel);
}

/// <inheritdoc/>
public sealed class SkarnSDKLog : ISkarnSDKLog
{
    public static SkarnSDKLog Instance => App.Current.Shared<SkarnSDKLog>();

    public void SetLogLevel(string sdkName, int logLevel) => SkarnCoreCommon.Module.Call("SkarnSDKLog_setLogLevel", sdkName, logLevel);
    public void SetAllLogLevel(int logLevel) => SkarnCoreCommon.Module.Call("SkarnSDKLog_setAllLogLevel", logLevel);
}
