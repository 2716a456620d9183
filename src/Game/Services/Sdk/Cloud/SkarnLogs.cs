namespace Skarn;

/// <summary>Writes to the cloud core's log file. On a desktop this is Sdk/Cloud.txt in the data folder.</summary>
public sealed class SkarnGameLog
{
    static NativeModule module => SkarnCoreCommon.Module;

    public static SkarnGameLog Instance => App.Current.Shared<SkarnGameLog>();

    /// <summary>Sets the lowest level of entries that are written to the cloud core's log file, one of ALogPriority.</summary>
    public void SetLogLevel(int logLevel) => module.Call("skarn_log_set_loglevel", logLevel);

    /// <summary>Returns the lowest level of entries that are written to the cloud core's log file, one of ALogPriority.</summary>
    public int GetLogLevel() => module.Call("skarn_log_get_loglevel").Int;

    /// <summary>Sets an option of the cloud core's log. The cloud core defines the keys and values. Does nothing on a desktop.</summary>
    public void SetOption(string key, int value) => module.Call("skarn_log_set_option_int", key, value);

    /// <summary>Sets an option of the cloud core's log. The cloud core defines the keys and values. Does nothing on a desktop.</summary>
    public void SetOption(string key, string value) => module.Call("skarn_log_set_option_str", key, value);

    /// <summary>Starts the cloud core's log. Does nothing on a desktop.</summary>
    public void Init() => module.Call("skarn_log_init");

    /// <summary>
    /// Writes a line (log) about a subject (tag) to the cloud core's log file, unless SetLogLevel excludes its level. pri: the
    /// level, one of ALogPriority. file, line, function: the place in the code.
    /// </summary>
    public void Log(int pri, string log, string file, int line, string function, string tag) =>
        module.Call("skarn_log_logx", pri, log, file, line, function, tag);

    /// <summary>
    /// Removes log files that are older than hoursAgo hours. Also removes the oldest ones if there are more than logFileNumLimit.
    /// Does nothing on a desktop.
    /// </summary>
    public void RemoveLogFile(int hoursAgo, int logFileNumLimit) => module.Call("skarn_log_remove_logfile", hoursAgo, logFileNumLimit);
}

/// <summary>Sets how much the SDKs that use the cloud core write to their logs.</summary>
public interface ISkarnSDKLog
{
    /// <summary>Sets the lowest level of entries that one SDK writes to its log. Not used by the game.</summary>
    void SetLogLevel(string sdkName, int logLevel);

    /// <summary>Sets the lowest level of entries that all SDKs write to their logs. Not used by the game.</summary>
    void SetAllLogLevel(int logLevel);
}

/// <summary>Sets how much the SDKs that use the cloud core write to their logs. Does nothing on a desktop.</summary>
public sealed class SkarnSDKLog : ISkarnSDKLog
{
    public static SkarnSDKLog Instance => App.Current.Shared<SkarnSDKLog>();

    public void SetLogLevel(string sdkName, int logLevel) => SkarnCoreCommon.Module.Call("SkarnSDKLog_setLogLevel", sdkName, logLevel);
    public void SetAllLogLevel(int logLevel) => SkarnCoreCommon.Module.Call("SkarnSDKLog_setAllLogLevel", logLevel);
}
