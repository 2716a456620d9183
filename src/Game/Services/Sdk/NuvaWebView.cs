using static Skarn.Nuva.NuvaAdapter;

namespace Skarn.Nuva;

public enum NuvaWebViewOrientation { Auto = 1, Portrait, Landscape }

/// <summary>Response to a request about a web page, or a message from the page.</summary>
public sealed class NuvaWebViewRet : NuvaBaseRet
{
    public NuvaWebViewRet() { }
    public NuvaWebViewRet(string? json) : base(json) { }
    public NuvaWebViewRet(object? json) : base(json) { }

    [JsonProp("msgType")] public int MsgType { get; set; }
    [JsonProp("msgJsonData")] public string? MsgJsonData { get; set; }
    [JsonProp("embedProgress")] public float EmbedProgress { get; set; }
    [JsonProp("embedUrl")] public string? EmbedUrl { get; set; }
}

/// <summary>Shows web pages above the game or in the browser.</summary>
public static class NuvaWebView
{
    static NuvaEvent<NuvaWebViewRet> webView => App.Current.Shared<NuvaEvent<NuvaWebViewRet>>();

    /// <summary>Raised for responses and for messages from the page. Calls by a script in the page arrive on a thread of the native module.</summary>
    public static event OnNuvaRetEventHandler<NuvaWebViewRet> WebViewRetEvent
    {
        add => webView.Received += value;
        remove => webView.Received -= value;
    }

    /// <summary>
    /// Opens a web page above the game or, if isBrowser is true, in the device's browser. With
    /// isUseURLEcode the SDK encodes the address.
    /// </summary>
    public static void OpenUrl(string url, NuvaWebViewOrientation screenType, bool isFullScreen, bool isUseURLEcode, string extraJson,
        bool isBrowser) =>
        CallOperation("OpenUrl",
            $"OpenUrl url={url} screenType={screenType} isFullScreen={isFullScreen} isUseURLEcode={isUseURLEcode}"
            + $" extraJson={extraJson} isBrowser={isBrowser}",
            url, (int)screenType, isFullScreen, isUseURLEcode, extraJson, isBrowser);

    public static void SetPosition(int x, int y, int width, int height) =>
        Call("SetPosition", $"SetPosition x = {x}, y = {y}, width = {width}, height = {height}", "setWebViewPositionAdapter", x, y, width, height);

    public static void OpenActivityCenter(string gameName, string actChannelId, string zoneId, string platformId, string partitionId, string roleId,
        NuvaWebViewOrientation screenType, string extraJson) =>
        CallOperation("OpenActivityCenter",
            $"OpenActivityCenter gameName={gameName} actChannelId={actChannelId} zoneId={zoneId} platformId={platformId}"
            + $" roleId={roleId} screenType={screenType} extraJson={extraJson}",
            gameName, actChannelId, zoneId, platformId, partitionId, roleId, (int)screenType, extraJson);

    public static void OpenGameDataAuthCenter(string url, NuvaWebViewOrientation screenType, bool isFullScreen, string extraJson) =>
        open("OpenGameDataAuthCenter", url, screenType, isFullScreen, extraJson);

    public static void OpenDeleteAccountUrl(string url, NuvaWebViewOrientation screenType, bool isFullScreen, string extraJson) =>
        open("OpenDeleteAccountUrl", url, screenType, isFullScreen, extraJson);

    static void open(string operation, string url, NuvaWebViewOrientation screenType, bool isFullScreen, string extraJson) =>
        CallOperation(operation, $"{operation} url={url} screenType={screenType} isFullScreen={isFullScreen} extraJson={extraJson}",
            url, (int)screenType, isFullScreen, extraJson);

    public static string? GetEncodeUrl(string url) => CallOperation("GetEncodeUrl", "GetEncodeUrl url=" + url, url).TakeText();
    public static void CallJS(string jsonJsParam) => CallOperation("CallJS", "CallJS jsonJsParam=" + jsonJsParam, jsonJsParam);
    public static void Close() => CallOperation("Close", "Close");

    public static void OnWebViewRet(string? json) => webView.Receive("OnWebViewRet  json= ", json, "No callback for WebViewRetEvent !");
}
