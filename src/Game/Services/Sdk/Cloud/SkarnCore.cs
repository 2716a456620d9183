namespace Skarn;

/// <summary>The native module of the cloud core.</summary>
public static unsafe class SkarnCoreCommon
{
    public const string PluginName = "skarncore";

    internal static readonly NativeModule Module = new(PluginName, typeof(Nuva.Local.SkarnCloudCore));

    /// <summary>Calls a function that writes a text into a buffer of this length. Returns the text, or null if there is none.</summary>
    internal static string? TextOut(int length, Func<nint, NativeResult> call)
    {
        byte* buffer = stackalloc byte[length + 1];
        buffer[0] = 0;
        return call((nint)buffer).IsTrue && NativeText.Read((nint)buffer) is { Length: > 0 } text ? text : null;
    }
}

/// <summary>Levels of the cloud core's log.</summary>
public enum ALogPriority { Debug, Info, Warning, Event, Error, None }

public enum ALogMode { SyncNoCompressNoEncryt, AsyncCompressNoEncryt, AsyncCompressEncryt }

/// <summary>What happens when a log file has grown too long.</summary>
public enum ALogExceedOp { FileDelete, NoAppend }

/// <summary>Starts and configures the publisher's cloud core. Exceptions reach the caller.</summary>
public sealed class SkarnCore
{
    static NativeModule module => SkarnCoreCommon.Module;

    bool hasInit;

    public static SkarnCore Instance => App.Current.Shared<SkarnCore>();

    /// <summary>Starts the cloud core on the first call and returns its result code. Later calls return 0, even if the start has failed.</summary>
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
