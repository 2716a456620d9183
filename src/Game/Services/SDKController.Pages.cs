namespace Vorlane;

/// Ways to sign in, and the pages behind the links of agreements.
public sealed partial class SDKController
{
    public bool IsChannelAvailable(string channel)
    {
        if (OperatingSystem.IsAndroid()) return channel is NuvaChannel.Zuvo or NuvaChannel.Talvera;
        if (!OperatingSystem.IsIOS()) return channel == NuvaChannel.Guest; // an account of this machine
        return channel is NuvaChannel.Guest or NuvaChannel.Apple or NuvaChannel.Zuvo || (channel == NuvaChannel.Talvera && CheckIsInstalled(channel));
    }

    public bool CheckIsInstalled(string channel) => channel switch
    {
        NuvaChannel.Zuvo => NuvaTools.IsAppInstalled(ServiceConfig.Current.ZuvoPackage, ""),
        NuvaChannel.Talvera => NuvaTools.IsAppInstalled(ServiceConfig.Current.TalveraPackage, ""),
        _ => true,
    };

    public void OpenProtocoURL(string linkID)
    {
        if (ServiceConfig.Current.Pages.TryGetValue(linkID, out string? page))
            NuvaWebView.OpenUrl(page, NuvaWebViewOrientation.Auto, isFullScreen: false, isUseURLEcode: true, "", isBrowser: false);
    }
}
