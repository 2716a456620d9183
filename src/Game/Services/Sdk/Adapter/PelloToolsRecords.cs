namespace Pello;

/// Answers a deep link, a short address or the recovery of a guest.
public sealed class PelloToolsResult : PelloBaseResult
{
    [Label("link")] public string? Link { get; set; }
    [Label("url")] public string? Url { get; set; }

    public override string ToString() => $" PelloToolsResult:{{\n{Values(GetType())}}}\n{Base}\n";
}

/// Whether the carrier charges for the game's data.
public sealed class PelloToolsFreeFlowInfo : PelloRecord
{
    [Label("ipAll")] public string? IPAll { get; set; }
    [Label("ipConnect")] public string? IPConnect { get; set; }
    [Label("isFree")] public int ISFree { get; set; }
    [Label("ccType")] public int CCType { get; set; }

    public override string ToString() => $" PelloToolsFreeFlowInfo:{{\n{Values(GetType())}}}\n{GetType()}\n";
}

public sealed class PelloToolsFreeFlowResult : PelloBaseResult
{
    [Label("textInfo")] public PelloToolsFreeFlowInfo? FreeFlowInfo { get; set; }
}

public sealed class PelloDeviceLevelResult : PelloBaseResult
{
    [Label("device_level")] public int DeviceLevel { get; set; }
}

/// The addresses of a host.
public sealed class PelloDNSResult : PelloBaseResult
{
    [Label("v4")] public string? V4 { get; set; }
    [Label("v6")] public string? V6 { get; set; }
    [Label("host")] public string? Host { get; set; }
}

/// How long the network takes.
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

/// What the frame of the screen covers.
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

public sealed class PelloWebViewRet : PelloBaseResult
{
    [Label("msgType")] public int MsgType { get; set; }
    [Label("msgJsonData")] public string? MsgJsonData { get; set; }
    [Label("embedProgress")] public float EmbedProgress { get; set; }
    [Label("embedUrl")] public string? EmbedUrl { get; set; }
}
