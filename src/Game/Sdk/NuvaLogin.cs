/*
 * Passes sign-in, binding and connection requests to the module through Call, which gets a word, a
 * log line, the name of an entry and that entry's arguments in order. The void requests give their
 * caller nothing, so listeners should subscribe before asking. Answers come in as JSON through
 * OnLoginRet, OnLoginBaseRet and OnConnectRet, which log a blanked copy and hand the full text to
 * the matching event. GetLoginRet and GetConnectRet instead read an account from the module at
 * once. The listeners sit in an Events object that App.Current shares.
 */
using static Skarn.Nuva.NuvaAdapter;

namespace Skarn.Nuva;

/// Signing in and out, and who is signed in. What is asked for here is answered later, by an event.
public static class NuvaLogin
{
    /// <summary>
    /// Keys whose values withoutSecrets blanks before an answer is logged. They are compared
    /// exactly, case included, so a new secret field must be added here spelled as it stands in the
    /// JSON.
    /// </summary>
    static readonly string[] secrets = ["openid", "token", "pfKey", "channel_info", "confirm_code"];

    /// <summary>
    /// Holds the listeners in an object obtained from App.Current rather than in static fields, so
    /// that they belong to the current App.
    /// </summary>
    sealed class Events
    {
        /// <summary>
        /// Both carry a NuvaLoginRet but keep separate listeners: an answer to a connection doesn't
        /// reach those who wait for a login.
        /// </summary>
        public readonly NuvaEvent<NuvaLoginRet> login = new(), connect = new();
        public readonly NuvaEvent<NuvaBaseRet> loginBase = new();
    }

    /// <summary>
    /// Looked up anew at each use, so adding, removing and raising work on the listeners of
    /// whichever App is current at that moment.
    /// </summary>
    static NuvaEvent<NuvaLoginRet> login => App.Current.Shared<Events>().login;
    static NuvaEvent<NuvaLoginRet> connect => App.Current.Shared<Events>().connect;
    static NuvaEvent<NuvaBaseRet> loginBase => App.Current.Shared<Events>().loginBase;

    public static event OnNuvaRetEventHandler<NuvaLoginRet> LoginRetEvent { add => login.Heard += value; remove => login.Heard -= value; }
    public static event OnNuvaRetEventHandler<NuvaLoginRet> ConnectRetEvent { add => connect.Heard += value; remove => connect.Heard -= value; }

    /// Answers that tell nothing of the account: signed out, woken by another app.
    public static event OnNuvaRetEventHandler<NuvaBaseRet> LoginBaseRetEvent { add => loginBase.Heard += value; remove => loginBase.Heard -= value; }

    /// <summary>
    /// Raises the event with a finished object. Unlike OnLoginRet, which starts from JSON, this way
    /// writes no log line here.
    /// </summary>
    public static void onLoginRetEvent(NuvaLoginRet ret) => login.Raise(ret);
    public static void onLoginBaseRetEvent(NuvaBaseRet ret) => loginBase.Raise(ret);
    public static void onConnectRetEvent(NuvaLoginRet ret) => connect.Raise(ret);

    // ---- in and out

    public static void Login(string channel, string permissions, string subChannel, string extraJson) =>
        Call("Login", $"login channel= {channel} permissions={permissions} subChannel={subChannel} extraJson={extraJson}",
            "loginAdapter", channel, permissions, subChannel, extraJson);

    public static void AutoLogin() => Call("AutoLogin", "AutoLogin", "autoLoginAdapter");

    public static void Logout(string channel, string subChannel, bool channelOnly) =>
        Call("Logout", $"Logout channel={channel} subChannel={subChannel} channelOnly={channelOnly}",
            "logoutAdapter", channel, subChannel, channelOnly);

    /// <summary>
    /// The result is the module's immediate reply to the call, not the account that is signed in
    /// afterwards.
    /// </summary>
    public static bool SwitchUser(bool useLaunchUser) =>
        Call("SwitchUser", $"SwitchUser useLaunchUser={useLaunchUser}", "switchUserAdapter", useLaunchUser).IsTrue;

    public static void QueryUserInfo() => Call("QueryUserInfo", "QueryUserInfo", "queryUserInfoAdapter");
    public static void ResetGuest() => Call("ResetGuest", "ResetGuest Account", "resetGuestAdapter");
    public static void LoginUI(string extraJson) => Call("LoginUI", "LoginUI", "loginUIAdapter", extraJson);

    /// <summary>
    /// The confirm code goes to the module, but its place in the log line stays blank. Keep it so
    /// when changing the text.
    /// </summary>
    public static void LoginWithConfirmCode(int actionType, string confirmcode, string extraJson) =>
        Call("LoginWithConfirmCode", $"LoginWithConfirmCode confirmcode=  actionType{actionType} extraJson{extraJson}",
            "loginWithConfirmcodeAdapter", actionType, confirmcode, extraJson);

    public static void Check(string channel, string permissions, string subChannel, string extraJson) =>
        Call("Check", "Check", "checkAdapter", channel, permissions, subChannel, extraJson);

    public static void CheckLogin(string channel, string permissions, string subChannel, string extraJson) =>
        Call("CheckLogin", "CheckLogin", "checkLoginAdapter", channel, permissions, subChannel, extraJson);

    public static void CheckUniversalLink(string channel, string subChannel, string extraJson) =>
        Call("CheckUniversalLink unknown error = \n", $"CheckUniversalLink channel= {channel} subChannel={subChannel} extraJson={extraJson}",
            "checkUniversalLinkAdapter", channel, subChannel, extraJson);

    public static void ChannelPermissionAuth(string channel, string permissions, string subChannel, string extraJson) =>
        Call("ChannelPermissionAuth",
            $"channelPermissionAuth channel= {channel} permissions={permissions} subChannel={subChannel} extraJson={extraJson}",
            "channelPermissionAuthAdapter", channel, permissions, subChannel, extraJson);

    // ---- more channels for one account

    public static void Bind(string channel, string permissions, string subChannel, string extraJson) =>
        Call("Bind", $"Bind channel={channel} permissions={permissions} subChannel={subChannel} extraJson={extraJson}",
            "bindAdapter", channel, permissions, subChannel, extraJson);

    /// <summary>
    /// channelInfo is passed on but left blank in the log, in line with channel_info among the
    /// secrets.
    /// </summary>
    public static void CanBind(string channel, string channelInfo, string extraJson) =>
        Call("CanBind", $"CanBind channel={channel} channelInfo= extraJson={extraJson}", "canBindAdapter", channel, channelInfo, extraJson);

    public static void BindUI(string extraJson) => Call("BindUI", "BindUI", "bindUIAdapter", extraJson);

    /// <summary>
    /// Logs only its name, because the arguments include the confirm code.
    /// </summary>
    public static void BindWithConfirmCode(string confirmCode, int channelID, string extraJson) =>
        Call("BindWithConfirmCode", "BindWithConfirmCode", "bindWithConfirmCodeAdapter", confirmCode, channelID, extraJson);

    public static void Connect(string channel, string permissions, string subChannel, string extraJson) =>
        Call("Connect", $"connect channel= {channel} permissions={permissions} subChannel={subChannel} extraJson={extraJson}",
            "connectAdapter", channel, permissions, subChannel, extraJson);

    public static void Unconnect(string channel) => Call("unconnect", "unconnect channel= " + channel, "unconnectAdapter", channel);

    // ---- who is signed in: known at once

    public static NuvaLoginRet? GetLoginRet() => read("GetLoginRet", "getLoginRetAdapter");
    public static NuvaLoginRet? GetConnectRet() => read("GetConnectRet", "getConnectRetAdapter");

    /// <summary>
    /// Asks the module and builds the account from the JSON it returns. Null means either that
    /// there was no text or that something threw; in the second case Complain is told of the
    /// exception, so callers need only check for null.
    /// </summary>
    static NuvaLoginRet? read(string word, string entry)
    {
        // The building of NuvaLoginRet is inside the try as well, so an exception from its
        // constructor also ends as null instead of reaching the caller.
        try
        {
            // Uses Module.Call directly, since the line worth logging contains the result and can
            // be written only afterwards, with the secrets blanked.
            string? json = Module.Call(entry).TakeText();
            NuvaLog.Log($"{word} retJson= {withoutSecrets(json)}");
            return string.IsNullOrEmpty(json) ? null : new NuvaLoginRet(json);
        }
        catch (Exception fault)
        {
            Complain(word, fault);
            return null;
        }
    }

    /// The account that another app has woken the game with.
    public static NuvaLoginRet? GetWakeUpLoginRet() => NuvaMessageCenter.Instance.GetWakeUpLoginRet();
    public static void ClearWakeUpLoginRet() => NuvaMessageCenter.Instance.ClearWakeUpLoginRet();

    // ---- as if the module had answered

    public static void SimulatorLogin(int methodId, string channel, string subChannel) =>
        simulate(methodId, SimulatorData.GetLoginData(methodId, channel, subChannel), "Simulator data is empty. channel=" + channel);

    /// <summary>
    /// Does the same as SimulatorLogin. Only the methodId that the caller gives tells the two kinds
    /// of answer apart: it chooses the data and goes along with it to NuvaMessageCenter.
    /// </summary>
    public static void SimulatorConnect(int methodId, string channel, string subChannel) => SimulatorLogin(methodId, channel, subChannel);

    public static void SimulatorLogout() =>
        simulate((int)NuvaMethodNameID.LOGIN_LOGOUT, SimulatorData.GetLogoutData(), "Simulator Logout data is empty.");

    /// <summary>
    /// Feeds made-up JSON to NuvaMessageCenter under a method number instead of raising an event
    /// itself. An empty text means that there is no data for the request: then only the complaint
    /// is logged and no answer follows.
    /// </summary>
    static void simulate(int methodId, string json, string complaint)
    {
        if (json == "") NuvaLog.Log(complaint);
        else NuvaMessageCenter.OnNuvaRet(methodId, json);
    }

    // ---- answers

    public static void OnLoginRet(string? json) => answer(login, json, "OnLoginRet json= ", "No callback for LoginRetEvent !");
    public static void OnLoginBaseRet(string? json) => answer(loginBase, json, "OnLoginBaseRet json= ", "No callback for LoginBaseRetEvent !");
    public static void OnConnectRet(string? json) => answer(connect, json, "OnConnectRet json= ", "No callback for ConnectRetEvent !");

    /// <summary>
    /// Only the log gets the blanked copy; the listeners' event gets the JSON unchanged, because
    /// they need the real openid and token.
    /// </summary>
    static void answer<T>(NuvaEvent<T> listeners, string? json, string prefix, string complaint) where T : JsonSerializable, new()
    {
        NuvaLog.Log(prefix + withoutSecrets(json));
        listeners.Answer(json, complaint);
    }

    /// As it may stand in a log. Objects hold texts that are JSON themselves.
    internal static string withoutSecrets(string? json)
    {
        // Anything that doesn't read as a JSON object, such as a null or a list, is logged as an
        // empty text rather than as it came.
        if (NuvaJson.Read(json) is not Dictionary<string, object?> map) return "";
        // Walks a copy of the entries, as the loop writes into map. A secret key is blanked
        // whatever its value; otherwise a text that starts with a brace is cleaned by the same
        // method. So {"openid":"7","ret":0,"extra":"{\"token\":\"x\"}"} becomes
        // {"openid":"","ret":0,"extra":"{\"token\":\"\"}"}. Such a text that isn't an object after
        // all becomes empty.
        foreach (var (key, value) in map.ToArray())
            if (secrets.Contains(key)) map[key] = "";
            else if (value is string text && text.StartsWith('{')) map[key] = withoutSecrets(text);
        return NuvaJson.Write(map);
    }
}
