using System.Globalization;

namespace Vorlane;

/// <summary>
/// Base class for objects that receive the entries of the journal, the game's log. They aren't registered automatically: pass
/// OnApplicationLogCallbackHandler to FizzetAgent.RegisterLogCallback.
/// </summary>
public abstract class FizzetCallback
{
    /// <summary>
    /// Called for each entry of the journal, the game's log. condition: text of the entry. stackTrace: empty unless the entry is
    /// an exception.
    /// </summary>
    public abstract void OnApplicationLogCallbackHandler(string condition, string stackTrace, Severity type);
}

/// <summary>
/// Starts the crash SDK when the scene with this component is loaded. The app ID is still a placeholder. Not needed where the
/// mobile SDK starts the crash SDK.
/// </summary>
public sealed class FizzetInit : Component
{
    const string FizzetAppID = "YOUR APP ID GOES HERE";

    /// <summary>Starts the crash SDK and the reporting of errors, then removes this component.</summary>
    protected override void Wake()
    {
        FizzetAgent.ConfigDebugMode(false);
        FizzetAgent.ConfigDefault(null, null, null, 0);
        FizzetAgent.ConfigAutoReportLogLevel(LogSeverity.LogError);
        FizzetAgent.ConfigAutoQuitApplication(false);
        FizzetAgent.InitWithAppId(FizzetAppID);
        FizzetAgent.EnableExceptionHandler();
        FizzetAgent.SetLogCallbackExtrasHandler(MyLogCallbackExtrasHandler);
        Destroy();
    }

    // Returns details about the device for each report. Unknown ones are empty or "0".
    static Dictionary<string, string> MyLogCallbackExtrasHandler()
    {
        FizzetAgent.PrintLog(LogSeverity.Log, "extra handler");
        var (device, screen) = (App.Current.Platform.Device, App.Current.Platform.Renderer);
        var extras = new Dictionary<string, string>
        {
            ["ScreenSolution"] = StringHelper.Format("{0}x{1}", screen.Width, screen.Height),
            ["deviceModel"] = SystemInfoCache.DeviceModel,
            ["deviceName"] = Environment.MachineName,
            ["deviceType"] = OperatingSystem.IsAndroid() || OperatingSystem.IsIOS() ? "Handheld" : "Desktop",
            ["deviceUId"] = SystemInfoCache.DeviceID,
            ["gDId"] = "0",
            ["gDName"] = device.GraphicsCard,
            ["gDVdr"] = device.GraphicsVendor,
            ["gDVer"] = device.GraphicsVersion,
            ["gDVdrID"] = "0",
            ["graphicsMemorySize"] = "0",
            ["systemMemorySize"] = device.MemoryInMB.ToString(CultureInfo.InvariantCulture),
            ["EngineVersion"] = Environment.Version.ToString(),
        };
        FizzetAgent.PrintLog(LogSeverity.LogInfo, "Package extra data");
        return extras;
    }
}
