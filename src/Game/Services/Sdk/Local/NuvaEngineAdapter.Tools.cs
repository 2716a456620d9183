using System.Runtime.InteropServices;
using static Skarn.Nuva.NuvaMethodNameID;

namespace Skarn.Nuva.Local;

// Replaces small functions of the mobile SDK if its native module isn't installed. The configuration works, and web pages open in the
// browser. Functions about other apps, short URLs and campaigns aren't supported.
static partial class NuvaEngineAdapter
{
    /// <summary>The SDK's configuration, as far as the game has changed it.</summary>
    sealed class Configuration
    {
        /// <summary>Configuration values that the game has changed since its start, by their keys.</summary>
        public readonly Dictionary<string, string> Changed = [];
    }

    static Dictionary<string, string> changed => App.Current.Shared<Configuration>().Changed;

    [UnmanagedCallersOnly] static nint getConfigAdapter(nint key) => NativeModule.CatchExceptions(() => NativeText.Allocate(ConfigOf(Read(key))));

    // Developers can add a configuration file. Without one, only crash reports are turned on.
    static string? ConfigOf(string key) =>
        changed.TryGetValue(key, out string? value) ? value
        : SimulatorData.HasConfig ? SimulatorData.GetConfig(key)
        : key == "CRASH_REPORT_ENABLE" ? "1" : null;

    [UnmanagedCallersOnly]
    static int updateConfigAdapter(nint configs) => NativeModule.CatchExceptions(() =>
    {
        if (NuvaJson.Read(Read(configs)) is not Dictionary<string, object?> map) return 0;
        foreach (var (key, value) in map) changed[key] = value?.ToString() ?? "";
        return 1;
    });

    [UnmanagedCallersOnly] static nint getConfigChannelAdapter() => 0;
    [UnmanagedCallersOnly] static void setLanguageAdapter(nint language) { }
    [UnmanagedCallersOnly] static void setRegionAdapter(nint country, nint province, nint city) { }

    [UnmanagedCallersOnly] static int isAppInstalledAdapter(nint channel, nint extra) => 0;
    [UnmanagedCallersOnly] static void openDeepLinkAdapter(nint link) => Refuse(TOOLS_OPEN_DEEPLINK);
    [UnmanagedCallersOnly] static int convertShortUrlAdapter(nint url, nint mark) => 0;
    [UnmanagedCallersOnly] static int getFreeFlowInfoAdapter(nint key, nint extra) => 0;
    [UnmanagedCallersOnly] static void openCampaignWebViewAdapter(nint json) { }
    [UnmanagedCallersOnly] static void reportCampaignAdapter(nint serialNumber) { }
    [UnmanagedCallersOnly] static void showRatingAlertAdapter() { }

    // ---- web pages

    [UnmanagedCallersOnly]
    static void openUrlAdapter(nint url, int screenType, int isFullScreen, int isEncoded, nint extraJson, int isBrowser) => ShowPage(url);

    [UnmanagedCallersOnly] static void openGameDataAuthCenterAdapter(nint url, int screenType, int isFullScreen, nint extraJson) => ShowPage(url);
    [UnmanagedCallersOnly] static void openDeleteAccountUrlAdapter(nint url, int screenType, int isFullScreen, nint extraJson) => ShowPage(url);

    [UnmanagedCallersOnly]
    static void openActivityCenterAdapter(nint game, nint channel, nint zone, nint platform, nint partition, nint role, int screen, nint extra) { }

    [UnmanagedCallersOnly] static void setWebViewPositionAdapter(int x, int y, int width, int height) { }
    [UnmanagedCallersOnly] static nint getEncodeUrlAdapter(nint url) =>
        NativeModule.CatchExceptions(() => NativeText.Allocate(Uri.EscapeDataString(Read(url))));
    [UnmanagedCallersOnly] static void callJSAdapter(nint parameters) { }
    [UnmanagedCallersOnly] static void closeAdapter() { }

    static void ShowPage(nint url) => NativeModule.CatchExceptions(() =>
    {
        if (LocalPages.FindUrl(Read(url)) is { } address) App.Current.Platform.Window?.OpenInBrowser(address);
        else App.Current.Journal.Warn($"There is no web page '{Read(url)}'.");
    });
}
