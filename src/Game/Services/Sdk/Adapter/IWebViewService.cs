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
    /// landscape, otherwise automatic. encryptEnable: true to URL-encode the address.
    /// </summary>
    void OpenUrl(string url, int screenOrientation, bool fullScreenEnable, bool encryptEnable, bool systemBrowserEnable, string extraJson);

    /// <summary>
    /// Returns the URL in the encoding of the SDK's web pages. On a desktop all special characters are escaped, even : and /.
    /// Null if the call fails.
    /// </summary>
    string? GetEncodeUrl(string url);

    /// <summary>Passes JSON to a script in the open page. Does nothing on a desktop.</summary>
    void CallJS(string jsonJsParam);

    /// <summary>
    /// Opens the publisher's page with events and rewards. Does nothing on a desktop. gameName and the IDs are passed on to the
    /// SDK. screenType: 2 portrait, 3 landscape, otherwise automatic. extraJson: can be empty. Not used by the game.
    /// </summary>
    void OpenActivityCenter(string gameName, string actChannelId, string zoneId, string platformId, string partitionId, string roleId,
        int screenType, string extraJson);

    /// <summary>
    /// Opens a web page (url) on which the player allows the use of game data. On a desktop the page opens in the browser.
    /// screenType: 2 portrait, 3 landscape, otherwise automatic. extraJson: can be empty.
    /// </summary>
    void OpenGameDataAuthCenter(string url, int screenType, bool isFullScreen, string extraJson);

    /// <summary>Closes the page that is shown above the game. Does nothing on a desktop.</summary>
    void Close();

    /// <summary>
    /// Opens a web page (url) on which the player can delete the account. On a desktop the page opens in the browser. screenType:
    /// 2 portrait, 3 landscape, otherwise automatic. extraJson: can be empty.
    /// </summary>
    void OpenDeleteAccountUrl(string url, int screenType, bool isFullScreen, string extraJson);

    /// <summary>Moves and resizes the web page that is shown above the game. Not used by the game.</summary>
    void SetPosition(int x, int y, int width, int height);
}
