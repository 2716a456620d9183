using static Skarn.Nuva.NuvaAdapter;

namespace Skarn.Nuva;

/// <summary>Orientation of a web page above the game. Auto follows the device.</summary>
public enum NuvaWebViewOrientation { Auto = 1, Portrait, Landscape }

/// <summary>Response to a request about a web page, or a message from the page.</summary>
public sealed class NuvaWebViewRet : NuvaBaseRet
{
    public NuvaWebViewRet() { }
    public NuvaWebViewRet(string? json) : base(json) { }
    public NuvaWebViewRet(object? json) : base(json) { }

    /// <summary>Type of the message from the page. Not used by the game.</summary>
    [JsonProp("msgType")] public int MsgType { get; set; }

    /// <summary>The message from the page, as JSON.</summary>
    [JsonProp("msgJsonData")] public string? MsgJsonData { get; set; }

    /// <summary>How far the page in an embedded web view has loaded. Not used by the game.</summary>
    [JsonProp("embedProgress")] public float EmbedProgress { get; set; }

    /// <summary>URL of the page in an embedded web view.</summary>
    [JsonProp("embedUrl")] public string? EmbedUrl { get; set; }
}

/// <summary>Shows web pages above the game or in the browser. On a desktop always in the browser.</summary>
public static class NuvaWebView
{
    static NuvaEvent<NuvaWebViewRet> webView => App.Current.Shared<NuvaEvent<NuvaWebViewRet>>();

    /// <summary>
    /// Raised for responses about web pages, and for messages that a script in the open page sends. Some of these arrive on a
    /// thread of the native module. Never raised on a desktop.
    /// </summary>
    public static event OnNuvaRetEventHandler<NuvaWebViewRet> WebViewRetEvent
    {
        add => webView.Received += value;
        remove => webView.Received -= value;
    }

    /// <summary>
    /// Opens a web page above the game, or in the browser if isBrowser is true. On a desktop always opens the browser, and only
    /// url counts: a web address, or the file name of one of the game's own pages. isUseURLEcode: pass true to let the SDK encode
    /// url. extraJson: can be empty.
    /// </summary>
    public static void OpenUrl(string url, NuvaWebViewOrientation screenType, bool isFullScreen, bool isUseURLEcode, string extraJson,
        bool isBrowser) =>
        CallOperation("OpenUrl",
            $"OpenUrl url={url} screenType={screenType} isFullScreen={isFullScreen} isUseURLEcode={isUseURLEcode}"
            + $" extraJson={extraJson} isBrowser={isBrowser}",
            url, (int)screenType, isFullScreen, isUseURLEcode, extraJson, isBrowser);

    /// <summary>Moves and resizes the web page that is shown above the game. Not used by the game.</summary>
    public static void SetPosition(int x, int y, int width, int height) =>
        Call("SetPosition", $"SetPosition x = {x}, y = {y}, width = {width}, height = {height}", "setWebViewPositionAdapter", x, y, width, height);

    /// <summary>
    /// Opens the publisher's page with events and rewards above the game. Does nothing on a desktop. gameName and the IDs are
    /// passed on to the SDK. extraJson: can be empty. Not used by the game.
    /// </summary>
    public static void OpenActivityCenter(string gameName, string actChannelId, string zoneId, string platformId, string partitionId, string roleId,
        NuvaWebViewOrientation screenType, string extraJson) =>
        CallOperation("OpenActivityCenter",
            $"OpenActivityCenter gameName={gameName} actChannelId={actChannelId} zoneId={zoneId} platformId={platformId}"
            + $" roleId={roleId} screenType={screenType} extraJson={extraJson}",
            gameName, actChannelId, zoneId, platformId, partitionId, roleId, (int)screenType, extraJson);

    /// <summary>
    /// Opens a web page (url) on which the player allows the use of game data. On a desktop the page opens in the browser.
    /// extraJson: can be empty.
    /// </summary>
    public static void OpenGameDataAuthCenter(string url, NuvaWebViewOrientation screenType, bool isFullScreen, string extraJson) =>
        open("OpenGameDataAuthCenter", url, screenType, isFullScreen, extraJson);

    /// <summary>
    /// Opens a web page (url) on which the player can delete the account. On a desktop the page opens in the browser. extraJson:
    /// can be empty.
    /// </summary>
    public static void OpenDeleteAccountUrl(string url, NuvaWebViewOrientation screenType, bool isFullScreen, string extraJson) =>
        open("OpenDeleteAccountUrl", url, screenType, isFullScreen, extraJson);

    static void open(string operation, string url, NuvaWebViewOrientation screenType, bool isFullScreen, string extraJson) =>
        CallOperation(operation, $"{operation} url={url} screenType={screenType} isFullScreen={isFullScreen} extraJson={extraJson}",
            url, (int)screenType, isFullScreen, extraJson);

    /// <summary>
    /// Returns the URL in the encoding of the SDK's web pages. On a desktop all special characters are escaped, even : and /.
    /// Null if the call fails.
    /// </summary>
    public static string? GetEncodeUrl(string url) => CallOperation("GetEncodeUrl", "GetEncodeUrl url=" + url, url).ReadAndFreeText();

    /// <summary>Passes JSON to a script in the open web page. Does nothing on a desktop.</summary>
    public static void CallJS(string jsonJsParam) => CallOperation("CallJS", "CallJS jsonJsParam=" + jsonJsParam, jsonJsParam);

    /// <summary>Closes the web page above the game. Does nothing on a desktop.</summary>
    public static void Close() => CallOperation("Close", "Close");

    /// <summary>
    /// Decodes a response (json), or a message from a web page, and raises WebViewRetEvent with it. Throws if json isn't a JSON
    /// object.
    /// </summary>
    public static void OnWebViewRet(string? json) => webView.Receive("OnWebViewRet  json= ", json, "No callback for WebViewRetEvent !");
}
