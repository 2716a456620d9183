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

    /// <summary>Raises LoginRetEvent with the given response, without a request to the SDK.</summary>
    public static void onLoginRetEvent(NuvaLoginRet ret) => login.Raise(ret);

    /// <summary>Raises LoginBaseRetEvent with the given response, without a request to the SDK.</summary>
    public static void onLoginBaseRetEvent(NuvaBaseRet ret) => loginBase.Raise(ret);

    /// <summary>Raises ConnectRetEvent with the given response, without a request to the SDK.</summary>
    public static void onConnectRetEvent(NuvaLoginRet ret) => connect.Raise(ret);

    // ---- signing in and out

    /// <summary>
    /// Signs in through a channel, one of NuvaChannel. The other arguments are options for the channel. The account arrives in
    /// LoginRetEvent. On a desktop it is a local one, which is created at the first sign-in through the channel.
    /// </summary>
    public static void Login(string channel, string permissions, string subChannel, string extraJson) =>
        ask("Login", "login channel= ", channel, permissions, subChannel, extraJson);

    /// <summary>Signs in with the account that was used last. The account, or an error if there is none, arrives in LoginRetEvent.</summary>
    public static void AutoLogin() => CallOperation("AutoLogin", "AutoLogin");

    /// <summary>
    /// Signs the player out, or only out of the channel (one of NuvaChannel) if channelOnly is true. On a desktop the arguments
    /// are ignored, and the player is always signed out. The confirmation arrives in LoginBaseRetEvent.
    /// </summary>
    public static void Logout(string channel, string subChannel, bool channelOnly) =>
        CallOperation("Logout", $"Logout channel={channel} subChannel={subChannel} channelOnly={channelOnly}", channel, subChannel, channelOnly);

    /// <summary>
    /// After another app has opened the game with an account: changes to that account if useLaunchUser is true, otherwise keeps
    /// the present one. Returns whether the request was accepted. Not supported on a desktop: returns false.
    /// </summary>
    public static bool SwitchUser(bool useLaunchUser) =>
        CallOperation("SwitchUser", $"SwitchUser useLaunchUser={useLaunchUser}", useLaunchUser).IsTrue;

    /// <summary>Requests the data of the signed-in account from the server, which arrive in LoginRetEvent. Not supported on a desktop.</summary>
    public static void QueryUserInfo() => CallOperation("QueryUserInfo", "QueryUserInfo");

    /// <summary>Resets the guest account of this device. The response arrives in LoginBaseRetEvent. Not supported on a desktop.</summary>
    public static void ResetGuest() => CallOperation("ResetGuest", "ResetGuest Account");

    /// <summary>Opens the SDK's own page for signing in. The account arrives in LoginRetEvent. Not supported on a desktop.</summary>
    public static void LoginUI(string extraJson) => CallOperation("LoginUI", "LoginUI", extraJson);

    /// <summary>
    /// Signs in with a confirmation code that an earlier response has contained. actionType is a number that the SDK defines. The
    /// account arrives in LoginRetEvent. Not supported on a desktop.
    /// </summary>
    public static void LoginWithConfirmCode(int actionType, string confirmcode, string extraJson) =>
        Call("LoginWithConfirmCode", $"LoginWithConfirmCode confirmcode=  actionType{actionType} extraJson{extraJson}",
            "loginWithConfirmcodeAdapter", actionType, confirmcode, extraJson);

    /// <summary>
    /// Requests whether the player could sign in through a channel (one of NuvaChannel), without signing in. The other arguments
    /// are options for the channel. The response arrives in LoginRetEvent. Not supported on a desktop.
    /// </summary>
    public static void Check(string channel, string permissions, string subChannel, string extraJson) =>
        CallOperation("Check", "Check", channel, permissions, subChannel, extraJson);

    /// <summary>
    /// Requests whether the player can sign in through a channel (one of NuvaChannel), and signs in if so. The other arguments
    /// are options for the channel. The response arrives in LoginRetEvent. Not supported on a desktop.
    /// </summary>
    public static void CheckLogin(string channel, string permissions, string subChannel, string extraJson) =>
        CallOperation("CheckLogin", "CheckLogin", channel, permissions, subChannel, extraJson);

    /// <summary>
    /// Requests a check of the universal link, the web link by which the app of a channel (one of NuvaChannel) opens the game on
    /// a phone. The response arrives in LoginBaseRetEvent. Not supported on a desktop.
    /// </summary>
    public static void CheckUniversalLink(string channel, string subChannel, string extraJson) =>
        Call("CheckUniversalLink unknown error = \n", $"CheckUniversalLink channel= {channel} subChannel={subChannel} extraJson={extraJson}",
            "checkUniversalLinkAdapter", channel, subChannel, extraJson);

    /// <summary>
    /// Asks the player to grant the game these permissions of a channel, one of NuvaChannel. The response arrives in
    /// LoginBaseRetEvent. Not supported on a desktop.
    /// </summary>
    public static void ChannelPermissionAuth(string channel, string permissions, string subChannel, string extraJson) =>
        ask("ChannelPermissionAuth", "channelPermissionAuth channel= ", channel, permissions, subChannel, extraJson);

    // ---- more channels for one account

    /// <summary>
    /// Adds a further channel (one of NuvaChannel) to the signed-in account, so that both lead to the same account. The other
    /// arguments are options for the channel. The response arrives in LoginRetEvent. Not supported on a desktop.
    /// </summary>
    public static void Bind(string channel, string permissions, string subChannel, string extraJson) =>
        ask("Bind", "Bind channel=", channel, permissions, subChannel, extraJson);

    /// <summary>
    /// Requests whether a channel (one of NuvaChannel) can be added to the signed-in account. channelInfo is the channel's own
    /// data. The response arrives in LoginBaseRetEvent. Not supported on a desktop.
    /// </summary>
    public static void CanBind(string channel, string channelInfo, string extraJson) =>
        CallOperation("CanBind", $"CanBind channel={channel} channelInfo= extraJson={extraJson}", channel, channelInfo, extraJson);

    /// <summary>
    /// Opens the SDK's own page for adding a channel to the account. The response arrives in LoginRetEvent. Not supported on a
    /// desktop.
    /// </summary>
    public static void BindUI(string extraJson) => CallOperation("BindUI", "BindUI", extraJson);

    /// <summary>
    /// Adds a channel to the signed-in account, with a confirmation code that an earlier response has contained. channelID is the
    /// channel's number, which the SDK defines. The response arrives in LoginRetEvent. Not supported on a desktop.
    /// </summary>
    public static void BindWithConfirmCode(string confirmCode, int channelID, string extraJson) =>
        CallOperation("BindWithConfirmCode", "BindWithConfirmCode", confirmCode, channelID, extraJson);

    /// <summary>
    /// Signs in to a second channel (one of NuvaChannel), while the account stays signed in. The other arguments are options for
    /// the channel. The response arrives in ConnectRetEvent. Not supported on a desktop.
    /// </summary>
    public static void Connect(string channel, string permissions, string subChannel, string extraJson) =>
        ask("Connect", "connect channel= ", channel, permissions, subChannel, extraJson);

    /// <summary>Disconnects a channel (one of NuvaChannel) that was added by Connect. There is no response. Not supported on a desktop.</summary>
    public static void Unconnect(string channel) => CallOperation("unconnect", "unconnect channel= " + channel, channel);

    static void ask(string operation, string line, string channel, string permissions, string subChannel, string extraJson) =>
        CallOperation(operation, $"{line}{channel} permissions={permissions} subChannel={subChannel} extraJson={extraJson}",
            channel, permissions, subChannel, extraJson);

    // ---- current accounts, known without a request

    /// <summary>Returns the account that is signed in, or null.</summary>
    public static NuvaLoginRet? GetLoginRet() => read("GetLoginRet", "getLoginRetAdapter");

    /// <summary>Returns the account of the channel that was added by Connect, or null if there is none. Always null on a desktop.</summary>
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
    /// For developers: responds as if the player had signed in through this channel, with an account from a file in the data
    /// folder. Without such a file, nothing happens. methodId is the number of the request to which this responds, one of
    /// NuvaMethodNameID.
    /// </summary>
    public static void SimulatorLogin(int methodId, string channel, string subChannel) =>
        simulate(methodId, SimulatorData.GetLoginData(methodId, channel, subChannel), "Simulator data is empty. channel=" + channel);

    /// <summary>
    /// For developers: does the same as SimulatorLogin. So the response arrives in ConnectRetEvent only if methodId is that of
    /// Connect.
    /// </summary>
    public static void SimulatorConnect(int methodId, string channel, string subChannel) => SimulatorLogin(methodId, channel, subChannel);

    /// <summary>
    /// For developers: responds as if the player had signed out, with a response from a file in the data folder. Without such a
    /// file, nothing happens.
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
