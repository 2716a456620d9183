namespace Pello;

/// <summary>Response about a deep link, a short URL or a recovered guest account.</summary>
public sealed class PelloToolsResult : PelloBaseResult
{
    /// <summary>The deep link or the short URL that was requested.</summary>
    [Label("link")] public string? Link { get; set; }

    /// <summary>Always empty: the mobile SDK provides only Link.</summary>
    [Label("url")] public string? Url { get; set; }

    public override string ToString() => $" PelloToolsResult:{{\n{Values(GetType())}}}\n{Base}\n";
}

/// <summary>Tells whether the carrier charges for the game's data.</summary>
public sealed class PelloToolsFreeFlowInfo : PelloRecord
{
    /// <summary>IP addresses, as the SDK gives them. The game doesn't read them.</summary>
    [Label("ipAll")] public string? IPAll { get; set; }

    /// <summary>IP address, as the SDK gives it. The game doesn't read it.</summary>
    [Label("ipConnect")] public string? IPConnect { get; set; }

    /// <summary>Whether the game's data is free of charge, as a number of the SDK.</summary>
    [Label("isFree")] public int ISFree { get; set; }

    /// <summary>A number that the SDK defines. The game doesn't read it.</summary>
    [Label("ccType")] public int CCType { get; set; }

    public override string ToString() => $" PelloToolsFreeFlowInfo:{{\n{Values(GetType())}}}\n{GetType()}\n";
}

/// <summary>Response to GetFreeFlowInfo: whether the carrier charges for the game's data.</summary>
public sealed class PelloToolsFreeFlowResult : PelloBaseResult
{
    /// <summary>Whether the carrier charges for the game's data. Null if the response doesn't say it.</summary>
    [Label("textInfo")] public PelloToolsFreeFlowInfo? FreeFlowInfo { get; set; }
}

/// <summary>Response to QueryDeviceLevel: how powerful the device is. The mobile SDK doesn't support this request.</summary>
public sealed class PelloDeviceLevelResult : PelloBaseResult
{
    /// <summary>How powerful the device is. Always 0, because the mobile SDK doesn't support the request.</summary>
    [Label("device_level")] public int DeviceLevel { get; set; }
}

/// <summary>Response to QueryIpByHost: the IP addresses of a host. The mobile SDK doesn't support this request.</summary>
public sealed class PelloDNSResult : PelloBaseResult
{
    /// <summary>The IPv4 address.</summary>
    [Label("v4")] public string? V4 { get; set; }

    /// <summary>The IPv6 address.</summary>
    [Label("v6")] public string? V6 { get; set; }

    /// <summary>Name of the host.</summary>
    [Label("host")] public string? Host { get; set; }
}

/// <summary>Response to StartDetectNetwork: response times of the network. The mobile SDK doesn't support this request, so all are 0.</summary>
public sealed class PelloDetectNetworkResult : PelloBaseResult
{
    /// <summary>Always 0, because the mobile SDK doesn't support StartDetectNetwork.</summary>
    [Label("internet_router_time")] public double Internet_router_time { get; set; }

    /// <summary>Always 0, because the mobile SDK doesn't support StartDetectNetwork.</summary>
    [Label("local_router_time")] public double Local_router_time { get; set; }

    /// <summary>Always 0, because the mobile SDK doesn't support StartDetectNetwork.</summary>
    [Label("internet_delay")] public int Internet_delay { get; set; }
}

/// <summary>A rectangle on the screen, by the positions of its four edges.</summary>
public sealed class PelloCutoutRect(int top, int bottom, int left, int right) : PelloRecord
{
    [Label("top")] public int Top { get; set; } = top;
    [Label("bottom")] public int Bottom { get; set; } = bottom;
    [Label("left")] public int Left { get; set; } = left;
    [Label("right")] public int Right { get; set; } = right;
}

/// <summary>
/// Response to LoadCutoutData: the parts of the screen that are covered, for example by the camera. The mobile SDK doesn't
/// support this request.
/// </summary>
public sealed class PelloCutoutInfo : PelloBaseResult
{
    /// <summary>True if a part of the screen is covered.</summary>
    [Label("hasCutout")] public bool HasCutout { get; set; }

    /// <summary>True if the device itself hides the covered part.</summary>
    [Label("isCutoutHidden")] public bool IsCutoutHidden { get; set; }

    [Label("screenHeight")] public int ScreenHeight { get; set; }
    [Label("screenWidth")] public int ScreenWidth { get; set; }
    [Label("statusBarHeight")] public int StatusBarHeight { get; set; }

    /// <summary>The parts of the screen that are covered.</summary>
    [Label("cutoutRects")] public List<PelloCutoutRect>? CutoutRects { get; set; }

    /// <summary>The largest area without a covered part.</summary>
    [Label("safeArea")] public PelloCutoutRect? SafeArea { get; set; }
}

/// <summary>Response to a request about a web page, or a message from the page.</summary>
public sealed class PelloWebViewRet : PelloBaseResult
{
    /// <summary>Type of the message from the page, as a number of the SDK.</summary>
    [Label("msgType")] public int MsgType { get; set; }

    /// <summary>The message from the page, as JSON.</summary>
    [Label("msgJsonData")] public string? MsgJsonData { get; set; }

    /// <summary>How much of an embedded page is loaded, as the SDK gives it.</summary>
    [Label("embedProgress")] public float EmbedProgress { get; set; }

    /// <summary>URL of the embedded page that is loading.</summary>
    [Label("embedUrl")] public string? EmbedUrl { get; set; }
}
