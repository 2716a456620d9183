using static Skarn.Nuva.NuvaAdapter;

namespace Skarn.Nuva;

/// <summary>Signs accounts in and out. Responses arrive later, in the events.</summary>
public static class NuvaLogin
{
    sealed class Events
    {
        /// <summary>Hold the handlers of LoginRetEvent (login) and ConnectRetEvent (connect), and raise these events.</summary>
        public readonly NuvaEvent<NuvaLoginRet> login = new(), connect = new();

        /// <summary>Holds the handlers of LoginBaseRetEvent, and raises it.</summary>
        public readonly NuvaEvent<NuvaBaseRet> loginBase = new();
    }

    static NuvaEvent<NuvaLoginRet> login => App.Current.Shared<Events>().login;
    static NuvaEvent<NuvaLoginRet> connect => App.Current.Shared<Events>().connect;
    static NuvaEvent<NuvaBaseRet> loginBase => App.Current.Shared<Events>().loginBase;

    /// <summary>
    /// Raised with the response to Login, AutoLogin, Bind, Check, QueryUserInfo and similar requests: the account, or an error
    /// code. MethodNameId tells which request it was.
    /// </summary>
    public static event OnNuvaRetEventHandler<NuvaLoginRet> LoginRetEvent { add => login.Received += value; remove => login.Received -= value; }

    /// <summary>Raised with the response to Connect: the account of the connected channel, or an error code.</summary>
    public static event OnNuvaRetEventHandler<NuvaLoginRet> ConnectRetEvent { add => connect.Received += value; remove => connect.Received -= value; }

    /// <summary>
    /// Raised for responses without account data, for example to Logout or CanBind, and when another app has opened the game.
    /// MethodNameId tells which of these it is.
    /// </summary>
    public static event OnNuvaRetEventHandler<NuvaBaseRet> LoginBaseRetEvent
    {
        add => loginBase.Received += value;
        remove => loginBase.Received -= value;
    }

    /// <summary>Raises LoginRetEvent with the given response, without a request to the SDK.</summary>
    public static void onLoginRetEvent(NuvaLoginRet ret) => login.Raise(ret);

    /// <summary>Raises LoginBaseRetEvent with the given response, without a request to the SDK.</summary>
    public static void onLoginBaseRetEvent(NuvaBaseRet ret) => loginBase.Raise(ret);

    /// <summary>Raises ConnectRetEvent with the given response, without a request to the SDK.</summary>
    public static void onConnectRetEvent(NuvaLoginRet ret) => connect.Raise(ret);

    // ---- signing in and out

    /// <summary>
    /// Signs in through a channel. The account arrives in LoginRetEvent; on a desktop it is a local one, created at the first
    /// sign-in through the channel. channel: the sign-in provider, one of NuvaChannel. permissions: those that the game requests
    /// from the channel, or "all". subChannel, extraJson: further options; can be empty.
    /// </summary>
    public static void Login(string channel, string permissions, string subChannel, string extraJson) =>
        ask("Login", "login channel= ", channel, permissions, subChannel, extraJson);

    /// <summary>
    /// Signs in with the account that was used last, which arrives in LoginRetEvent. Without such an account, for example after
    /// Logout, RetCode of the response is LOGIN_NO_CACHED_DATA.
    /// </summary>
    public static void AutoLogin() => CallOperation("AutoLogin", "AutoLogin");

    /// <summary>
    /// Signs the player out; if channelOnly is true, only out of the channel (one of NuvaChannel). On a desktop the arguments are
    /// ignored, and the player is always signed out. The response arrives in LoginBaseRetEvent.
    /// </summary>
    public static void Logout(string channel, string subChannel, bool channelOnly) =>
        CallOperation("Logout", $"Logout channel={channel} subChannel={subChannel} channelOnly={channelOnly}", channel, subChannel, channelOnly);

    /// <summary>
    /// Chooses the account after another app has opened the game: the account of that app if useLaunchUser is true, otherwise the
    /// present one. The account arrives in LoginRetEvent. Returns whether the request was accepted; on a desktop always false.
    /// </summary>
    public static bool SwitchUser(bool useLaunchUser) =>
        CallOperation("SwitchUser", $"SwitchUser useLaunchUser={useLaunchUser}", useLaunchUser).IsTrue;

    /// <summary>
    /// Requests the data of the signed-in player from the server. The response arrives in LoginRetEvent; on a desktop it is
    /// always NOT_SUPPORT.
    /// </summary>
    public static void QueryUserInfo() => CallOperation("QueryUserInfo", "QueryUserInfo");

    /// <summary>
    /// Asks the SDK to reset this device's guest account. The response arrives in LoginBaseRetEvent; on a desktop it is always
    /// NOT_SUPPORT.
    /// </summary>
    public static void ResetGuest() => CallOperation("ResetGuest", "ResetGuest Account");

    /// <summary>
    /// Opens the SDK's own page for signing in. The account arrives in LoginRetEvent; on a desktop nothing opens, and the
    /// response is NOT_SUPPORT.
    /// </summary>
    public static void LoginUI(string extraJson) => CallOperation("LoginUI", "LoginUI", extraJson);

    /// <summary>
    /// Completes a sign-in with the ConfirmCode of an earlier response. The response arrives in LoginRetEvent; on a desktop it is
    /// always NOT_SUPPORT. actionType: a number that the SDK defines.
    /// </summary>
    public static void LoginWithConfirmCode(int actionType, string confirmcode, string extraJson) =>
        Call("LoginWithConfirmCode", $"LoginWithConfirmCode confirmcode=  actionType{actionType} extraJson{extraJson}",
            "loginWithConfirmcodeAdapter", actionType, confirmcode, extraJson);

    /// <summary>
    /// Requests whether the player could sign in through a channel, without signing in. The response arrives in LoginRetEvent; on
    /// a desktop it is always NOT_SUPPORT. channel: the sign-in provider, one of NuvaChannel. permissions: those that the game
    /// requests from the channel, or "all". subChannel, extraJson: further options; can be empty.
    /// </summary>
    public static void Check(string channel, string permissions, string subChannel, string extraJson) =>
        CallOperation("Check", "Check", channel, permissions, subChannel, extraJson);

    /// <summary>
    /// Requests whether the player can sign in through a channel, and signs in if so. The response arrives in LoginRetEvent; on a
    /// desktop it is always NOT_SUPPORT. channel: the sign-in provider, one of NuvaChannel. permissions: those that the game
    /// requests from the channel, or "all". subChannel, extraJson: further options; can be empty.
    /// </summary>
    public static void CheckLogin(string channel, string permissions, string subChannel, string extraJson) =>
        CallOperation("CheckLogin", "CheckLogin", channel, permissions, subChannel, extraJson);

    /// <summary>
    /// Requests a check of the universal link, the web link by which the app of a channel (one of NuvaChannel) opens the game on
    /// a phone. The response arrives in LoginBaseRetEvent; on a desktop it is always NOT_SUPPORT.
    /// </summary>
    public static void CheckUniversalLink(string channel, string subChannel, string extraJson) =>
        Call("CheckUniversalLink unknown error = \n", $"CheckUniversalLink channel= {channel} subChannel={subChannel} extraJson={extraJson}",
            "checkUniversalLinkAdapter", channel, subChannel, extraJson);

    /// <summary>
    /// Asks the player to grant the game permissions in a channel. The response arrives in LoginBaseRetEvent; on a desktop it is
    /// always NOT_SUPPORT. channel: the sign-in provider, one of NuvaChannel. permissions: those that the game requests from the
    /// channel, or "all". subChannel, extraJson: further options; can be empty.
    /// </summary>
    public static void ChannelPermissionAuth(string channel, string permissions, string subChannel, string extraJson) =>
        ask("ChannelPermissionAuth", "channelPermissionAuth channel= ", channel, permissions, subChannel, extraJson);

    // ---- more channels for one account

    /// <summary>
    /// Adds a further channel to the account that is signed in, so that both lead to the same account. The response arrives in
    /// LoginRetEvent; on a desktop it is always NOT_SUPPORT. channel: the sign-in provider, one of NuvaChannel. permissions:
    /// those that the game requests from the channel, or "all". subChannel, extraJson: further options; can be empty.
    /// </summary>
    public static void Bind(string channel, string permissions, string subChannel, string extraJson) =>
        ask("Bind", "Bind channel=", channel, permissions, subChannel, extraJson);

    /// <summary>
    /// Requests whether a channel (one of NuvaChannel) can be added to the account that is signed in. The response arrives in
    /// LoginBaseRetEvent; on a desktop it is always NOT_SUPPORT. channelInfo: data of the channel, in the channel's own format.
    /// </summary>
    public static void CanBind(string channel, string channelInfo, string extraJson) =>
        CallOperation("CanBind", $"CanBind channel={channel} channelInfo= extraJson={extraJson}", channel, channelInfo, extraJson);

    /// <summary>
    /// Opens the SDK's own page for adding a channel to the account. The response arrives in LoginRetEvent; on a desktop nothing
    /// opens, and the response is NOT_SUPPORT.
    /// </summary>
    public static void BindUI(string extraJson) => CallOperation("BindUI", "BindUI", extraJson);

    /// <summary>
    /// Adds a channel to the account that is signed in, with the ConfirmCode of an earlier response. The response arrives in
    /// LoginRetEvent; on a desktop it is always NOT_SUPPORT. channelID: the channel's number, which the SDK defines.
    /// </summary>
    public static void BindWithConfirmCode(string confirmCode, int channelID, string extraJson) =>
        CallOperation("BindWithConfirmCode", "BindWithConfirmCode", confirmCode, channelID, extraJson);

    /// <summary>
    /// Signs in to a second channel, while the present account stays signed in. The response arrives in ConnectRetEvent; on a
    /// desktop it is always NOT_SUPPORT. channel: the sign-in provider, one of NuvaChannel. permissions: those that the game
    /// requests from the channel, or "all". subChannel, extraJson: further options; can be empty.
    /// </summary>
    public static void Connect(string channel, string permissions, string subChannel, string extraJson) =>
        ask("Connect", "connect channel= ", channel, permissions, subChannel, extraJson);

    /// <summary>Disconnects a channel (one of NuvaChannel) that was added by Connect. There is no response. Does nothing on a desktop.</summary>
    public static void Unconnect(string channel) => CallOperation("unconnect", "unconnect channel= " + channel, channel);

    static void ask(string operation, string line, string channel, string permissions, string subChannel, string extraJson) =>
        CallOperation(operation, $"{line}{channel} permissions={permissions} subChannel={subChannel} extraJson={extraJson}",
            channel, permissions, subChannel, extraJson);

    // ---- current accounts, known without a request

    /// <summary>Returns the account that is signed in, or null if nobody is.</summary>
    public static NuvaLoginRet? GetLoginRet() => read("GetLoginRet", "getLoginRetAdapter");

    /// <summary>Returns the account of the channel that was added by Connect, or null if there is none. Always null on a desktop.</summary>
    public static NuvaLoginRet? GetConnectRet() => read("GetConnectRet", "getConnectRetAdapter");

    static NuvaLoginRet? read(string nameInErrors, string entry) => Try(nameInErrors, null, () =>
    {
        string? json = Module.Call(entry).ReadAndFreeText();
        NuvaLog.LogResponse(nameInErrors + " retJson= ", json);
        return string.IsNullOrEmpty(json) ? null : new NuvaLoginRet(json);
    });

    /// <summary>Returns the account with which another app has opened the game, or null.</summary>
    public static NuvaLoginRet? GetWakeUpLoginRet() => NuvaMessageCenter.Instance.GetWakeUpLoginRet();

    /// <summary>Forgets the account with which another app has opened the game.</summary>
    public static void ClearWakeUpLoginRet() => NuvaMessageCenter.Instance.ClearWakeUpLoginRet();

    // ---- simulated responses

    /// <summary>
    /// For developers: responds as if the player had signed in through this channel, with an account from a file in the data
    /// folder. If the file is missing, only creates an empty one. methodId: the request to which this responds, one of
    /// NuvaMethodNameID; it selects the event.
    /// </summary>
    public static void SimulatorLogin(int methodId, string channel, string subChannel) =>
        simulate(methodId, SimulatorData.GetLoginData(methodId, channel, subChannel), "Simulator data is empty. channel=" + channel);

    /// <summary>For developers: does the same as SimulatorLogin. The response arrives in ConnectRetEvent only if methodId is LOGIN_CONNECT.</summary>
    public static void SimulatorConnect(int methodId, string channel, string subChannel) => SimulatorLogin(methodId, channel, subChannel);

    /// <summary>
    /// For developers: responds as if the player had signed out, with a response from a file in the data folder. If the file is
    /// missing, only creates an empty one.
    /// </summary>
    public static void SimulatorLogout() =>
        simulate((int)NuvaMethodNameID.LOGIN_LOGOUT, SimulatorData.GetLogoutData(), "Simulator Logout data is empty.");

    static void simulate(int methodId, string json, string complaint)
    {
        if (json == "") NuvaLog.Log(complaint);
        else NuvaMessageCenter.OnNuvaRet(methodId, json);
    }

    // ---- responses

    /// <summary>Decodes a response (json) of the SDK and raises LoginRetEvent with it. Throws if json isn't a JSON object.</summary>
    public static void OnLoginRet(string? json) => login.Receive("OnLoginRet json= ", json, "No callback for LoginRetEvent !");

    /// <summary>Decodes a response (json) without account data and raises LoginBaseRetEvent with it. Throws if json isn't a JSON object.</summary>
    public static void OnLoginBaseRet(string? json) => loginBase.Receive("OnLoginBaseRet json= ", json, "No callback for LoginBaseRetEvent !");

    /// <summary>Decodes a response (json) about a connected channel and raises ConnectRetEvent with it. Throws if json isn't a JSON object.</summary>
    public static void OnConnectRet(string? json) => connect.Receive("OnConnectRet json= ", json, "No callback for ConnectRetEvent !");
}
