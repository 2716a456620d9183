namespace Vorlane;

// Sign-in channels of this device, and the web pages of the agreements.
public sealed partial class SDKController
{
    /// <summary>
    /// Returns whether players can sign in through this channel on this device. On a desktop that is only the guest channel, a
    /// local account.
    /// </summary>
    public bool IsChannelAvailable(string channel)
    {
        if (OperatingSystem.IsAndroid()) return channel is NuvaChannel.Zuvo or NuvaChannel.Talvera;
        if (!OperatingSystem.IsIOS()) return channel == NuvaChannel.Guest; // desktop: a local account
        return channel is NuvaChannel.Guest or NuvaChannel.Apple or NuvaChannel.Zuvo || (channel == NuvaChannel.Talvera && CheckIsInstalled(channel));
    }

    /// <summary>Returns whether the app of this channel is installed. True for channels without an app.</summary>
    public bool CheckIsInstalled(string channel) => channel switch
    {
        NuvaChannel.Zuvo => NuvaTools.IsAppInstalled(ServiceConfig.Current.ZuvoPackage, ""),
        NuvaChannel.Talvera => NuvaTools.IsAppInstalled(ServiceConfig.Current.TalveraPackage, ""),
        _ => true,
    };

    /// <summary>Opens the web page behind a link in an agreement. Does nothing if the link is unknown.</summary>
    public void OpenProtocoURL(string linkID)
    {
        if (ServiceConfig.Current.Pages.TryGetValue(linkID, out string? page))
            NuvaWebView.OpenUrl(page, NuvaWebViewOrientation.Auto, isFullScreen: false, isUseURLEcode: true, "", isBrowser: false);
    }
}
