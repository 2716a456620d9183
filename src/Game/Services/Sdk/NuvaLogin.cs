using static Skarn.Nuva.NuvaAdapter;

namespace Skarn.Nuva;

/// <summary>Signs accounts in and out. Responses arrive later, in the events.</summary>
public static class NuvaLogin
{
    sealed class Events
    {
        public readonly NuvaEvent<NuvaLoginRet> login = new(), connect = new();
        public readonly NuvaEvent<NuvaBaseRet> loginBase = new();
    }

    static NuvaEvent<NuvaLoginRet> login => App.Current.Shared<Events>().login;
    static NuvaEvent<NuvaLoginRet> connect => App.Current.Shared<Events>().connect;
    static NuvaEvent<NuvaBaseRet> loginBase => App.Current.Shared<Events>().loginBase;

    /// <summary>Raised with the account, or with an error code, when a sign-in has ended.</summary>
    public static event OnNuvaRetEventHandler<NuvaLoginRet> LoginRetEvent { add => login.Received += value; remove => login.Received -= value; }

    /// <summary>Raised when a further channel was connected, or that has failed.</summary>
    public static event OnNuvaRetEventHandler<NuvaLoginRet> ConnectRetEvent { add => connect.Received += value; remove => connect.Received -= value; }

    /// <summary>Raised for responses without account data, for example after signing out, and when another app has opened the game.</summary>
    public static event OnNuvaRetEventHandler<NuvaBaseRet> LoginBaseRetEvent
    {
        add => loginBase.Received += value;
        remove => loginBase.Received -= value;
    }

    public static void onLoginRetEvent(NuvaLoginRet ret) => login.Raise(ret);
    public static void onLoginBaseRetEvent(NuvaBaseRet ret) => loginBase.Raise(ret);
    public static void onConnectRetEvent(NuvaLoginRet ret) => connect.Raise(ret);

    // ---- signing in and out

    public static void Login(string channel, string permissions, string subChannel, string extraJson) =>
        ask("Login", "login channel= ", channel, permissions, subChannel, extraJson);

    /// <summary>Signs in with the account that was used last.</summary>
    public static void AutoLogin() => CallOperation("AutoLogin", "AutoLogin");

    public static void Logout(string channel, string subChannel, bool channelOnly) =>
        CallOperation("Logout", $"Logout channel={channel} subChannel={subChannel} channelOnly={channelOnly}", channel, subChannel, channelOnly);

    public static bool SwitchUser(bool useLaunchUser) =>
        CallOperation("SwitchUser", $"SwitchUser useLaunchUser={useLaunchUser}", useLaunchUser).IsTrue;

    public static void QueryUserInfo() => CallOperation("QueryUserInfo", "QueryUserInfo");
    public static void ResetGuest() => CallOperation("ResetGuest", "ResetGuest Account");
    public static void LoginUI(string extraJson) => CallOperation("LoginUI", "LoginUI", extraJson);

    public static void LoginWithConfirmCode(int actionType, string confirmcode, string extraJson) =>
        Call("LoginWithConfirmCode", $"LoginWithConfirmCode confirmcode=  actionType{actionType} extraJson{extraJson}",
            "loginWithConfirmcodeAdapter", actionType, confirmcode, extraJson);

    public static void Check(string channel, string permissions, string subChannel, string extraJson) =>
        CallOperation("Check", "Check", channel, permissions, subChannel, extraJson);

    public static void CheckLogin(string channel, string permissions, string subChannel, string extraJson) =>
        CallOperation("CheckLogin", "CheckLogin", channel, permissions, subChannel, extraJson);

    public static void CheckUniversalLink(string channel, string subChannel, string extraJson) =>
        Call("CheckUniversalLink unknown error = \n", $"CheckUniversalLink channel= {channel} subChannel={subChannel} extraJson={extraJson}",
            "checkUniversalLinkAdapter", channel, subChannel, extraJson);

    public static void ChannelPermissionAuth(string channel, string permissions, string subChannel, string extraJson) =>
        ask("ChannelPermissionAuth", "channelPermissionAuth channel= ", channel, permissions, subChannel, extraJson);

    // ---- more channels for one account

    public static void Bind(string channel, string permissions, string subChannel, string extraJson) =>
        ask("Bind", "Bind channel=", channel, permissions, subChannel, extraJson);

    public static void CanBind(string channel, string channelInfo, string extraJson) =>
        CallOperation("CanBind", $"CanBind channel={channel} channelInfo= extraJson={extraJson}", channel, channelInfo, extraJson);

    public static void BindUI(string extraJson) => CallOperation("BindUI", "BindUI", extraJson);

    public static void BindWithConfirmCode(string confirmCode, int channelID, string extraJson) =>
        CallOperation("BindWithConfirmCode", "BindWithConfirmCode", confirmCode, channelID, extraJson);

    public static void Connect(string channel, string permissions, string subChannel, string extraJson) =>
        ask("Connect", "connect channel= ", channel, permissions, subChannel, extraJson);

    public static void Unconnect(string channel) => CallOperation("unconnect", "unconnect channel= " + channel, channel);

    static void ask(string operation, string line, string channel, string permissions, string subChannel, string extraJson) =>
        CallOperation(operation, $"{line}{channel} permissions={permissions} subChannel={subChannel} extraJson={extraJson}",
            channel, permissions, subChannel, extraJson);

    // ---- current accounts, known without a request

    /// <summary>Returns the account that is signed in, or null.</summary>
    public static NuvaLoginRet? GetLoginRet() => read("GetLoginRet", "getLoginRetAdapter");

    /// <summary>Returns the account of the connected channel, or null.</summary>
    public static NuvaLoginRet? GetConnectRet() => read("GetConnectRet", "getConnectRetAdapter");

    static NuvaLoginRet? read(string word, string entry) => Try(word, null, () =>
    {
        string? json = Module.Call(entry).TakeText();
        NuvaLog.LogResponse(word + " retJson= ", json);
        return string.IsNullOrEmpty(json) ? null : new NuvaLoginRet(json);
    });

    /// <summary>Returns the account with which another app has opened the game, or null.</summary>
    public static NuvaLoginRet? GetWakeUpLoginRet() => NuvaMessageCenter.Instance.GetWakeUpLoginRet();

    /// <summary>Forgets the account with which another app has opened the game.</summary>
    public static void ClearWakeUpLoginRet() => NuvaMessageCenter.Instance.ClearWakeUpLoginRet();

    // ---- simulated responses

    public static void SimulatorLogin(int methodId, string channel, string subChannel) =>
        simulate(methodId, SimulatorData.GetLoginData(methodId, channel, subChannel), "Simulator data is empty. channel=" + channel);

    public static void SimulatorConnect(int methodId, string channel, string subChannel) => SimulatorLogin(methodId, channel, subChannel);

    public static void SimulatorLogout() =>
        simulate((int)NuvaMethodNameID.LOGIN_LOGOUT, SimulatorData.GetLogoutData(), "Simulator Logout data is empty.");

    static void simulate(int methodId, string json, string complaint)
    {
        if (json == "") NuvaLog.Log(complaint);
        else NuvaMessageCenter.OnNuvaRet(methodId, json);
    }

    // ---- responses

    public static void OnLoginRet(string? json) => login.Receive("OnLoginRet json= ", json, "No callback for LoginRetEvent !");
    public static void OnLoginBaseRet(string? json) => loginBase.Receive("OnLoginBaseRet json= ", json, "No callback for LoginBaseRetEvent !");
    public static void OnConnectRet(string? json) => connect.Receive("OnConnectRet json= ", json, "No callback for ConnectRetEvent !");
}
