using static Skarn.Nuva.NuvaAdapter;

namespace Skarn.Nuva;

/// <summary>Response to a request about a view that shows a web page, or a message from that page.</summary>
public sealed class NuvaPxViewRet : NuvaBaseRet
{
    public NuvaPxViewRet() { }
    public NuvaPxViewRet(string? json) : base(json) { }
    public NuvaPxViewRet(object? json) : base(json) { }

    /// <summary>Number of the view, as CreatePxView has returned it.</summary>
    [JsonProp("viewId")] public int ViewId { get; set; }

    /// <summary>The message that a script in the page has sent, or null.</summary>
    [JsonProp("pageMessage")] public string? PageMessage { get; set; }
}

/// <summary>Shows web pages in rectangular views above the game. None of this is supported on a desktop.</summary>
public static class NuvaPxView
{
    const int NoView = -1;

    static NuvaEvent<NuvaPxViewRet> pxView => App.Current.Shared<NuvaEvent<NuvaPxViewRet>>();

    /// <summary>Raised with the result of each request about a view, and with messages from web pages.</summary>
    public static event OnNuvaRetEventHandler<NuvaPxViewRet> PxViewRetEvent { add => pxView.Received += value; remove => pxView.Received -= value; }

    /// <summary>Creates a view and returns its number, or -1 if that fails. AddView puts the view on the screen. Always -1 on a desktop.</summary>
    public static int CreatePxView() => Try("CreatePxView", NoView, static () => Module.Call("createViewAdapter").Int);

    /// <summary>
    /// Moves a view. The response arrives in PxViewRetEvent; on a desktop it is always NOT_SUPPORT. left, top: position of its
    /// upper left corner, in pixels of the screen. viewId: the number that CreatePxView has returned.
    /// </summary>
    public static void SetPosition(int viewId, int left, int top) => CallOperation("SetPosition", null, viewId, left, top);

    /// <summary>
    /// Changes the size of a view, in pixels of the screen. The response arrives in PxViewRetEvent; on a desktop it is always
    /// NOT_SUPPORT. viewId: the number that CreatePxView has returned.
    /// </summary>
    public static void SetSize(int viewId, int width, int height) => CallOperation("SetSize", null, viewId, width, height);

    /// <summary>
    /// Puts a view on the screen. The response arrives in PxViewRetEvent; on a desktop it is always NOT_SUPPORT. viewId: the
    /// number that CreatePxView has returned.
    /// </summary>
    public static void AddView(int viewId) => CallOperation("AddView", null, viewId);

    /// <summary>
    /// Loads a web page into a view. The response arrives in PxViewRetEvent; on a desktop it is always NOT_SUPPORT. viewId: the
    /// number that CreatePxView has returned.
    /// </summary>
    public static void LoadUrl(int viewId, string url) => CallOperation("LoadUrl", null, viewId, url);

    /// <summary>
    /// Shows or hides a view. The response arrives in PxViewRetEvent; on a desktop it is always NOT_SUPPORT. viewId: the number
    /// that CreatePxView has returned.
    /// </summary>
    public static void SetVisibility(int viewId, bool visible) => CallOperation("SetVisibility", null, viewId, visible);

    /// <summary>Returns whether a view is visible. viewId: the number that CreatePxView has returned. Always false on a desktop.</summary>
    public static bool IsVisible(int viewId) => CallOperation("IsVisible", null, viewId).IsTrue;

    /// <summary>
    /// Removes a view from the screen. The response arrives in PxViewRetEvent; on a desktop it is always NOT_SUPPORT. viewId: the
    /// number that CreatePxView has returned.
    /// </summary>
    public static void RemoveView(int viewId) => CallOperation("RemoveView", null, viewId);

    /// <summary>Decodes a response (json) of the SDK and raises PxViewRetEvent with it. Throws if json isn't a JSON object.</summary>
    public static void OnPxViewRet(string? json) => pxView.Receive("OnPxViewRet  json= ", json, "No callback for PxViewRetEvent !");
}
