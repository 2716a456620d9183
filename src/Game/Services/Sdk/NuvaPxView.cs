using static Skarn.Nuva.NuvaAdapter;

namespace Skarn.Nuva;

/// <summary>Response to a request about a view, or a message from its web page.</summary>
public sealed class NuvaPxViewRet : NuvaBaseRet
{
    public NuvaPxViewRet() { }
    public NuvaPxViewRet(string? json) : base(json) { }
    public NuvaPxViewRet(object? json) : base(json) { }

    [JsonProp("viewId")] public int ViewId { get; set; }
    [JsonProp("pageMessage")] public string? PageMessage { get; set; }
}

/// <summary>Shows web pages in rectangular views above the game.</summary>
public static class NuvaPxView
{
    const int NoView = -1;

    static NuvaEvent<NuvaPxViewRet> pxView => App.Current.Shared<NuvaEvent<NuvaPxViewRet>>();

    public static event OnNuvaRetEventHandler<NuvaPxViewRet> PxViewRetEvent { add => pxView.Received += value; remove => pxView.Received -= value; }

    /// <summary>Creates a view and returns its number, or -1 if that fails.</summary>
    public static int CreatePxView() => Try("CreatePxView", NoView, static () => Module.Call("createViewAdapter").Int);

    /// <summary>Moves a view. The position is in pixels of the screen.</summary>
    public static void SetPosition(int viewId, int left, int top) => CallOperation("SetPosition", null, viewId, left, top);

    /// <summary>Changes the size of a view, in pixels of the screen.</summary>
    public static void SetSize(int viewId, int width, int height) => CallOperation("SetSize", null, viewId, width, height);

    public static void AddView(int viewId) => CallOperation("AddView", null, viewId);
    public static void LoadUrl(int viewId, string url) => CallOperation("LoadUrl", null, viewId, url);
    public static void SetVisibility(int viewId, bool visible) => CallOperation("SetVisibility", null, viewId, visible);
    public static bool IsVisible(int viewId) => CallOperation("IsVisible", null, viewId).IsTrue;
    public static void RemoveView(int viewId) => CallOperation("RemoveView", null, viewId);

    public static void OnPxViewRet(string? json) => pxView.Receive("OnPxViewRet  json= ", json, "No callback for PxViewRetEvent !");
}
