namespace Vorlane;

// Finds out through which channels players can sign in on this device, and opens the web pages of the agreements.
public sealed partial class SDKController
{
    /// <summary>
    /// Returns whether players can sign in through this channel (one of NuvaChannel) on this device. On a desktop, only the guest
    /// channel is available, with a local account.
    /// </summary>
    public bool IsChannelAvailable(string channel)
    {
        if (OperatingSystem.IsAndroid()) return channel is NuvaChannel.Zuvo or NuvaChannel.Talvera;
        if (!OperatingSystem.IsIOS()) return channel == NuvaChannel.Guest; // desktop: a local account
        return channel is NuvaChannel.Guest or NuvaChannel.Apple or NuvaChannel.Zuvo || (channel == NuvaChannel.Talvera && CheckIsInstalled(channel));
    }

    /// <summary>Returns whether the app of this channel (one of NuvaChannel) is installed. True for channels without an app.</summary>
    public bool CheckIsInstalled(string channel) => channel switch
    {
        NuvaChannel.Zuvo => NuvaTools.IsAppInstalled(ServiceConfig.Current.ZuvoPackage, ""),
        NuvaChannel.Talvera => NuvaTools.IsAppInstalled(ServiceConfig.Current.TalveraPackage, ""),
        _ => true,
    };

    /// <summary>
    /// Opens the web page for a link in an agreement. linkID is a key of ServiceConfig.Pages; does nothing if there is no such
    /// key.
    /// </summary>
    public void OpenProtocoURL(string linkID)
    {
        if (ServiceConfig.Current.Pages.TryGetValue(linkID, out string? page))
            NuvaWebView.OpenUrl(page, NuvaWebViewOrientation.Auto, isFullScreen: false, isUseURLEcode: true, "", isBrowser: false);
    }
}
