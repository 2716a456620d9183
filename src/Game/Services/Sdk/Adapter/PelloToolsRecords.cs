namespace Pello;

/// <summary>Response about a deep link, a short URL or a recovered guest account.</summary>
public sealed class PelloToolsResult : PelloBaseResult
{
    [Label("link")] public string? Link { get; set; }
    [Label("url")] public string? Url { get; set; }

    public override string ToString() => $" PelloToolsResult:{{\n{Values(GetType())}}}\n{Base}\n";
}

/// <summary>Tells whether the carrier charges for the game's data.</summary>
public sealed class PelloToolsFreeFlowInfo : PelloRecord
{
    [Label("ipAll")] public string? IPAll { get; set; }
    [Label("ipConnect")] public string? IPConnect { get; set; }
    [Label("isFree")] public int ISFree { get; set; }
    [Label("ccType")] public int CCType { get; set; }

    public override string ToString() => $" PelloToolsFreeFlowInfo:{{\n{Values(GetType())}}}\n{GetType()}\n";
}

/// <summary>Response to GetFreeFlowInfo: whether the carrier charges for the game's data.</summary>
public sealed class PelloToolsFreeFlowResult : PelloBaseResult
{
    [Label("textInfo")] public PelloToolsFreeFlowInfo? FreeFlowInfo { get; set; }
}

/// <summary>Response to QueryDeviceLevel.</summary>
public sealed class PelloDeviceLevelResult : PelloBaseResult
{
    [Label("device_level")] public int DeviceLevel { get; set; }
}

/// <summary>IP addresses of a host.</summary>
public sealed class PelloDNSResult : PelloBaseResult
{
    [Label("v4")] public string? V4 { get; set; }
    [Label("v6")] public string? V6 { get; set; }
    [Label("host")] public string? Host { get; set; }
}

/// <summary>Response times of the network.</summary>
public sealed class PelloDetectNetworkResult : PelloBaseResult
{
    [Label("internet_router_time")] public double Internet_router_time { get; set; }
    [Label("local_router_time")] public double Local_router_time { get; set; }
    [Label("internet_delay")] public int Internet_delay { get; set; }
}

public sealed class PelloCutoutRect(int top, int bottom, int left, int right) : PelloRecord
{
    [Label("top")] public int Top { get; set; } = top;
    [Label("bottom")] public int Bottom { get; set; } = bottom;
    [Label("left")] public int Left { get; set; } = left;
    [Label("right")] public int Right { get; set; } = right;
}

/// <summary>The parts of the screen that are covered, for example by the camera, and the area that is safe to use.</summary>
public sealed class PelloCutoutInfo : PelloBaseResult
{
    [Label("hasCutout")] public bool HasCutout { get; set; }
    [Label("isCutoutHidden")] public bool IsCutoutHidden { get; set; }
    [Label("screenHeight")] public int ScreenHeight { get; set; }
    [Label("screenWidth")] public int ScreenWidth { get; set; }
    [Label("statusBarHeight")] public int StatusBarHeight { get; set; }
    [Label("cutoutRects")] public List<PelloCutoutRect>? CutoutRects { get; set; }
    [Label("safeArea")] public PelloCutoutRect? SafeArea { get; set; }
}

/// <summary>Response to a request about a web page, or a message from the page.</summary>
public sealed class PelloWebViewRet : PelloBaseResult
{
    [Label("msgType")] public int MsgType { get; set; }
    [Label("msgJsonData")] public string? MsgJsonData { get; set; }
    [Label("embedProgress")] public float EmbedProgress { get; set; }
    [Label("embedUrl")] public string? EmbedUrl { get; set; }
}
