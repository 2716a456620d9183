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
    /// Signs in through a channel, one of NuvaChannel. The account arrives in LoginRetEvent. On a desktop it is a local account,
    /// created at the first sign-in through the channel. permissions: pass "all". subChannel, extraJson: can be empty.
    /// </summary>
    public static void Login(string channel, string permissions, string subChannel, string extraJson) =>
        ask("Login", "login channel= ", channel, permissions, subChannel, extraJson);

    /// <summary>
    /// Signs in with the account that was used last, which arrives in LoginRetEvent. Without such an account, for example after
    /// Logout, RetCode of the response is LOGIN_NO_CACHED_DATA.
    /// </summary>
    public static void AutoLogin() => CallOperation("AutoLogin", "AutoLogin");

    /// <summary>
    /// Signs the player out. The response arrives in LoginBaseRetEvent. channelOnly: true to sign out only of the channel (one of
    /// NuvaChannel); a desktop ignores that. If false, channel and subChannel can be empty.
    /// </summary>
    public static void Logout(string channel, string subChannel, bool channelOnly) =>
        CallOperation("Logout", $"Logout channel={channel} subChannel={subChannel} channelOnly={channelOnly}", channel, subChannel, channelOnly);

    /// <summary>
    /// Call this after another app has opened the game with its own account. useLaunchUser: true to sign in with that account,
    /// false to keep the present one. The account arrives in LoginRetEvent. Returns false if the SDK refuses the request, as
    /// always on a desktop.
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
    /// Completes a sign-in whose response contained a ConfirmCode. The response arrives in LoginRetEvent; on a desktop it is
    /// always NOT_SUPPORT. actionType: a number of the SDK. extraJson: can be empty. Not used by the game.
    /// </summary>
    public static void LoginWithConfirmCode(int actionType, string confirmcode, string extraJson) =>
        Call("LoginWithConfirmCode", $"LoginWithConfirmCode confirmcode=  actionType{actionType} extraJson{extraJson}",
            "loginWithConfirmcodeAdapter", actionType, confirmcode, extraJson);

    /// <summary>
    /// Asks the SDK whether a sign-in through a channel (one of NuvaChannel) would succeed, without signing in. The response
    /// arrives in LoginRetEvent; on a desktop it is always NOT_SUPPORT. permissions: pass "all". subChannel, extraJson: can be
    /// empty. Not used by the game.
    /// </summary>
    public static void Check(string channel, string permissions, string subChannel, string extraJson) =>
        CallOperation("Check", "Check", channel, permissions, subChannel, extraJson);

    /// <summary>
    /// Checks whether the player can sign in through a channel (one of NuvaChannel), and signs in if so. The response arrives in
    /// LoginRetEvent; on a desktop it is always NOT_SUPPORT. permissions: pass "all". subChannel, extraJson: can be empty. Not
    /// used by the game.
    /// </summary>
    public static void CheckLogin(string channel, string permissions, string subChannel, string extraJson) =>
        CallOperation("CheckLogin", "CheckLogin", channel, permissions, subChannel, extraJson);

    /// <summary>
    /// Checks whether the app of a channel (one of NuvaChannel) can open the game on a phone by a web link. The response arrives
    /// in LoginBaseRetEvent; on a desktop it is always NOT_SUPPORT. subChannel, extraJson: can be empty. Not used by the game.
    /// </summary>
    public static void CheckUniversalLink(string channel, string subChannel, string extraJson) =>
        Call("CheckUniversalLink unknown error = \n", $"CheckUniversalLink channel= {channel} subChannel={subChannel} extraJson={extraJson}",
            "checkUniversalLinkAdapter", channel, subChannel, extraJson);

    /// <summary>
    /// Asks the player to grant the game permissions in a channel (one of NuvaChannel). The response arrives in
    /// LoginBaseRetEvent; on a desktop it is always NOT_SUPPORT. permissions: pass "all". subChannel, extraJson: can be empty.
    /// Not used by the game.
    /// </summary>
    public static void ChannelPermissionAuth(string channel, string permissions, string subChannel, string extraJson) =>
        ask("ChannelPermissionAuth", "channelPermissionAuth channel= ", channel, permissions, subChannel, extraJson);

    // ---- more channels for one account

    /// <summary>
    /// Adds a further channel (one of NuvaChannel) to the account that is signed in, so that both lead to the same account. The
    /// response arrives in LoginRetEvent; on a desktop it is always NOT_SUPPORT. permissions: pass "all". subChannel, extraJson:
    /// can be empty.
    /// </summary>
    public static void Bind(string channel, string permissions, string subChannel, string extraJson) =>
        ask("Bind", "Bind channel=", channel, permissions, subChannel, extraJson);

    /// <summary>
    /// Checks whether a channel (one of NuvaChannel) can be added to the account that is signed in. The response arrives in
    /// LoginBaseRetEvent; on a desktop it is always NOT_SUPPORT. channelInfo, extraJson: passed on to the SDK. Not used by the
    /// game.
    /// </summary>
    public static void CanBind(string channel, string channelInfo, string extraJson) =>
        CallOperation("CanBind", $"CanBind channel={channel} channelInfo= extraJson={extraJson}", channel, channelInfo, extraJson);

    /// <summary>
    /// Opens the SDK's own page for adding a channel to the account. The response arrives in LoginRetEvent; on a desktop nothing
    /// opens, and the response is NOT_SUPPORT. extraJson can be empty.
    /// </summary>
    public static void BindUI(string extraJson) => CallOperation("BindUI", "BindUI", extraJson);

    /// <summary>
    /// Adds a channel to the account that is signed in. The response arrives in LoginRetEvent; on a desktop it is always
    /// NOT_SUPPORT. confirmCode: the ConfirmCode that an earlier response in LoginRetEvent contained. channelID: number of the
    /// channel in the SDK. extraJson: can be empty. Not used by the game.
    /// </summary>
    public static void BindWithConfirmCode(string confirmCode, int channelID, string extraJson) =>
        CallOperation("BindWithConfirmCode", "BindWithConfirmCode", confirmCode, channelID, extraJson);

    /// <summary>
    /// Signs in to a second channel (one of NuvaChannel), while the present account stays signed in. The response arrives in
    /// ConnectRetEvent; on a desktop it is always NOT_SUPPORT. permissions: pass "all". subChannel, extraJson: can be empty. Not
    /// used by the game.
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

    /// <summary>Returns the account in the second channel, to which Connect has signed in. Null if there is none, as always on a desktop.</summary>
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
    /// For developers: simulates the response to a sign-in through a channel, with an account from a file in the data folder. If
    /// the file is missing, creates an empty one to fill in, and there is no response. methodId: LOGIN_LOGIN or LOGIN_CONNECT of
    /// NuvaMethodNameID, which raise LoginRetEvent or ConnectRetEvent. subChannel: part of the file's name; can be empty.
    /// </summary>
    public static void SimulatorLogin(int methodId, string channel, string subChannel) =>
        simulate(methodId, SimulatorData.GetLoginData(methodId, channel, subChannel), "Simulator data is empty. channel=" + channel);

    /// <summary>For developers: simulates the response to Connect. methodId: always pass LOGIN_CONNECT of NuvaMethodNameID.</summary>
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
