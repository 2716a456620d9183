using System.Globalization;

namespace Skarn.Nuva;

/// Small services around the game: other apps, addresses, the SDK's own configuration.
public static class NuvaTools
{
    /// A switch is on only where "1" stands. A value of the wrong kind fails in the caller.
    public static T GetConfig<T>(string key, T defValue)
    {
        var journal = App.Current.Journal;
        journal.Info($"GetConfig key={key} defValue={defValue} typeof(T)={typeof(T).Name}");
        string? text = NuvaAdapter.Module.Call("getConfigAdapter", key).TakeText();
        journal.Info("GetConfig string val=" + text);
        if (string.IsNullOrEmpty(text)) return defValue;
        return (T)(typeof(T) == typeof(bool) ? text == "1" : Convert.ChangeType(text, typeof(T), CultureInfo.InvariantCulture));
    }
}
