using static Skarn.Nuva.NuvaAdapter;

namespace Skarn.Nuva;

/// What became of a view, or what its page has to say.
public sealed class NuvaPxViewRet : NuvaBaseRet
{
    public NuvaPxViewRet() { }
    public NuvaPxViewRet(string? json) : base(json) { }
    public NuvaPxViewRet(object? json) : base(json) { }

    [JsonProp("viewId")] public int ViewId { get; set; }
    [JsonProp("pageMessage")] public string? PageMessage { get; set; }
}

/// Web pages in boxes over the game, counted in pixels of the screen.
public static class NuvaPxView
{
    const int NoView = -1;

    static NuvaEvent<NuvaPxViewRet> pxView => App.Current.Shared<NuvaEvent<NuvaPxViewRet>>();

    public static event OnNuvaRetEventHandler<NuvaPxViewRet> PxViewRetEvent { add => pxView.Heard += value; remove => pxView.Heard -= value; }

    /// The number of the new view.
    public static int CreatePxView() => Try("CreatePxView", NoView, static () => Module.Call("createViewAdapter").Int);

    public static void SetPosition(int viewId, int left, int top) => Ask("SetPosition", null, viewId, left, top);
    public static void SetSize(int viewId, int width, int height) => Ask("SetSize", null, viewId, width, height);
    public static void AddView(int viewId) => Ask("AddView", null, viewId);
    public static void LoadUrl(int viewId, string url) => Ask("LoadUrl", null, viewId, url);
    public static void SetVisibility(int viewId, bool visible) => Ask("SetVisibility", null, viewId, visible);
    public static bool IsVisible(int viewId) => Ask("IsVisible", null, viewId).IsTrue;
    public static void RemoveView(int viewId) => Ask("RemoveView", null, viewId);

    public static void OnPxViewRet(string? json) => pxView.Answer("OnPxViewRet  json= ", json, "No callback for PxViewRetEvent !");
}
