using System.Globalization;
using System.Runtime.InteropServices;
using System.Text;
using static Skarn.Nuva.NuvaMethodNameID;

namespace Skarn.Nuva;

/// <summary>
/// Handler for a response that is still JSON. methodId: the request, one of NuvaMethodNameID. Returns details for a crash report
/// if the native module requests them, otherwise an empty text.
/// </summary>
public delegate string NuvaRetJsonEventHandler(int methodId, string? jsonstr);

/// <summary>A response of the native module that isn't decoded yet, with the number of its request.</summary>
public sealed class RetArgsWrapper(int methodId, string? retJson)
{
    /// <summary>Number of the request, one of NuvaMethodNameID.</summary>
    public int MethodId => methodId;

    /// <summary>The response as JSON.</summary>
    public string? RetJson => retJson;
}

/// <summary>
/// Receives the responses of the mobile SDK on any thread and handles them on the main thread, one in each frame. A few are
/// handled immediately.
/// </summary>
public sealed class NuvaMessageCenter : Component, ITextListener
{
    const string Separator = "@&@";

    [UnmanagedFunctionPointer(CallingConvention.Cdecl)]
    delegate nint NativeHandler(int methodId, nint json);

    sealed class State
    {
        /// <summary>The only instance, or null until it is first needed.</summary>
        public NuvaMessageCenter? instance;

        /// <summary>JSON of the account with which another app has opened the game. Null or empty if there is none.</summary>
        public volatile string? wakeUpLoginRet;

        /// <summary>Guards resultQueue.</summary>
        public readonly Lock queueLock = new();

        /// <summary>Responses that wait to be handled on the main thread, one in each frame.</summary>
        public readonly Queue<RetArgsWrapper> resultQueue = new(10);

        /// <summary>The callback for responses. Kept here because the native module may call it at any time.</summary>
        public NativeHandler? handler;
    }

    static State state => App.Current.Shared<State>();

    /// <summary>The only instance, created when it is first needed.</summary>
    public static NuvaMessageCenter Instance
    {
        get
        {
            if (state.instance.Exists()) return state.instance;
            var home = new SceneObject(nameof(NuvaMessageCenter));
            state.instance = home.Add<NuvaMessageCenter>();
            App.Current.Scenes.MakePersistent(home);
            NuvaLog.Log("NuvaMessageCenter  instance=" + state.instance);
            return state.instance;
        }
    }

    /// <summary>Passes the callback for responses to the native module, which can respond from now on. Nuva.Init calls this.</summary>
    public void Init()
    {
        var app = App.Current;
        NuvaRetJsonEventHandler handler = OnNuvaRet;
        state.handler = (methodId, json) => app.RunAsCurrent(() => NativeText.Allocate(guarded(handler, methodId, NativeText.Read(json))));
        NuvaAdapter.Module.Call("setEngineCallback", Marshal.GetFunctionPointerForDelegate(state.handler));
        NuvaLog.Log("The result callback is set.");
    }

    // Exceptions must not reach the native module.
    static string guarded(NuvaRetJsonEventHandler handler, int methodId, string? json)
    {
        try
        {
            return handler(methodId, json);
        }
        catch (Exception fault)
        {
            NuvaLog.LogError(fault.Message + "   \n" + fault.StackTrace);
            return "";
        }
    }

    /// <summary>
    /// Receives a response of the native module. methodId: the request, one of NuvaMethodNameID. ret: the response as JSON. Most
    /// responses are handled later on the main thread, a few at once on the calling thread. Returns details for a crash report if
    /// the module requests them, otherwise an empty text.
    /// </summary>
    public static string OnNuvaRet(int methodId, string? ret)
    {
        var response = new RetArgsWrapper(methodId, ret);
        NuvaLog.Log($"OnNuvaRet, the methodId is ( {methodId} )");
        switch ((NuvaMethodNameID)methodId)
        {
            case LOGIN_GETLOGINRESULT:
                NuvaLog.LogError("Nuva_LOGIN_GETLOGINRESULT");
                return "";
            case WEBVIEW_JS_CALL or TOOLS_CONVERT_SHORT_URL:
                ParaseDelegate(response);
                return "";
            case CRASH_CALLBACK_EXTRA_DATA or CRASH_CALLBACK_EXTRA_MESSAGE:
                return SynchronousDelegate(response);
            case LOGIN_WAKEUP:
                state.wakeUpLoginRet = ret;
                break;
        }
        lock (state.queueLock) state.resultQueue.Enqueue(response);
        return "";
    }

    /// <summary>Handles the next waiting response.</summary>
    protected override void Update()
    {
        var (gate, queue) = (state.queueLock, state.resultQueue);
        lock (gate)
        {
            try
            {
                if (queue.TryDequeue(out var response)) ParaseDelegate(response);
            }
            catch (Exception fault)
            {
                NuvaLog.LogError(fault.Message + "   \n" + fault.StackTrace);
            }
        }
    }

    /// <summary>
    /// Raises the event that belongs to a response, for example NuvaLogin.LoginRetEvent. Does nothing if there is no such event.
    /// arg: a RetArgsWrapper; throws for anything else.
    /// </summary>
    public static void ParaseDelegate(object arg)
    {
        var (id, json) = open(arg);
        switch (id)
        {
            case INIT: Nuva.OnInitRet(json); break;
            case LOGIN_AUTOLOGIN or LOGIN_LOGIN or LOGIN_BIND or LOGIN_GETLOGINRESULT or LOGIN_SWITCHUSER or LOGIN_QUERYUSERINFO
                or LOGIN_LOGINWITHCONFIRMCODE or LOGIN_LOGINUI or LOGIN_BINDUI or LOGIN_CHECK_AND_LOGIN or LOGIN_CHECK
                or LOGIN_BIND_WITH_CONFIRMCODE or PERMISSION_AUTH or REAL_NAME: NuvaLogin.OnLoginRet(json); break;
            case LOGIN_LOGOUT or LOGIN_WAKEUP or LOGIN_SCHEME or LOGIN_RESETGUEST or LOGIN_CANBIND or LOGIN_CHECK_UL
                or CHANNEL_PERMISSION_AUTH: NuvaLogin.OnLoginBaseRet(json); break;
            case LOGIN_CONNECT or LOGIN_GETCONNECTRESULT: NuvaLogin.OnConnectRet(json); break;
            case FRIEND_SHARE or FRIEND_SEND_MESSAGE or FRIEND_ADD_FRIEND: NuvaFriend.OnFriendMessage(json); break;
            case FRIEND_QUERY_FRIEND: NuvaFriend.OnFriendQueryFriend(json); break;
            case >= GROUP_CREATE and <= GROUP_GET_GROUP_RELATION: NuvaGroup.OnGroupRet(json); break;
            case >= WEBVIEW_CLOSE and <= EMBEDDED_WEBVIEW_PROGRESS: NuvaWebView.OnWebViewRet(json); break;
            case >= PUSH_ADD_LOCAL_NOTIFICATION and <= PUSH_NOTIFICATION_CLICK: NuvaPush.OnPushRet(json); break;
            case >= PUSH_REGISTER_PUSH and <= PUSH_DELETE_ACCOUNT: NuvaPush.OnPushBaseRet(json); break;
            case NOTICE_LOAD_DATA: NuvaNotice.OnNoticeRet(json); break;
            case >= GAME_SETUP and <= GAME_UNLOCK_ACHIEVE: NuvaGame.OnGameRet(json); break;
            case TOOLS_OPEN_DEEPLINK or TOOLS_CONVERT_SHORT_URL or TOOLS_RECOVER_GUEST: NuvaTools.OnToolsRet(json); break;
            case TOOLS_FREE_FLOW: NuvaTools.OnToolsFreeFlowRet(json); break;
            case EXTEND: NuvaExtend.OnExtendRet(json); break;
            case LBS_GETLOCATION: NuvaLBS.OnLBSLocationRet(json); break;
            case LBS_CLEARLOCATION: NuvaLBS.OnLBSBaseRet(json); break;
            case LBS_GETNEARBY: NuvaLBS.OnLBSRelationRet(json); break;
            case LBS_GETIPINFO: NuvaLBS.OnLBSIPInfoRet(json); break;
            case ACCOUNT_LOGIN_WITH_CODE: break; // the game never requests this
            case >= ACCOUNT_VERIFY_CODE and <= ACCOUNT_VERIFY_PASSWORD: NuvaAccount.OnAccountRet(json); break;
            case >= PXVIEW_ADDED and <= PXVIEW_SETVISIBILITY: NuvaPxView.OnPxViewRet(json); break;
        }
    }

    /// <summary>Returns details for a crash report, which the native module has requested. arg: the request, as a RetArgsWrapper.</summary>
    public static string SynchronousDelegate(object arg)
    {
        var (id, json) = open(arg);
        return id switch
        {
            CRASH_CALLBACK_EXTRA_DATA => NuvaCrash.OnCrashCallbackData(json),
            CRASH_CALLBACK_EXTRA_MESSAGE => NuvaCrash.OnCrashCallbackMessage(json),
            _ => "",
        };
    }

    static (NuvaMethodNameID, string?) open(object arg)
    {
        if (arg is not RetArgsWrapper response) throw new ArgumentException("The argument isn't a response of the SDK.", nameof(arg));
        NuvaLog.Log($"the methodId is ( {response.MethodId} )");
        return ((NuvaMethodNameID)response.MethodId, response.RetJson);
    }

    // ---- texts that the native module sends to this object by name

    void ITextListener.Receive(string handler, string text)
    {
        if (handler == nameof(OnWakeLogin)) OnWakeLogin(text);
        else if (handler == nameof(OnNuvaMessage)) OnNuvaMessage(text);
    }

    /// <summary>
    /// Despite its name, receives any response of the native module. result: the number of the request, a separator (the constant
    /// Separator), and the JSON. The JSON must not contain the separator.
    /// </summary>
    public void OnWakeLogin(string result)
    {
        string[] parts = result.Split(Separator);
        if (parts.Length > 1) take(parts[0], parts[1]);
        else complain(result);
    }

    /// <summary>
    /// Receives a response that the native module has written as one text in Base64: the number of the request, a separator, and
    /// the JSON. The JSON may contain the separator.
    /// </summary>
    public void OnNuvaMessage(string result)
    {
        Span<byte> bytes = new byte[result.Length];
        if (!Convert.TryFromBase64String(result, bytes, out int length)) return;
        string text = Encoding.UTF8.GetString(bytes[..length]);
        int end = text.IndexOf(Separator, StringComparison.Ordinal);
        if (end >= 0) take(text[..end], text[(end + Separator.Length)..]);
        else complain(text);
    }

    // Logs only what precedes the JSON, which may contain secrets.
    static void complain(string text) => NuvaLog.LogError("Error Result, resultJson=" + text.Split('{')[0]);

    static void take(string id, string json)
    {
        if (int.TryParse(id, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int methodId)) OnNuvaRet(methodId, json);
    }

    // ---- the account with which another app has opened the game

    /// <summary>Returns the account with which another app has opened the game, or null.</summary>
    public NuvaLoginRet? GetWakeUpLoginRet() => string.IsNullOrEmpty(state.wakeUpLoginRet) ? null : new NuvaLoginRet(state.wakeUpLoginRet);

    /// <summary>Forgets the account with which another app has opened the game.</summary>
    public void ClearWakeUpLoginRet() => state.wakeUpLoginRet = "";
}
