namespace Vorlane;

/// Starts the crash SDK from a scene, where nothing outside the game has done it.
public sealed class FizzetInit : Component
{
    const string FizzetAppID = "YOUR APP ID GOES HERE";

    protected override void Wake()
    {
        FizzetAgent.ConfigDebugMode(false);
        FizzetAgent.ConfigAutoReportLogLevel(LogSeverity.LogError);
        FizzetAgent.ConfigAutoQuitApplication(false);
        FizzetAgent.InitWithAppId(FizzetAppID);
        Destroy();
    }
}
