namespace Skarn;

/// <summary>The native module of the publisher's cloud core, which provides logs, remote configuration and traces.</summary>
public static unsafe class SkarnCoreCommon
{
    /// <summary>File name of the cloud core's native module, without its extension.</summary>
    public const string PluginName = "skarncore";

    /// <summary>The cloud core's native module, or its replacement if that isn't installed.</summary>
    internal static readonly NativeModule Module = new(PluginName, typeof(Nuva.Local.SkarnCloudCore));

    /// <summary>
    /// Returns the text that a native function writes into a buffer, or null if the text is empty or the function fails. length:
    /// size of the buffer in bytes. function: calls the native function with the address of the buffer.
    /// </summary>
    internal static string? ReadText(int length, Func<nint, NativeResult> function)
    {
        byte* buffer = stackalloc byte[length + 1];
        buffer[0] = 0;
        return function((nint)buffer).IsTrue && NativeText.Read((nint)buffer) is { Length: > 0 } text ? text : null;
    }
}

/// <summary>Levels of the cloud core's log, from the most detailed one to none.</summary>
public enum ALogPriority { Debug, Info, Warning, Event, Error, None }

/// <summary>How the cloud core writes its log file: at once (Sync) or in the background (Async), compressed or not, encrypted or not.</summary>
public enum ALogMode { SyncNoCompressNoEncryt, AsyncCompressNoEncryt, AsyncCompressEncryt }

/// <summary>What the cloud core does when a log file has grown too long: delete the file, or write nothing more.</summary>
public enum ALogExceedOp { FileDelete, NoAppend }

/// <summary>
/// Starts and configures the publisher's cloud core, a native module for logs, remote configuration and traces. Exceptions aren't
/// caught here.
/// </summary>
public sealed class SkarnCore
{
    static NativeModule module => SkarnCoreCommon.Module;

    bool hasInit;

    /// <summary>The only instance, created when first used.</summary>
    public static SkarnCore Instance => App.Current.Shared<SkarnCore>();

    /// <summary>Starts the cloud core on the first call and returns its result code. Later calls return 0, even if the start has failed.</summary>
    public int Initialize()
    {
        if (hasInit) return 0;
        int result = module.Call("skarncore_init", (nint)0, 0).Int;
        hasInit = true;
        return result;
    }

    /// <summary>Sets the lowest level that the cloud core logs, one of ALogPriority. Does nothing on a desktop.</summary>
    public void SetLogLevel(int level) => module.Call("SkarnCore_SetDovrinLogLevel", level);

    /// <summary>Sets how the cloud core writes its log file, one of ALogMode. Does nothing on a desktop.</summary>
    public void SetLogMode(int mode) => module.Call("SkarnCore_SetDovrinLogMode", mode);

    /// <summary>
    /// Sets the web address of the remote configuration and requests new values. Returns whether the cloud core has accepted the
    /// address. On a desktop url is ignored: the values come from a file.
    /// </summary>
    public bool SetRemoteConfigUrl(string url) => module.Call("skarncore_configure_seturl", url).IsTrue;

    /// <summary>
    /// Removes the stored values of the remote configuration. Returns whether that has succeeded. On a desktop none are stored,
    /// and the result is always true.
    /// </summary>
    public bool ClearRemoteConfigCache() => module.Call("skarncore_configure_clear").IsTrue;

    /// <summary>
    /// Tells the cloud core who is signed in: the number of the channel (sign-in provider) and the publisher's ID of the player.
    /// Does nothing on a desktop.
    /// </summary>
    public void SetUserInfo(string channelid, string openid) => module.Call("skarncore_setUserInfo", channelid, openid);

    /// <summary>Passes on an ID whose meaning only the cloud core knows. Does nothing on a desktop. Not used by the game.</summary>
    public void SetSPID(string spid) => module.Call("skarncore_set_spid", spid);

    /// <summary>
    /// Releases the cloud core. Isn't called automatically when the game ends, despite the name. Initialize doesn't start the
    /// cloud core again.
    /// </summary>
    public void OnAppQuit()
    {
        App.Current.Journal.Info("SkarnCore OnAppQuit");
        module.Call("skarncore_releaseInstance");
    }
}
