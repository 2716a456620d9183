namespace Pello;

/// <summary>Shows web pages above the game or in the browser. On a desktop always in the browser.</summary>
public interface IWebViewService
{
    /// <summary>
    /// Raised for responses about web pages, and for messages that a script in the open page sends. Some of these arrive on a
    /// thread of the native module. Never raised on a desktop.
    /// </summary>
    event OnResultHandler<PelloWebViewRet> WebViewRetEvents;

    /// <summary>
    /// Opens a web page above the game, or in the browser if systemBrowserEnable is true. screenOrientation: 2 portrait, 3
    /// landscape, otherwise automatic. encryptEnable: whether the SDK encodes the URL. On a desktop the browser always opens, and
    /// only url counts: a web address, or the file name of one of the game's own pages.
    /// </summary>
    void OpenUrl(string url, int screenOrientation, bool fullScreenEnable, bool encryptEnable, bool systemBrowserEnable, string extraJson);

    /// <summary>
    /// Returns the URL as the SDK encodes it for its pages; on a desktop with all special characters escaped, also : and /. Null
    /// if the call fails.
    /// </summary>
    string? GetEncodeUrl(string url);

    /// <summary>Passes JSON to a script in the open page. Does nothing on a desktop.</summary>
    void CallJS(string jsonJsParam);

    /// <summary>
    /// Opens the publisher's page with events and rewards. The SDK defines the meaning of the name and the IDs. screenType: 2
    /// portrait, 3 landscape, otherwise automatic. Does nothing on a desktop.
    /// </summary>
    void OpenActivityCenter(string gameName, string actChannelId, string zoneId, string platformId, string partitionId, string roleId,
        int screenType, string extraJson);

    /// <summary>
    /// Opens a web page (url) on which the player allows the use of game data. screenType: 2 portrait, 3 landscape, otherwise
    /// automatic. On a desktop the page opens in the browser.
    /// </summary>
    void OpenGameDataAuthCenter(string url, int screenType, bool isFullScreen, string extraJson);

    /// <summary>Closes the page that is shown above the game. Does nothing on a desktop.</summary>
    void Close();

    /// <summary>
    /// Opens a web page (url) on which the player can delete the account. screenType: 2 portrait, 3 landscape, otherwise
    /// automatic. On a desktop the page opens in the browser.
    /// </summary>
    void OpenDeleteAccountUrl(string url, int screenType, bool isFullScreen, string extraJson);

    /// <summary>
    /// Moves and resizes the web page that is shown above the game. The SDK defines the unit, and the point from which x and y
    /// are measured. Does nothing on a desktop.
    /// </summary>
    void SetPosition(int x, int y, int width, int height);
}
