namespace Pello;

/// <summary>
/// Signs players in and out through channels (sign-in providers such as a chat app or a guest account), and manages the
/// publisher's own accounts. Responses arrive later, in the events.
/// </summary>
public interface IAccountService
{
    /// <summary>Raised with the account, or with an error code, when a sign-in or the binding of a further channel has ended.</summary>
    event OnResultHandler<PelloLoginResult> LoginResultEvents;

    /// <summary>Raised for responses without account data, for example to Logout, and when another app has opened the game.</summary>
    event OnResultHandler<PelloBaseResult> LoginBaseResultEvents;

    /// <summary>
    /// Raised for responses about the publisher's own accounts: verification codes, passwords, changes of the e-mail address or
    /// phone number.
    /// </summary>
    event OnResultHandler<PelloAccountResult> AccountEvents;

    /// <summary>Raised after Connect, with the account of the connected channel or with an error code.</summary>
    event OnResultHandler<PelloLoginResult> ConnectRetEvents;

    /// <summary>Raised with a QR code by which another device can sign in. The mobile SDK never raises this.</summary>
    event OnResultHandler<PelloQrCodeResult> QrCodeRetEvents;

    /// <summary>Raised after QueryIDToken. The mobile SDK doesn't support this request, so the response is always NOT_SUPPORT.</summary>
    event OnResultHandler<PelloIDTokenResult> IDTokenEvents;

    // ---- signing in and out

    /// <summary>
    /// Signs in through a channel, one of NuvaChannel. The other arguments are options for the channel. The account arrives in
    /// LoginResultEvents. On a desktop it is a local one, which is created at the first sign-in through the channel.
    /// </summary>
    void Login(string channel, string permissions, string subChannel, string extraJson);

    /// <summary>
    /// Signs the player out, or only out of the channel (one of NuvaChannel) if channelOnly is true. On a desktop the arguments
    /// are ignored, and the player is always signed out. The confirmation arrives in LoginBaseResultEvents.
    /// </summary>
    void Logout(string channel, string subChannel, bool channelOnly);

    /// <summary>
    /// Adds a further channel (one of NuvaChannel) to the account that is signed in, so that both lead to the same account. The
    /// other arguments are options for the channel. The response arrives in LoginResultEvents; on a desktop it is always
    /// NOT_SUPPORT.
    /// </summary>
    void Bind(string channel, string permissions, string subChannel, string extraJson);

    /// <summary>Returns the account that is signed in, or null if nobody is.</summary>
    PelloLoginResult? GetAccountResult();

    /// <summary>
    /// Signs in with the account that was used last, which then arrives in LoginResultEvents. If there is none, the response is
    /// LOGIN_NO_CACHED_DATA.
    /// </summary>
    void AutoLogin();

    /// <summary>
    /// After another app has opened the game with an account: changes to that account if useLaunchUser is true, otherwise keeps
    /// the present one. Returns whether the request was accepted; on a desktop always false.
    /// </summary>
    bool SwitchUser(bool useLaunchUser);

    /// <summary>
    /// Requests the data of the signed-in player from the server, which arrive in LoginResultEvents. On a desktop the response is
    /// always NOT_SUPPORT.
    /// </summary>
    void QueryUserInfo();

    /// <summary>
    /// Signs in with a confirmation code that an earlier response has contained. actionType is a number that the SDK defines. The
    /// account arrives in LoginResultEvents; on a desktop the response is always NOT_SUPPORT.
    /// </summary>
    void LoginWithConfirmCode(int actionType, string confirmcode, string extraJson);

    /// <summary>Resets the guest account of this device. On a desktop the response is always NOT_SUPPORT.</summary>
    void ResetGuest();

    /// <summary>
    /// Opens the SDK's own page for signing in. type is ignored. The account arrives in LoginResultEvents; on a desktop nothing
    /// is shown, and the response is NOT_SUPPORT.
    /// </summary>
    void LaunchAccountUI(int type, string extraJson);

    /// <summary>
    /// Requests whether a channel (one of NuvaChannel) can be added to the account that is signed in. channelInfo is the
    /// channel's own data. The response arrives in LoginBaseResultEvents; on a desktop it is always NOT_SUPPORT.
    /// </summary>
    void CanBind(string channel, string channelInfo, string extraJson);

    /// <summary>
    /// Signs in to a second channel (one of NuvaChannel), while the account stays signed in. The other arguments are options for
    /// the channel. The response arrives in ConnectRetEvents; on a desktop it is always NOT_SUPPORT.
    /// </summary>
    void Connect(string channel, string permissions, string subChannel, string extraJson);

    /// <summary>Disconnects a channel (one of NuvaChannel) that was added by Connect. There is no response.</summary>
    void Unconnect(string channel);

    /// <summary>Returns the account of the channel that was added by Connect, or null. Always null on a desktop.</summary>
    PelloLoginResult? GetConnectRet();

    /// <summary>
    /// Opens the SDK's own page for adding a channel to the account. The response arrives in LoginResultEvents; on a desktop
    /// nothing is shown, and the response is NOT_SUPPORT.
    /// </summary>
    void BindUI(string extraJson);

    /// <summary>Returns the account with which another app has opened the game, or null.</summary>
    PelloLoginResult? GetWakeUpAccountRet();

    /// <summary>Forgets the account with which another app has opened the game.</summary>
    void ClearWakeUpAccountRet();

    /// <summary>
    /// Requests whether the player could sign in through a channel (one of NuvaChannel), without signing in. The other arguments
    /// are options for the channel. The response arrives in LoginResultEvents; on a desktop it is always NOT_SUPPORT.
    /// </summary>
    void Check(string channel, string permissions, string subChannel, string extraJson);

    /// <summary>
    /// Requests whether the player can sign in through a channel (one of NuvaChannel), and signs in if so. The other arguments
    /// are options for the channel. The response arrives in LoginResultEvents; on a desktop it is always NOT_SUPPORT.
    /// </summary>
    void CheckLogin(string channel, string permissions, string subChannel, string extraJson);

    /// <summary>
    /// Adds a channel to the account that is signed in, with a confirmation code from an earlier response. channelID is the
    /// channel's number, which the SDK defines. The response arrives in LoginResultEvents; on a desktop it is always NOT_SUPPORT.
    /// </summary>
    void BindWithConfirmCode(string confirmCode, int channelID, string extraJson);

    /// <summary>
    /// Requests a check of the universal link, the web link by which the app of a channel (one of NuvaChannel) opens the game on
    /// a phone. The response arrives in LoginBaseResultEvents; on a desktop it is always NOT_SUPPORT.
    /// </summary>
    void CheckUniversalLink(string channel, string subChannel, string extraJson);

    /// <summary>
    /// Asks the player to grant the game these permissions of a channel, one of NuvaChannel. The response arrives in
    /// LoginBaseResultEvents; on a desktop it is always NOT_SUPPORT.
    /// </summary>
    void ChannelPermissionAuth(string channel, string permissions, string subChannel, string extraJson);

    /// <summary>Does nothing with the mobile SDK.</summary>
    void SetInstallChannel(string channel);

    /// <summary>Does nothing with the mobile SDK.</summary>
    void UnInstall();

    // ---- the publisher's own accounts; verification codes are numbers, passed as text

    /// <summary>
    /// Requests whether a verification code for an account (an e-mail address or phone number) is still valid. Throws if the code
    /// isn't a number. codeType is the purpose of the code, as a number of the SDK; channel manages the account (one of
    /// NuvaChannel). The response arrives in AccountEvents; on a desktop it is always NOT_SUPPORT.
    /// </summary>
    void QueryVerifyCodeStatus(string account, string verifyCode, int codeType, string areaCode, string extraJson, string channel, string langType);

    /// <summary>
    /// Requests whether an e-mail address or phone number (account) already belongs to an account of the publisher. areaCode is
    /// that of the phone number; channel manages the account (one of NuvaChannel). The response arrives in AccountEvents; on a
    /// desktop it is always NOT_SUPPORT.
    /// </summary>
    void QueryRegisterStatus(string account, string areaCode, string extraJson, string channel, string langType);

    /// <summary>
    /// Requests whether an account (an e-mail address or phone number) receives e-mails from the publisher. areaCode is that of
    /// the phone number; channel manages the account (one of NuvaChannel). The response arrives in AccountEvents; on a desktop it
    /// is always NOT_SUPPORT.
    /// </summary>
    void QueryReceiveEmail(string account, string areaCode, string extraJson, string channel, string langType);

    /// <summary>
    /// Replaces the e-mail address or phone number of an account (oldAccount) by newAccount, with the password as proof.
    /// newAccountVerifyCode, which was sent to newAccount, must be a number, or the call throws. channel manages the account (one
    /// of NuvaChannel). The response arrives in AccountEvents; on a desktop it is always NOT_SUPPORT.
    /// </summary>
    void ModifyAccountWithPassword(string oldAccount, string oldPhoneAreaCode, string password, string newAccount, string newAccountVerifyCode,
        string newPhoneAreaCode, string channel, string langType, string extraJson);

    /// <summary>
    /// Replaces the e-mail address or phone number of an account (oldAccount) by newAccount, with verification codes that were
    /// sent to both as proof. The codes must be numbers, or the call throws. channel manages the account (one of NuvaChannel).
    /// The response arrives in AccountEvents; on a desktop it is always NOT_SUPPORT.
    /// </summary>
    void ModifyAccountWithVerifyCode(string oldAccount, string oldAccountVerifyCode, string oldPhoneAreaCode, string newAccount,
        string newAccountVerifyCode, string newPhoneAreaCode, string channel, string langType, string extraJson);

    /// <summary>
    /// Requests that a verification code is sent to an e-mail address or phone number (account). codeType is the purpose of the
    /// code, as a number of the SDK; channel manages the account (one of NuvaChannel). The response arrives in AccountEvents; on
    /// a desktop it is always NOT_SUPPORT.
    /// </summary>
    void RequestVerifyCode(string account, int codeType, string areaCode, string extraJson, string channel, string langType);

    /// <summary>
    /// Changes the password of an account (an e-mail address or phone number), with the old password as proof. channel manages
    /// the account (one of NuvaChannel). The response arrives in AccountEvents; on a desktop it is always NOT_SUPPORT.
    /// </summary>
    void ResetPasswordWithOldPassword(string account, string oldPassword, string phoneAreaCode, string newPassword, string channel,
        string langType, string extraJson);

    /// <summary>
    /// Changes the password of an account (an e-mail address or phone number), with a verification code as proof. The code must
    /// be a number, or the call throws. channel manages the account (one of NuvaChannel). The response arrives in AccountEvents;
    /// on a desktop it is always NOT_SUPPORT.
    /// </summary>
    void ResetPasswordWithVerifyCode(string account, string verifyCode, string phoneAreaCode, string newPassword, string channel, string langType,
        string extraJson);

    // ---- operations that not every SDK supports

    /// <summary>Requests whether a channel can be added to another account. Not supported by the mobile SDK: the response is NOT_SUPPORT.</summary>
    void QueryCanBind(int channelid, int accountPlatType, string account, string phoneAreaCode, string extraJson);

    /// <summary>Requests which channels are bound to the account. Not supported by the mobile SDK: the response is NOT_SUPPORT.</summary>
    void QueryBindInfo();

    /// <summary>Requests the personal data of the account's owner. Not supported by the mobile SDK: the response is NOT_SUPPORT.</summary>
    void QueryAccountProfile();

    /// <summary>Not supported by the mobile SDK: only logs that.</summary>
    void SetAccountInfo(string channel, int channelId, string langType, int accountPlatType, string extraJson);

    /// <summary>Creates an account of the publisher. Not supported by the mobile SDK: the response is NOT_SUPPORT.</summary>
    void Register(string account, string password, string verifyCode, string phoneAreaCode, PelloAccountProfile userProfile, string extraJson);

    /// <summary>
    /// Changes the personal data of the account's owner. profileJson is a record, not JSON. Not supported by the mobile SDK: the
    /// response is NOT_SUPPORT.
    /// </summary>
    void ModifyProfile(PelloAccountProfile profileJson);

    /// <summary>
    /// Requests which versions of the terms of service and the privacy policy the player has accepted. Not supported by the
    /// mobile SDK: the response is NOT_SUPPORT.
    /// </summary>
    void QueryDataProtectionAcceptance();

    /// <summary>
    /// Stores which versions of the terms of service (tos_ver) and the privacy policy (pp_ver) the player accepts. Not supported
    /// by the mobile SDK: the response is NOT_SUPPORT.
    /// </summary>
    void ModifyDataProtectionAcceptance(string tos_ver, string pp_ver);

    /// <summary>Requests a token that proves who the player is. Not supported by the mobile SDK: the response is NOT_SUPPORT.</summary>
    void QueryIDToken();

    /// <summary>Returns the token that was requested last by QueryIDToken. Not supported by the mobile SDK: always returns null.</summary>
    PelloIDTokenResult? GetIDTokenResult();

    /// <summary>Requests whether a user name is still free. Not supported by the mobile SDK: the response is NOT_SUPPORT.</summary>
    void QueryUserNameStatus(string userName);

    /// <summary>
    /// Signs in through a channel that was mapped to an account before. Not supported by the mobile SDK: the response is
    /// NOT_SUPPORT.
    /// </summary>
    void LoginWithMappedChannel(string channel, string permission, string extraJson);

    /// <summary>
    /// Maps the channel that is signed in to an account, for LoginWithMappedChannel. Not supported by the mobile SDK: the
    /// response is NOT_SUPPORT.
    /// </summary>
    void BuildMapWithLoggedinChannel();

    /// <summary>
    /// Requests which version of the legal documents the player has accepted. Not supported by the mobile SDK: the response is
    /// NOT_SUPPORT.
    /// </summary>
    void QueryLegalDocumentsAcceptedVersion();

    /// <summary>
    /// Stores which version of the legal documents the player accepts. Not supported by the mobile SDK: the response is
    /// NOT_SUPPORT.
    /// </summary>
    void ModifyLegalDocumentsAcceptedVersion(string version);

    /// <summary>Removes a channel from the account. Not supported by the mobile SDK: the response is NOT_SUPPORT.</summary>
    void Unbind(int channelId, string uid, string extraJson);

    /// <summary>Signs in to an account of the publisher with its password. Not supported by the mobile SDK: the response is NOT_SUPPORT.</summary>
    void LoginWithPassword(string channel, string account, string password, string phoneAreaCode, string permissionList, int supportCaptcha,
        int machineCheckType, string quorvexResponse, string googleResponse);

    /// <summary>
    /// Signs in to an account of the publisher with a verification code. Not supported by the mobile SDK: the response is
    /// NOT_SUPPORT.
    /// </summary>
    void LoginWithVerifyCode(string channel, string account, string password, string verifyCode, string phoneAreaCode, string permissionList);

    /// <summary>Not supported by the mobile SDK: only logs that.</summary>
    void RevokeChannelToken();

    /// <summary>
    /// Stops the deletion of the account, which the player has requested before. Not supported by the mobile SDK: the response is
    /// NOT_SUPPORT.
    /// </summary>
    void CancelAccountDeletion();

    /// <summary>
    /// Replaces the e-mail address or phone number of the account that is signed in, without its password. Not supported by the
    /// mobile SDK: the response is NOT_SUPPORT.
    /// </summary>
    void ModifyAccountWithLoginState(string oldPhoneAreaCode, string newAccount, string newAccountVerifyCode, string newPhoneAreaCode,
        string extraJson);

    /// <summary>
    /// Requests a code by which the account can be moved to another device. Not supported by the mobile SDK: the response is
    /// NOT_SUPPORT.
    /// </summary>
    void GenerateTransferCode(string password);

    /// <summary>
    /// Requests the transfer code that GenerateTransferCode has created. Not supported by the mobile SDK: the response is
    /// NOT_SUPPORT.
    /// </summary>
    void QueryTransferCode();

    /// <summary>
    /// Moves an account to this device, with its transfer code and password. Not supported by the mobile SDK: the response is
    /// NOT_SUPPORT.
    /// </summary>
    void TransferAccount(string transferCode, string password);

    /// <summary>Not supported by the mobile SDK: only logs that.</summary>
    void LoginWithConfirmCodeForMail(string channel, string confirmcode, string extraJson);

    /// <summary>Not supported by the mobile SDK: only logs that.</summary>
    void RequestAccountInfo(string extraJson);

    /// <summary>Not supported by the mobile SDK: only logs that.</summary>
    void RequestBindDataForAccount(string uid, string token, string extraJson);

    /// <summary>Not supported by the mobile SDK: only logs that.</summary>
    void RequestGetRecentLoginDays(string recentDay, string extraJson);
}
