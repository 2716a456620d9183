namespace Pello;

/// <summary>
/// Signs players in and out through channels (sign-in providers such as a chat app or a guest account), and manages the
/// publisher's own accounts. Responses arrive later, in the events.
/// </summary>
public interface IAccountService
{
    /// <summary>Raised with the account, or with an error code, when a sign-in or the binding of a further channel has ended.</summary>
    event OnResultHandler<PelloLoginResult> LoginResultEvents;

    /// <summary>Raised for responses without account data, for example after signing out, and when another app has opened the game.</summary>
    event OnResultHandler<PelloBaseResult> LoginBaseResultEvents;

    /// <summary>Raised for responses about the publisher's own accounts: verification codes, passwords, changes of the address.</summary>
    event OnResultHandler<PelloAccountResult> AccountEvents;

    /// <summary>Raised after Connect, with the account of the connected channel or with an error code.</summary>
    event OnResultHandler<PelloLoginResult> ConnectRetEvents;

    /// <summary>Raised with a QR code by which another device can sign in.</summary>
    event OnResultHandler<PelloQrCodeResult> QrCodeRetEvents;

    /// <summary>Raised after QueryIDToken, with a token that proves who the player is.</summary>
    event OnResultHandler<PelloIDTokenResult> IDTokenEvents;

    // ---- signing in and out

    /// <summary>
    /// Signs in through a channel. On a desktop this creates a local account for the channel or finds the existing one; no server
    /// is asked.
    /// </summary>
    void Login(string channel, string permissions, string subChannel, string extraJson);

    /// <summary>
    /// Signs out. channelOnly: signs out of the channel, but not of the publisher's account. On a desktop all parameters are
    /// ignored, and the account is always signed out.
    /// </summary>
    void Logout(string channel, string subChannel, bool channelOnly);

    /// <summary>
    /// Adds a further channel to the account that is signed in, so that both lead to the same account. On a desktop the response
    /// is always NOT_SUPPORT.
    /// </summary>
    void Bind(string channel, string permissions, string subChannel, string extraJson);

    /// <summary>Returns the account that is signed in, or null.</summary>
    PelloLoginResult? GetAccountResult();

    /// <summary>Signs in with the account that was used last. If there is none, the response is LOGIN_NO_CACHED_DATA.</summary>
    void AutoLogin();

    /// <summary>
    /// Changes to the account with which another app has opened the game (true), or keeps the present one (false). Returns
    /// whether that was accepted; on a desktop always false.
    /// </summary>
    bool SwitchUser(bool useLaunchUser);

    /// <summary>Requests the data of the signed-in player from the server. On a desktop the response is always NOT_SUPPORT.</summary>
    void QueryUserInfo();

    /// <summary>
    /// Signs in with a confirmation code from an earlier response. The SDK defines the values of actionType. On a desktop the
    /// response is always NOT_SUPPORT.
    /// </summary>
    void LoginWithConfirmCode(int actionType, string confirmcode, string extraJson);

    /// <summary>Resets the guest account of this device. On a desktop the response is always NOT_SUPPORT.</summary>
    void ResetGuest();

    /// <summary>Opens the SDK's own sign-in page. The type is ignored. On a desktop nothing is shown, and the response is NOT_SUPPORT.</summary>
    void LaunchAccountUI(int type, string extraJson);

    /// <summary>Requests whether a channel can be added to the account that is signed in. On a desktop the response is always NOT_SUPPORT.</summary>
    void CanBind(string channel, string channelInfo, string extraJson);

    /// <summary>
    /// Signs in to a second channel, while the account stays signed in. The response arrives in ConnectRetEvents; on a desktop it
    /// is always NOT_SUPPORT.
    /// </summary>
    void Connect(string channel, string permissions, string subChannel, string extraJson);

    /// <summary>Disconnects a channel that was added by Connect. There is no response.</summary>
    void Unconnect(string channel);

    /// <summary>Returns the account of the channel that was added by Connect, or null. Always null on a desktop.</summary>
    PelloLoginResult? GetConnectRet();

    /// <summary>
    /// Opens the SDK's own page for adding a channel to the account. On a desktop nothing is shown, and the response is
    /// NOT_SUPPORT.
    /// </summary>
    void BindUI(string extraJson);

    /// <summary>Returns the account with which another app has opened the game, or null.</summary>
    PelloLoginResult? GetWakeUpAccountRet();

    /// <summary>Forgets the account with which another app has opened the game.</summary>
    void ClearWakeUpAccountRet();

    /// <summary>Requests a check of a channel's sign-in, without signing in. On a desktop the response is always NOT_SUPPORT.</summary>
    void Check(string channel, string permissions, string subChannel, string extraJson);

    /// <summary>Requests a check of a channel's sign-in, and signs in if it succeeds. On a desktop the response is always NOT_SUPPORT.</summary>
    void CheckLogin(string channel, string permissions, string subChannel, string extraJson);

    /// <summary>
    /// Adds a channel to the account with a confirmation code from an earlier response. On a desktop the response is always
    /// NOT_SUPPORT.
    /// </summary>
    void BindWithConfirmCode(string confirmCode, int channelID, string extraJson);

    /// <summary>
    /// Requests a check of the channel's universal link, the web link that opens the game on a phone. On a desktop the response
    /// is always NOT_SUPPORT.
    /// </summary>
    void CheckUniversalLink(string channel, string subChannel, string extraJson);

    /// <summary>Asks the player to grant the channel's permissions to the game. On a desktop the response is always NOT_SUPPORT.</summary>
    void ChannelPermissionAuth(string channel, string permissions, string subChannel, string extraJson);

    /// <summary>Does nothing with the mobile SDK.</summary>
    void SetInstallChannel(string channel);

    /// <summary>Does nothing with the mobile SDK.</summary>
    void UnInstall();

    // ---- the publisher's own accounts; verification codes are numbers, passed as text

    /// <summary>
    /// Requests whether a verification code is still valid. The code must be a number, or the call throws. On a desktop the
    /// response is always NOT_SUPPORT.
    /// </summary>
    void QueryVerifyCodeStatus(string account, string verifyCode, int codeType, string areaCode, string extraJson, string channel, string langType);

    /// <summary>
    /// Requests whether an e-mail address or phone number already belongs to an account. On a desktop the response is always
    /// NOT_SUPPORT.
    /// </summary>
    void QueryRegisterStatus(string account, string areaCode, string extraJson, string channel, string langType);

    /// <summary>Requests whether an account receives e-mails from the publisher. On a desktop the response is always NOT_SUPPORT.</summary>
    void QueryReceiveEmail(string account, string areaCode, string extraJson, string channel, string langType);

    /// <summary>
    /// Replaces the e-mail address or phone number of an account. The password proves that this is allowed; the verification code
    /// was sent to the new address and must be a number. On a desktop the response is always NOT_SUPPORT.
    /// </summary>
    void ModifyAccountWithPassword(string oldAccount, string oldPhoneAreaCode, string password, string newAccount, string newAccountVerifyCode,
        string newPhoneAreaCode, string channel, string langType, string extraJson);

    /// <summary>
    /// Replaces the e-mail address or phone number of an account. Two verification codes, sent to the old and to the new address,
    /// prove that this is allowed; both must be numbers. On a desktop the response is always NOT_SUPPORT.
    /// </summary>
    void ModifyAccountWithVerifyCode(string oldAccount, string oldAccountVerifyCode, string oldPhoneAreaCode, string newAccount,
        string newAccountVerifyCode, string newPhoneAreaCode, string channel, string langType, string extraJson);

    /// <summary>
    /// Requests that a verification code is sent to an e-mail address or phone number. codeType is the purpose of the code, as
    /// the SDK defines it. On a desktop the response is always NOT_SUPPORT.
    /// </summary>
    void RequestVerifyCode(string account, int codeType, string areaCode, string extraJson, string channel, string langType);

    /// <summary>Changes the password of an account, with the old password as proof. On a desktop the response is always NOT_SUPPORT.</summary>
    void ResetPasswordWithOldPassword(string account, string oldPassword, string phoneAreaCode, string newPassword, string channel,
        string langType, string extraJson);

    /// <summary>
    /// Changes the password of an account, with a verification code as proof. The code must be a number, or the call throws. On a
    /// desktop the response is always NOT_SUPPORT.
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
