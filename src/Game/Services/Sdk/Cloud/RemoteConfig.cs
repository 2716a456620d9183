using System.Runtime.InteropServices;

namespace Skarn;

/// <summary>Callback of the native module for new configuration values. keyList: address of a text that lists their keys.</summary>
[UnmanagedFunctionPointer(CallingConvention.Cdecl)]
public delegate void OnConfigureRefreshedDelegate(nint keyList);

/// <summary>Handler for new configuration values. keyList: the keys of these values, as one text for the log.</summary>
public delegate void OnConfigureRefreshedStrDelegate(string keyList);

/// <summary>
/// Configuration values that the publisher can change without an update of the game. On a desktop they come from the file
/// Sdk/RemoteConfig.txt in the data folder.
/// </summary>
public interface IRemoteConfig
{
    /// <summary>Returns the value of a key as a whole number, or defaultValue if there is none.</summary>
    int GetInt(string key, int defaultValue);

    /// <summary>Returns the value of a key as a whole number, or defaultValue if there is none.</summary>
    long GetLong(string key, long defaultValue);

    /// <summary>
    /// Returns the value of a key as text, or defaultValue if there is none. If the cloud core fails, the text is empty. Texts of
    /// more than 1280 bytes are cut off.
    /// </summary>
    string GetString(string key, string defaultValue);

    /// <summary>Returns the value of a key as a bool, or defaultValue if there is none.</summary>
    bool GetBool(string key, bool defaultValue);

    /// <summary>Returns the value of a key as a number, or defaultValue if there is none.</summary>
    double GetDouble(string key, double defaultValue);
}

/// <summary>Reads remote configuration values from the cloud core.</summary>
public sealed class RemoteConfig : IRemoteConfig
{
    const int LongestText = 1280;

    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    delegate double DoubleEntry([MarshalAs(UnmanagedType.LPUTF8Str)] string key, double otherwise);

    sealed class Listeners
    {
        /// <summary>Raised when the cloud core has received new values. Handlers receive the keys of these values, as one text for the log.</summary>
        public event OnConfigureRefreshedStrDelegate? Refreshed;

        /// <summary>Raises Refreshed with a text that lists the keys of new values.</summary>
        public void Raise(string keyList) => Refreshed?.Invoke(keyList);
    }

    static Listeners listeners => App.Current.Shared<Listeners>();
    static NativeModule module => SkarnCoreCommon.Module;

    readonly OnConfigureRefreshedDelegate onRefreshed; // kept here because the cloud core may call it at any time

    public RemoteConfig()
    {
        var app = App.Current;
        onRefreshed = keyList => app.RunAsCurrent(() => NativeModule.CatchExceptions(() => OnConfigureRefreshed(keyList)));
        module.Call("dovrin_remoteconfig_SetCallback", Marshal.GetFunctionPointerForDelegate(onRefreshed));
    }

    public static IRemoteConfig Instance => App.Current.Shared<RemoteConfig>();

    /// <summary>Raised with a list of keys when new values have arrived. Handlers run on a thread of the cloud core.</summary>
    public static event OnConfigureRefreshedStrDelegate RemoteConfigRefreshedEvent
    {
        add
        {
            listeners.Refreshed += value;
            _ = Instance; // is created now, and registers the callback that raises the event
        }
        remove => listeners.Refreshed -= value;
    }

    static void OnConfigureRefreshed(nint keyList)
    {
        string keys = NativeText.Read(keyList) ?? "";
        App.Current.Journal.Info("OnConfigureRefreshed KeyList : " + keys);
        listeners.Raise(keys);
    }

    public int GetInt(string key, int defaultValue) => module.Call("dovrin_remoteconfig_GetInt", key, defaultValue).Int;
    public long GetLong(string key, long defaultValue) => module.Call("dovrin_remoteconfig_GetLong", key, defaultValue).Value;
    public bool GetBool(string key, bool defaultValue) => module.Call("dovrin_remoteconfig_GetBool", key, defaultValue).IsTrue;

    public string GetString(string key, string defaultValue) =>
        SkarnCoreCommon.ReadText(LongestText, value => module.Call("dovrin_remoteconfig_GetString", key, value, LongestText, defaultValue)) ?? "";

    public double GetDouble(string key, double defaultValue) =>
        Marshal.GetDelegateForFunctionPointer<DoubleEntry>(module["dovrin_remoteconfig_GetDouble"])(key, defaultValue);
}
