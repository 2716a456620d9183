namespace Pello;

/// <summary>Response about a deep link, a short URL or a recovered guest account.</summary>
public sealed class PelloToolsResult : PelloBaseResult
{
    /// <summary>The deep link that was opened, or the short URL that was requested.</summary>
    [Label("link")] public string? Link { get; set; }

    /// <summary>Always empty: the mobile SDK provides only Link.</summary>
    [Label("url")] public string? Url { get; set; }

    /// <summary>Returns the values of this response, then those that all responses have, for the log.</summary>
    public override string ToString() => $" PelloToolsResult:{{\n{FormatValues(GetType())}}}\n{Base}\n";
}

/// <summary>Tells whether the carrier charges for the game's data.</summary>
public sealed class PelloToolsFreeFlowInfo : PelloRecord
{
    /// <summary>IP addresses that the SDK gives. Not used by the game.</summary>
    [Label("ipAll")] public string? IPAll { get; set; }

    /// <summary>An IP address that the SDK gives. Not used by the game.</summary>
    [Label("ipConnect")] public string? IPConnect { get; set; }

    /// <summary>Whether the player pays for the game's network traffic, as a number that only the SDK understands. Not used by the game.</summary>
    [Label("isFree")] public int ISFree { get; set; }

    /// <summary>A number with a meaning that only the SDK knows. Not used by the game.</summary>
    [Label("ccType")] public int CCType { get; set; }

    /// <summary>Returns the values and the name of this class, for the log.</summary>
    public override string ToString() => $" PelloToolsFreeFlowInfo:{{\n{FormatValues(GetType())}}}\n{GetType()}\n";
}

/// <summary>Response to GetFreeFlowInfo: whether the player pays the mobile carrier for the game's network traffic.</summary>
public sealed class PelloToolsFreeFlowResult : PelloBaseResult
{
    /// <summary>Tells whether the player pays for the game's network traffic. Null if the response doesn't contain that.</summary>
    [Label("textInfo")] public PelloToolsFreeFlowInfo? FreeFlowInfo { get; set; }
}

/// <summary>Response to QueryDeviceLevel: how powerful the device is. The mobile SDK doesn't support this request.</summary>
public sealed class PelloDeviceLevelResult : PelloBaseResult
{
    /// <summary>How powerful the device is. Always 0, because the mobile SDK doesn't support QueryDeviceLevel.</summary>
    [Label("device_level")] public int DeviceLevel { get; set; }
}

/// <summary>Response to QueryIpByHost: the IP addresses of a host. The mobile SDK doesn't support this request.</summary>
public sealed class PelloDNSResult : PelloBaseResult
{
    /// <summary>The host's IPv4 address. Always null, because the mobile SDK doesn't support QueryIpByHost.</summary>
    [Label("v4")] public string? V4 { get; set; }

    /// <summary>The host's IPv6 address. Always null, because the mobile SDK doesn't support QueryIpByHost.</summary>
    [Label("v6")] public string? V6 { get; set; }

    /// <summary>Name of the host. Always null, because the mobile SDK doesn't support QueryIpByHost.</summary>
    [Label("host")] public string? Host { get; set; }
}

/// <summary>Response to StartDetectNetwork: response times of the network. The mobile SDK doesn't support this request, so all are 0.</summary>
public sealed class PelloDetectNetworkResult : PelloBaseResult
{
    /// <summary>A response time of the network. Always 0, because the mobile SDK doesn't support StartDetectNetwork.</summary>
    [Label("internet_router_time")] public double Internet_router_time { get; set; }

    /// <summary>A response time of the network. Always 0, because the mobile SDK doesn't support StartDetectNetwork.</summary>
    [Label("local_router_time")] public double Local_router_time { get; set; }

    /// <summary>A response time of the network. Always 0, because the mobile SDK doesn't support StartDetectNetwork.</summary>
    [Label("internet_delay")] public int Internet_delay { get; set; }
}

/// <summary>
/// A rectangle on the screen, for the response to LoadCutoutData. Never created, because the mobile SDK doesn't support that
/// request.
/// </summary>
public sealed class PelloCutoutRect(int top, int bottom, int left, int right) : PelloRecord
{
    /// <summary>Upper edge of the rectangle. Never set, because the mobile SDK doesn't support LoadCutoutData.</summary>
    [Label("top")] public int Top { get; set; } = top;
    [Label("bottom")] public int Bottom { get; set; } = bottom;

    /// <summary>Left edge of the rectangle. Never set, because the mobile SDK doesn't support LoadCutoutData.</summary>
    [Label("left")] public int Left { get; set; } = left;

    /// <summary>Right edge of the rectangle. Never set, because the mobile SDK doesn't support LoadCutoutData.</summary>
    [Label("right")] public int Right { get; set; } = right;
}

/// <summary>
/// Response to LoadCutoutData: the parts of the screen that are covered, for example by the camera. The mobile SDK doesn't
/// support this request.
/// </summary>
public sealed class PelloCutoutInfo : PelloBaseResult
{
    /// <summary>Whether a part of the screen is covered. Always false, because the mobile SDK doesn't support LoadCutoutData.</summary>
    [Label("hasCutout")] public bool HasCutout { get; set; }

    /// <summary>Whether the device itself hides the covered part. Always false, because the mobile SDK doesn't support LoadCutoutData.</summary>
    [Label("isCutoutHidden")] public bool IsCutoutHidden { get; set; }

    /// <summary>Height of the screen. Always 0, because the mobile SDK doesn't support LoadCutoutData.</summary>
    [Label("screenHeight")] public int ScreenHeight { get; set; }

    /// <summary>Width of the screen. Always 0, because the mobile SDK doesn't support LoadCutoutData.</summary>
    [Label("screenWidth")] public int ScreenWidth { get; set; }

    /// <summary>Height of the status bar. Always 0, because the mobile SDK doesn't support LoadCutoutData.</summary>
    [Label("statusBarHeight")] public int StatusBarHeight { get; set; }

    /// <summary>The parts of the screen that are covered. Always null, because the mobile SDK doesn't support LoadCutoutData.</summary>
    [Label("cutoutRects")] public List<PelloCutoutRect>? CutoutRects { get; set; }

    /// <summary>The largest area without a covered part. Always null, because the mobile SDK doesn't support LoadCutoutData.</summary>
    [Label("safeArea")] public PelloCutoutRect? SafeArea { get; set; }
}

/// <summary>Response to a request about a web page, or a message from the page.</summary>
public sealed class PelloWebViewRet : PelloBaseResult
{
    /// <summary>Type of the message from the page, as a number that only the SDK understands. Not used by the game.</summary>
    [Label("msgType")] public int MsgType { get; set; }

    /// <summary>The message from the page, as JSON.</summary>
    [Label("msgJsonData")] public string? MsgJsonData { get; set; }

    /// <summary>How far the page in an embedded web view has loaded, on a scale that the SDK defines. Not used by the game.</summary>
    [Label("embedProgress")] public float EmbedProgress { get; set; }

    /// <summary>URL of the page that EmbedProgress is about. Not used by the game.</summary>
    [Label("embedUrl")] public string? EmbedUrl { get; set; }
}
