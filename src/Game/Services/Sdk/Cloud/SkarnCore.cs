namespace Skarn;

public static unsafe class SkarnCoreCommon
{
    public const string PluginName = "skarncore";

    internal static readonly NativeModule Module = new(PluginName, typeof(Nuva.Local.SkarnCloudCore));

    /// Null where the core writes nothing into the buffer that it is lent.
    internal static string? TextOut(int length, Func<nint, NativeResult> call)
    {
        byte* buffer = stackalloc byte[length + 1];
        buffer[0] = 0;
        return call((nint)buffer).IsTrue && NativeText.Read((nint)buffer) is { Length: > 0 } text ? text : null;
    }
}

/// Levels of the cloud core's log.
public enum ALogPriority { Debug, Info, Warning, Event, Error, None }

public enum ALogMode { SyncNoCompressNoEncryt, AsyncCompressNoEncryt, AsyncCompressEncryt }

/// What happens to a log file that has grown too long.
public enum ALogExceedOp { FileDelete, NoAppend }

/// The publisher's cloud core. Its faults go to the caller.
public sealed class SkarnCore
{
    static NativeModule module => SkarnCoreCommon.Module;

    bool hasInit;

    public static SkarnCore Instance => App.Current.Shared<SkarnCore>();

    /// Only the first call starts anything, and a failed start is not tried again.
    public int Initialize()
    {
        if (hasInit) return 0;
        int result = module.Call("skarncore_init", (nint)0, 0).Int;
        hasInit = true;
        return result;
    }

    public void SetLogLevel(int level) => module.Call("SkarnCore_SetDovrinLogLevel", level);
    public void SetLogMode(int mode) => module.Call("SkarnCore_SetDovrinLogMode", mode);
    public bool SetRemoteConfigUrl(string url) => module.Call("skarncore_configure_seturl", url).IsTrue;
    public bool ClearRemoteConfigCache() => module.Call("skarncore_configure_clear").IsTrue;
    public void SetUserInfo(string channelid, string openid) => module.Call("skarncore_setUserInfo", channelid, openid);
    public void SetSPID(string spid) => module.Call("skarncore_set_spid", spid);

    public void OnAppQuit()
    {
        App.Current.Journal.Info("SkarnCore OnAppQuit");
        module.Call("skarncore_releaseInstance");
    }
}
