using System.Globalization;

namespace Vorlane;

/// Hears all that the journal is told.
public abstract class FizzetCallback
{
    public abstract void OnApplicationLogCallbackHandler(string condition, string stackTrace, Severity type);
}

/// Starts the crash SDK from a scene, where nothing outside the game has done it.
public sealed class FizzetInit : Component
{
    const string FizzetAppID = "YOUR APP ID GOES HERE";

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

    /// The machine, for whoever reads the report. What it doesn't tell is empty, or 0.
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
            ["gDName"] = device.Graphics,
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
