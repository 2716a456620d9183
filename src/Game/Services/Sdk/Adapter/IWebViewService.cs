namespace Pello;

/// Shows pages of text. A screen is any (0), upright (2) or lying (3).
public interface IWebViewService
{
    event OnResultHandler<PelloWebViewRet> WebViewRetEvents;

    void OpenUrl(string url, int screenOrientation, bool fullScreenEnable, bool encryptEnable, bool systemBrowserEnable, string extraJson);
    string? GetEncodeUrl(string url);
    void CallJS(string jsonJsParam);
    void OpenActivityCenter(string gameName, string actChannelId, string zoneId, string platformId, string partitionId, string roleId,
        int screenType, string extraJson);
    void OpenGameDataAuthCenter(string url, int screenType, bool isFullScreen, string extraJson);
    void Close();
    void OpenDeleteAccountUrl(string url, int screenType, bool isFullScreen, string extraJson);
    void SetPosition(int x, int y, int width, int height);
}
