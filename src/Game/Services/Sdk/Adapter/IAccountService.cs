namespace Pello;

/// <summary>
/// Signs players in and out through channels (sign-in providers such as a chat app or a guest account), and manages the
/// publisher's own accounts. Responses arrive in the events.
/// </summary>
public interface IAccountService
{
    /// <summary>
    /// Raised with the response to Login, AutoLogin, Bind, Check, QueryUserInfo and similar requests: the account, or an error
    /// code. MethodId tells which request it was.
    /// </summary>
    event OnResultHandler<PelloLoginResult> LoginResultEvents;

    /// <summary>
    /// Raised for responses without account data, for example to Logout or CanBind, and when another app has opened the game.
    /// MethodId tells which of these it is.
    /// </summary>
    event OnResultHandler<PelloBaseResult> LoginBaseResultEvents;

    /// <summary>
    /// Raised for responses about the publisher's own accounts: verification codes, passwords, changes of the e-mail address or
    /// phone number.
    /// </summary>
    event OnResultHandler<PelloAccountResult> AccountEvents;

    /// <summary>Raised with the response to Connect, which signs in to a second channel: the account there, or an error code.</summary>
    event OnResultHandler<PelloLoginResult> ConnectRetEvents;

    /// <summary>Never raised by the mobile SDK. Meant for a QR code by which another device can sign in.</summary>
    event OnResultHandler<PelloQrCodeResult> QrCodeRetEvents;

    /// <summary>Raised at once by QueryIDToken, always with NOT_SUPPORT: the mobile SDK doesn't support this request.</summary>
    event OnResultHandler<PelloIDTokenResult> IDTokenEvents;

    // ---- signing in and out

    /// <summary>
    /// Signs in through a channel, one of NuvaChannel. The account arrives in LoginResultEvents. On a desktop it is a local
    /// account, created at the first sign-in through the channel. permissions: pass "all". subChannel, extraJson: can be empty.
    /// </summary>
    void Login(string channel, string permissions, string subChannel, string extraJson);

    /// <summary>
    /// Signs the player out. The response arrives in LoginBaseResultEvents. channelOnly: true to sign out only of the channel
    /// (one of NuvaChannel); a desktop ignores that. If false, channel and subChannel can be empty.
    /// </summary>
    void Logout(string channel, string subChannel, bool channelOnly);

    /// <summary>
    /// Adds a further channel (one of NuvaChannel) to the account that is signed in, so that both lead to the same account. The
    /// response arrives in LoginResultEvents; on a desktop it is always NOT_SUPPORT. permissions: pass "all". subChannel,
    /// extraJson: can be empty.
    /// </summary>
    void Bind(string channel, string permissions, string subChannel, string extraJson);

    /// <summary>Returns the account that is signed in, or null if nobody is.</summary>
    PelloLoginResult? GetAccountResult();

    /// <summary>
    /// Signs in with the account that was used last, which arrives in LoginResultEvents. Without such an account, for example
    /// after Logout, RetCode of the response is LOGIN_NO_CACHED_DATA.
    /// </summary>
    void AutoLogin();

    /// <summary>
    /// Call this after another app has opened the game with its own account. useLaunchUser: true to sign in with that account,
    /// false to keep the present one. The account arrives in LoginResultEvents. Returns false if the SDK refuses the request, as
    /// always on a desktop.
    /// </summary>
    bool SwitchUser(bool useLaunchUser);

    /// <summary>
    /// Requests the data of the signed-in player from the server. The response arrives in LoginResultEvents; on a desktop it is
    /// always NOT_SUPPORT.
    /// </summary>
    void QueryUserInfo();

    /// <summary>
    /// Completes a sign-in whose response contained a ConfirmCode. The response arrives in LoginResultEvents. Not used by the
    /// game.
    /// </summary>
    void LoginWithConfirmCode(int actionType, string confirmcode, string extraJson);

    /// <summary>
    /// Asks the SDK to reset this device's guest account. The response arrives in LoginBaseResultEvents; on a desktop it is
    /// always NOT_SUPPORT.
    /// </summary>
    void ResetGuest();

    /// <summary>
    /// Opens the SDK's own page for signing in. The account arrives in LoginResultEvents; on a desktop nothing opens, and the
    /// response is NOT_SUPPORT. type is ignored. extraJson can be empty.
    /// </summary>
    void LaunchAccountUI(int type, string extraJson);

    /// <summary>
    /// Checks whether a channel (one of NuvaChannel) can be added to the account that is signed in. The response arrives in
    /// LoginBaseResultEvents; on a desktop it is always NOT_SUPPORT. channelInfo, extraJson: passed on to the SDK. Not used by
    /// the game.
    /// </summary>
    void CanBind(string channel, string channelInfo, string extraJson);

    /// <summary>
    /// Signs in to a second channel (one of NuvaChannel), while the present account stays signed in. The response arrives in
    /// ConnectRetEvents; on a desktop it is always NOT_SUPPORT. permissions: pass "all". subChannel, extraJson: can be empty. Not
    /// used by the game.
    /// </summary>
    void Connect(string channel, string permissions, string subChannel, string extraJson);

    /// <summary>Disconnects a channel (one of NuvaChannel) that was added by Connect. There is no response. Does nothing on a desktop.</summary>
    void Unconnect(string channel);

    /// <summary>Returns the account of the channel that was added by Connect, or null if there is none. Always null on a desktop.</summary>
    PelloLoginResult? GetConnectRet();

    /// <summary>
    /// Opens the SDK's own page for adding a channel to the account. The response arrives in LoginResultEvents; on a desktop
    /// nothing opens, and the response is NOT_SUPPORT. extraJson can be empty.
    /// </summary>
    void BindUI(string extraJson);

    /// <summary>Returns the account with which another app has opened the game, or null.</summary>
    PelloLoginResult? GetWakeUpAccountRet();

    /// <summary>Forgets the account with which another app has opened the game.</summary>
    void ClearWakeUpAccountRet();

    /// <summary>
    /// Asks the SDK whether a sign-in through a channel (one of NuvaChannel) would succeed, without signing in. The response
    /// arrives in LoginResultEvents; on a desktop it is always NOT_SUPPORT. permissions: pass "all". subChannel, extraJson: can
    /// be empty. Not used by the game.
    /// </summary>
    void Check(string channel, string permissions, string subChannel, string extraJson);

    /// <summary>
    /// Checks whether the player can sign in through a channel (one of NuvaChannel), and signs in if so. The response arrives in
    /// LoginResultEvents; on a desktop it is always NOT_SUPPORT. permissions: pass "all". subChannel, extraJson: can be empty.
    /// Not used by the game.
    /// </summary>
    void CheckLogin(string channel, string permissions, string subChannel, string extraJson);

    /// <summary>
    /// Adds a channel to the account that is signed in. The response arrives in LoginResultEvents; on a desktop it is always
    /// NOT_SUPPORT. confirmCode: the ConfirmCode that an earlier response in LoginResultEvents contained. channelID: number of
    /// the channel in the SDK. extraJson: can be empty. Not used by the game.
    /// </summary>
    void BindWithConfirmCode(string confirmCode, int channelID, string extraJson);

    /// <summary>
    /// Checks whether the app of a channel (one of NuvaChannel) can open the game on a phone by a web link. The response arrives
    /// in LoginBaseResultEvents; on a desktop it is always NOT_SUPPORT. subChannel, extraJson: can be empty. Not used by the
    /// game.
    /// </summary>
    void CheckUniversalLink(string channel, string subChannel, string extraJson);

    /// <summary>
    /// Asks the player to grant the game permissions in a channel (one of NuvaChannel). The response arrives in
    /// LoginBaseResultEvents; on a desktop it is always NOT_SUPPORT. permissions: pass "all". subChannel, extraJson: can be
    /// empty. Not used by the game.
    /// </summary>
    void ChannelPermissionAuth(string channel, string permissions, string subChannel, string extraJson);

    /// <summary>Does nothing: the mobile SDK has no such function.</summary>
    void SetInstallChannel(string channel);

    /// <summary>Does nothing: the mobile SDK has no such function.</summary>
    void UnInstall();

    // ---- the publisher's own accounts; verification codes are numbers, passed as text

    /// <summary>
    /// Checks whether a verification code is still valid. The response arrives in AccountEvents. account: the e-mail address or
    /// phone number that has received the code. Not used by the game.
    /// </summary>
    void QueryVerifyCodeStatus(string account, string verifyCode, int codeType, string areaCode, string extraJson, string channel, string langType);

    /// <summary>
    /// Checks whether an e-mail address or phone number (account) belongs to an account of the publisher. The response arrives in
    /// AccountEvents; on a desktop it is always NOT_SUPPORT. areaCode, langType: codes such as 86 and zh. extraJson: can be
    /// empty. Not used by the game.
    /// </summary>
    void QueryRegisterStatus(string account, string areaCode, string extraJson, string channel, string langType);

    /// <summary>
    /// Checks whether the owner of an account receives e-mails from the publisher. The response arrives in AccountEvents; on a
    /// desktop it is always NOT_SUPPORT. account: its e-mail address or phone number. areaCode, langType: codes such as 86 and
    /// zh. extraJson: can be empty. Not used by the game.
    /// </summary>
    void QueryReceiveEmail(string account, string areaCode, string extraJson, string channel, string langType);

    /// <summary>
    /// Replaces the e-mail address or phone number of an account (oldAccount) by another one (newAccount). The response arrives
    /// in AccountEvents. newAccountVerifyCode: the code that was sent to newAccount. Not used by the game.
    /// </summary>
    void ModifyAccountWithPassword(string oldAccount, string oldPhoneAreaCode, string password, string newAccount, string newAccountVerifyCode,
        string newPhoneAreaCode, string channel, string langType, string extraJson);

    /// <summary>
    /// Replaces the e-mail address or phone number of an account (oldAccount) by another one (newAccount). The response arrives
    /// in AccountEvents. The two verification codes were sent to the old and the new address. Not used by the game.
    /// </summary>
    void ModifyAccountWithVerifyCode(string oldAccount, string oldAccountVerifyCode, string oldPhoneAreaCode, string newAccount,
        string newAccountVerifyCode, string newPhoneAreaCode, string channel, string langType, string extraJson);

    /// <summary>
    /// Sends a verification code to an e-mail address or phone number (account). The response arrives in AccountEvents; on a
    /// desktop it is always NOT_SUPPORT. codeType: what the code is for, as a number of the SDK. areaCode, langType: codes such
    /// as 86 and zh. extraJson: can be empty. Not used by the game.
    /// </summary>
    void RequestVerifyCode(string account, int codeType, string areaCode, string extraJson, string channel, string langType);

    /// <summary>
    /// Changes the password of an account, with the old password as proof. The response arrives in AccountEvents. account: its
    /// e-mail address or phone number. Not used by the game.
    /// </summary>
    void ResetPasswordWithOldPassword(string account, string oldPassword, string phoneAreaCode, string newPassword, string channel,
        string langType, string extraJson);

    /// <summary>
    /// Changes the password of an account, with a verification code as proof. The response arrives in AccountEvents. account: its
    /// e-mail address or phone number. Not used by the game.
    /// </summary>
    void ResetPasswordWithVerifyCode(string account, string verifyCode, string phoneAreaCode, string newPassword, string channel, string langType,
        string extraJson);

    // ---- operations that not every SDK supports

    /// <summary>
    /// Not supported by the mobile SDK: AccountEvents is raised at once with NOT_SUPPORT. Meant to check whether a channel can be
    /// added to an account.
    /// </summary>
    void QueryCanBind(int channelid, int accountPlatType, string account, string phoneAreaCode, string extraJson);

    /// <summary>
    /// Not supported by the mobile SDK: AccountEvents is raised at once with NOT_SUPPORT. Meant to request which channels belong
    /// to the account.
    /// </summary>
    void QueryBindInfo();

    /// <summary>
    /// Not supported by the mobile SDK: AccountEvents is raised at once with NOT_SUPPORT. Meant to request the personal data of
    /// the account's owner.
    /// </summary>
    void QueryAccountProfile();

    /// <summary>Only logs that the mobile SDK doesn't support this.</summary>
    void SetAccountInfo(string channel, int channelId, string langType, int accountPlatType, string extraJson);

    /// <summary>
    /// Not supported by the mobile SDK: LoginResultEvents is raised at once with NOT_SUPPORT. Meant to create an account of the
    /// publisher.
    /// </summary>
    void Register(string account, string password, string verifyCode, string phoneAreaCode, PelloAccountProfile userProfile, string extraJson);

    /// <summary>
    /// Not supported by the mobile SDK: AccountEvents is raised at once with NOT_SUPPORT. Meant to change the personal data of
    /// the account's owner.
    /// </summary>
    void ModifyProfile(PelloAccountProfile profileJson);

    /// <summary>
    /// Not supported by the mobile SDK: AccountEvents is raised at once with NOT_SUPPORT. Meant to request which versions of the
    /// terms of service and the privacy policy the player has accepted.
    /// </summary>
    void QueryDataProtectionAcceptance();

    /// <summary>
    /// Not supported by the mobile SDK: AccountEvents is raised at once with NOT_SUPPORT. Meant to store which versions of the
    /// terms of service (tos_ver) and the privacy policy (pp_ver) the player accepts.
    /// </summary>
    void ModifyDataProtectionAcceptance(string tos_ver, string pp_ver);

    /// <summary>
    /// Not supported by the mobile SDK: IDTokenEvents is raised at once with NOT_SUPPORT. Meant to request a token that proves
    /// who the player is.
    /// </summary>
    void QueryIDToken();

    /// <summary>Always returns null, because the mobile SDK has no such token. Meant to return the token that QueryIDToken has requested.</summary>
    PelloIDTokenResult? GetIDTokenResult();

    /// <summary>
    /// Not supported by the mobile SDK: AccountEvents is raised at once with NOT_SUPPORT. Meant to check whether a user name is
    /// still free.
    /// </summary>
    void QueryUserNameStatus(string userName);

    /// <summary>
    /// Not supported by the mobile SDK: LoginResultEvents is raised at once with NOT_SUPPORT. Meant to sign in through a channel
    /// that BuildMapWithLoggedinChannel has linked to an account.
    /// </summary>
    void LoginWithMappedChannel(string channel, string permission, string extraJson);

    /// <summary>
    /// Not supported by the mobile SDK: LoginResultEvents is raised at once with NOT_SUPPORT. Meant to link an account to the
    /// channel through which the player is signed in, so that LoginWithMappedChannel finds the account.
    /// </summary>
    void BuildMapWithLoggedinChannel();

    /// <summary>
    /// Not supported by the mobile SDK: LoginResultEvents is raised at once with NOT_SUPPORT. Meant to request which version of
    /// the legal documents the player has accepted.
    /// </summary>
    void QueryLegalDocumentsAcceptedVersion();

    /// <summary>
    /// Not supported by the mobile SDK: LoginBaseResultEvents is raised at once with NOT_SUPPORT. Meant to store which version of
    /// the legal documents the player accepts.
    /// </summary>
    void ModifyLegalDocumentsAcceptedVersion(string version);

    /// <summary>
    /// Not supported by the mobile SDK: LoginBaseResultEvents is raised at once with NOT_SUPPORT. Meant to remove a channel from
    /// the account.
    /// </summary>
    void Unbind(int channelId, string uid, string extraJson);

    /// <summary>
    /// Not supported by the mobile SDK: LoginResultEvents is raised at once with NOT_SUPPORT. Meant to sign in to an account of
    /// the publisher with its password.
    /// </summary>
    void LoginWithPassword(string channel, string account, string password, string phoneAreaCode, string permissionList, int supportCaptcha,
        int machineCheckType, string quorvexResponse, string googleResponse);

    /// <summary>
    /// Not supported by the mobile SDK: LoginResultEvents is raised at once with NOT_SUPPORT. Meant to sign in to an account of
    /// the publisher with a verification code.
    /// </summary>
    void LoginWithVerifyCode(string channel, string account, string password, string verifyCode, string phoneAreaCode, string permissionList);

    /// <summary>Only logs that the mobile SDK doesn't support this.</summary>
    void RevokeChannelToken();

    /// <summary>
    /// Not supported by the mobile SDK: LoginBaseResultEvents is raised at once with NOT_SUPPORT. Meant to stop the deletion of
    /// the account, which the player has requested before.
    /// </summary>
    void CancelAccountDeletion();

    /// <summary>
    /// Not supported by the mobile SDK: AccountEvents is raised at once with NOT_SUPPORT. Meant to replace the e-mail address or
    /// phone number of the account that is signed in, without its password.
    /// </summary>
    void ModifyAccountWithLoginState(string oldPhoneAreaCode, string newAccount, string newAccountVerifyCode, string newPhoneAreaCode,
        string extraJson);

    /// <summary>
    /// Not supported by the mobile SDK: LoginResultEvents is raised at once with NOT_SUPPORT. Meant to request a transfer code,
    /// by which the account can be moved to another device.
    /// </summary>
    void GenerateTransferCode(string password);

    /// <summary>
    /// Not supported by the mobile SDK: LoginResultEvents is raised at once with NOT_SUPPORT. Meant to request the transfer code
    /// that GenerateTransferCode has created.
    /// </summary>
    void QueryTransferCode();

    /// <summary>
    /// Not supported by the mobile SDK: LoginBaseResultEvents is raised at once with NOT_SUPPORT. Meant to move an account to
    /// this device, with its transfer code and password.
    /// </summary>
    void TransferAccount(string transferCode, string password);

    /// <summary>Only logs that the mobile SDK doesn't support this.</summary>
    void LoginWithConfirmCodeForMail(string channel, string confirmcode, string extraJson);

    /// <summary>Only logs that the mobile SDK doesn't support this.</summary>
    void RequestAccountInfo(string extraJson);

    /// <summary>Only logs that the mobile SDK doesn't support this.</summary>
    void RequestBindDataForAccount(string uid, string token, string extraJson);

    /// <summary>Only logs that the mobile SDK doesn't support this.</summary>
    void RequestGetRecentLoginDays(string recentDay, string extraJson);
}
