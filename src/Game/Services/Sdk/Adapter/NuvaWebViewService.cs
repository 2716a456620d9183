using static Pello.AdapterResponses;
using static Pello.Nuva.DataConverter;

namespace Pello.Nuva;

/// <summary>Shows web pages above the game or in the browser, with the mobile SDK.</summary>
public sealed class NuvaWebViewService : IWebViewService
{
    /// <summary>The only instance in this game, created when first used. Receives responses of the SDK from then on.</summary>
    public static NuvaWebViewService Instance => App.Current.Shared<NuvaWebViewService>();

    /// <summary>
    /// Raised for responses about web pages, and for messages that a script in the open page sends. Some of these arrive on a
    /// thread of the native module. Never raised on a desktop.
    /// </summary>
    public event OnResultHandler<PelloWebViewRet>? WebViewRetEvents;

    public NuvaWebViewService() =>
        NuvaWebView.WebViewRetEvent += ret =>
            Deliver("OnPelloWebViewRet json= ", ConvertToPello(ret)!, "No callback for PelloWebViewRetEvent !", WebViewRetEvents);

    public void OpenUrl(string url, int screenOrientation, bool fullScreenEnable, bool encryptEnable, bool systemBrowserEnable, string extraJson) =>
        NuvaWebView.OpenUrl(url, ConvertToNuva(screenOrientation), fullScreenEnable, encryptEnable, extraJson, systemBrowserEnable);

    public string? GetEncodeUrl(string url) => NuvaWebView.GetEncodeUrl(url);
    public void CallJS(string jsonJsParam) => NuvaWebView.CallJS(jsonJsParam);

    public void OpenActivityCenter(string gameName, string actChannelId, string zoneId, string platformId, string partitionId, string roleId,
        int screenType, string extraJson) =>
        NuvaWebView.OpenActivityCenter(gameName, actChannelId, zoneId, platformId, partitionId, roleId, ConvertToNuva(screenType), extraJson);

    public void OpenGameDataAuthCenter(string url, int screenType, bool isFullScreen, string extraJson) =>
        NuvaWebView.OpenGameDataAuthCenter(url, ConvertToNuva(screenType), isFullScreen, extraJson);

    public void Close() => NuvaWebView.Close();

    public void OpenDeleteAccountUrl(string url, int screenType, bool isFullScreen, string extraJson) =>
        NuvaWebView.OpenDeleteAccountUrl(url, ConvertToNuva(screenType), isFullScreen, extraJson);

    public void SetPosition(int x, int y, int width, int height) => NuvaWebView.SetPosition(x, y, width, height);
}
