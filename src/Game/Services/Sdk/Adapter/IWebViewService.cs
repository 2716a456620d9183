namespace Pello;

/// <summary>Shows web pages above the game or in the browser.</summary>
public interface IWebViewService
{
    event OnResultHandler<PelloWebViewRet> WebViewRetEvents;

    /// <summary>Opens a web page. screenOrientation: 2 portrait, 3 landscape, otherwise automatic.</summary>
    void OpenUrl(string url, int screenOrientation, bool fullScreenEnable, bool encryptEnable, bool systemBrowserEnable, string extraJson);

    string? GetEncodeUrl(string url);
    void CallJS(string jsonJsParam);

    /// <summary>Opens the publisher's activity center. screenType: 2 portrait, 3 landscape, otherwise automatic.</summary>
    void OpenActivityCenter(string gameName, string actChannelId, string zoneId, string platformId, string partitionId, string roleId,
        int screenType, string extraJson);

    /// <summary>Opens a page on which the player allows the use of game data. screenType: 2 portrait, 3 landscape, otherwise automatic.</summary>
    void OpenGameDataAuthCenter(string url, int screenType, bool isFullScreen, string extraJson);

    void Close();

    /// <summary>Opens a page for deleting the account. screenType: 2 portrait, 3 landscape, otherwise automatic.</summary>
    void OpenDeleteAccountUrl(string url, int screenType, bool isFullScreen, string extraJson);

    void SetPosition(int x, int y, int width, int height);
}
