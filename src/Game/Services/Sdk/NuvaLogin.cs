using static Skarn.Nuva.NuvaAdapter;

namespace Skarn.Nuva;

/// <summary>Signs accounts in and out. Responses arrive later, in the events.</summary>
public static class NuvaLogin
{
    sealed class Events
    {
        /// <summary>The events behind LoginRetEvent and ConnectRetEvent.</summary>
        public readonly NuvaEvent<NuvaLoginRet> login = new(), connect = new();

        /// <summary>The event behind LoginBaseRetEvent.</summary>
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

    /// <summary>Raises LoginRetEvent with a response that the caller has made.</summary>
    public static void onLoginRetEvent(NuvaLoginRet ret) => login.Raise(ret);

    /// <summary>Raises LoginBaseRetEvent with a response that the caller has made.</summary>
    public static void onLoginBaseRetEvent(NuvaBaseRet ret) => loginBase.Raise(ret);

    /// <summary>Raises ConnectRetEvent with a response that the caller has made.</summary>
    public static void onConnectRetEvent(NuvaLoginRet ret) => connect.Raise(ret);

    // ---- signing in and out

    /// <summary>
    /// Signs in through a channel, one of NuvaChannel. The account arrives in LoginRetEvent. On a desktop it is a local account,
    /// created at the first sign-in.
    /// </summary>
    public static void Login(string channel, string permissions, string subChannel, string extraJson) =>
        ask("Login", "login channel= ", channel, permissions, subChannel, extraJson);

    /// <summary>Signs in with the account that was used last. The account, or an error if there is none, arrives in LoginRetEvent.</summary>
    public static void AutoLogin() => CallOperation("AutoLogin", "AutoLogin");

    /// <summary>
    /// Signs the player out, or only the channel if channelOnly is true. The confirmation arrives in LoginBaseRetEvent. On a
    /// desktop the arguments are ignored.
    /// </summary>
    public static void Logout(string channel, string subChannel, bool channelOnly) =>
        CallOperation("Logout", $"Logout channel={channel} subChannel={subChannel} channelOnly={channelOnly}", channel, subChannel, channelOnly);

    /// <summary>
    /// When another app has opened the game with its own account, changes to that account or keeps the current one. Not supported
    /// on a desktop: returns false.
    /// </summary>
    public static bool SwitchUser(bool useLaunchUser) =>
        CallOperation("SwitchUser", $"SwitchUser useLaunchUser={useLaunchUser}", useLaunchUser).IsTrue;

    /// <summary>Requests the data of the signed-in account again, for LoginRetEvent. Not supported on a desktop.</summary>
    public static void QueryUserInfo() => CallOperation("QueryUserInfo", "QueryUserInfo");

    /// <summary>Resets the guest account of this device. Not supported on a desktop.</summary>
    public static void ResetGuest() => CallOperation("ResetGuest", "ResetGuest Account");

    /// <summary>Opens the SDK's own panel for signing in. Not supported on a desktop.</summary>
    public static void LoginUI(string extraJson) => CallOperation("LoginUI", "LoginUI", extraJson);

    /// <summary>Signs in with the confirm code that an earlier response has contained. Not supported on a desktop.</summary>
    public static void LoginWithConfirmCode(int actionType, string confirmcode, string extraJson) =>
        Call("LoginWithConfirmCode", $"LoginWithConfirmCode confirmcode=  actionType{actionType} extraJson{extraJson}",
            "loginWithConfirmcodeAdapter", actionType, confirmcode, extraJson);

    /// <summary>
    /// Checks whether the player could sign in through a channel, without signing him in. The response arrives in LoginRetEvent.
    /// Not supported on a desktop.
    /// </summary>
    public static void Check(string channel, string permissions, string subChannel, string extraJson) =>
        CallOperation("Check", "Check", channel, permissions, subChannel, extraJson);

    /// <summary>
    /// Checks whether the player can sign in through a channel, and signs him in if so. The response arrives in LoginRetEvent.
    /// Not supported on a desktop.
    /// </summary>
    public static void CheckLogin(string channel, string permissions, string subChannel, string extraJson) =>
        CallOperation("CheckLogin", "CheckLogin", channel, permissions, subChannel, extraJson);

    /// <summary>
    /// Checks whether the channel's app can open the game by a link. The response arrives in LoginBaseRetEvent. Not supported on
    /// a desktop.
    /// </summary>
    public static void CheckUniversalLink(string channel, string subChannel, string extraJson) =>
        Call("CheckUniversalLink unknown error = \n", $"CheckUniversalLink channel= {channel} subChannel={subChannel} extraJson={extraJson}",
            "checkUniversalLinkAdapter", channel, subChannel, extraJson);

    /// <summary>
    /// Asks the player to grant the game permissions of the channel. The response arrives in LoginBaseRetEvent. Not supported on
    /// a desktop.
    /// </summary>
    public static void ChannelPermissionAuth(string channel, string permissions, string subChannel, string extraJson) =>
        ask("ChannelPermissionAuth", "channelPermissionAuth channel= ", channel, permissions, subChannel, extraJson);

    // ---- more channels for one account

    /// <summary>
    /// Binds a channel to the signed-in account, so that the player can also sign in through that channel. Not supported on a
    /// desktop.
    /// </summary>
    public static void Bind(string channel, string permissions, string subChannel, string extraJson) =>
        ask("Bind", "Bind channel=", channel, permissions, subChannel, extraJson);

    /// <summary>
    /// Requests whether a channel can be bound to the signed-in account. The response arrives in LoginBaseRetEvent. Not supported
    /// on a desktop.
    /// </summary>
    public static void CanBind(string channel, string channelInfo, string extraJson) =>
        CallOperation("CanBind", $"CanBind channel={channel} channelInfo= extraJson={extraJson}", channel, channelInfo, extraJson);

    /// <summary>Opens the SDK's own panel for binding channels to the account. Not supported on a desktop.</summary>
    public static void BindUI(string extraJson) => CallOperation("BindUI", "BindUI", extraJson);

    /// <summary>Binds a channel with the confirm code that an earlier response has contained. Not supported on a desktop.</summary>
    public static void BindWithConfirmCode(string confirmCode, int channelID, string extraJson) =>
        CallOperation("BindWithConfirmCode", "BindWithConfirmCode", confirmCode, channelID, extraJson);

    /// <summary>
    /// Connects a further channel beside the one through which the player has signed in. The response arrives in ConnectRetEvent.
    /// Not supported on a desktop.
    /// </summary>
    public static void Connect(string channel, string permissions, string subChannel, string extraJson) =>
        ask("Connect", "connect channel= ", channel, permissions, subChannel, extraJson);

    /// <summary>Ends the connection that Connect has made. Not supported on a desktop.</summary>
    public static void Unconnect(string channel) => CallOperation("unconnect", "unconnect channel= " + channel, channel);

    static void ask(string operation, string line, string channel, string permissions, string subChannel, string extraJson) =>
        CallOperation(operation, $"{line}{channel} permissions={permissions} subChannel={subChannel} extraJson={extraJson}",
            channel, permissions, subChannel, extraJson);

    // ---- current accounts, known without a request

    /// <summary>Returns the account that is signed in, or null.</summary>
    public static NuvaLoginRet? GetLoginRet() => read("GetLoginRet", "getLoginRetAdapter");

    /// <summary>Returns the account of the channel that Connect has connected, or null, as always on a desktop.</summary>
    public static NuvaLoginRet? GetConnectRet() => read("GetConnectRet", "getConnectRetAdapter");

    static NuvaLoginRet? read(string word, string entry) => Try(word, null, () =>
    {
        string? json = Module.Call(entry).ReadAndFreeText();
        NuvaLog.LogResponse(word + " retJson= ", json);
        return string.IsNullOrEmpty(json) ? null : new NuvaLoginRet(json);
    });

    /// <summary>Returns the account with which another app has opened the game, or null.</summary>
    public static NuvaLoginRet? GetWakeUpLoginRet() => NuvaMessageCenter.Instance.GetWakeUpLoginRet();

    /// <summary>Forgets the account with which another app has opened the game.</summary>
    public static void ClearWakeUpLoginRet() => NuvaMessageCenter.Instance.ClearWakeUpLoginRet();

    // ---- simulated responses

    /// <summary>
    /// For developers: responds as if the player had signed in through this channel. methodId says to which request. The account
    /// comes from a file in the data folder; without one nothing happens.
    /// </summary>
    public static void SimulatorLogin(int methodId, string channel, string subChannel) =>
        simulate(methodId, SimulatorData.GetLoginData(methodId, channel, subChannel), "Simulator data is empty. channel=" + channel);

    /// <summary>For developers: the same as SimulatorLogin.</summary>
    public static void SimulatorConnect(int methodId, string channel, string subChannel) => SimulatorLogin(methodId, channel, subChannel);

    /// <summary>
    /// For developers: responds as if the player had signed out. The response comes from a file in the data folder; without one
    /// nothing happens.
    /// </summary>
    public static void SimulatorLogout() =>
        simulate((int)NuvaMethodNameID.LOGIN_LOGOUT, SimulatorData.GetLogoutData(), "Simulator Logout data is empty.");

    static void simulate(int methodId, string json, string complaint)
    {
        if (json == "") NuvaLog.Log(complaint);
        else NuvaMessageCenter.OnNuvaRet(methodId, json);
    }

    // ---- responses

    /// <summary>Decodes a response of the SDK and raises LoginRetEvent with it.</summary>
    public static void OnLoginRet(string? json) => login.Receive("OnLoginRet json= ", json, "No callback for LoginRetEvent !");

    /// <summary>Decodes a response without account data and raises LoginBaseRetEvent with it.</summary>
    public static void OnLoginBaseRet(string? json) => loginBase.Receive("OnLoginBaseRet json= ", json, "No callback for LoginBaseRetEvent !");

    /// <summary>Decodes a response about a connected channel and raises ConnectRetEvent with it.</summary>
    public static void OnConnectRet(string? json) => connect.Receive("OnConnectRet json= ", json, "No callback for ConnectRetEvent !");
}
