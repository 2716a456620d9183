namespace Pello;

/// <summary>Signs accounts in and out, and manages the publisher's own accounts. Responses arrive later, in the events.</summary>
public interface IAccountService
{
    event OnResultHandler<PelloLoginResult> LoginResultEvents;
    event OnResultHandler<PelloBaseResult> LoginBaseResultEvents;
    event OnResultHandler<PelloAccountResult> AccountEvents;
    event OnResultHandler<PelloLoginResult> ConnectRetEvents;
    event OnResultHandler<PelloQrCodeResult> QrCodeRetEvents;
    event OnResultHandler<PelloIDTokenResult> IDTokenEvents;

    // ---- signing in and out

    void Login(string channel, string permissions, string subChannel, string extraJson);
    void Logout(string channel, string subChannel, bool channelOnly);
    void Bind(string channel, string permissions, string subChannel, string extraJson);

    /// <summary>Returns the account that is signed in, or null.</summary>
    PelloLoginResult? GetAccountResult();

    /// <summary>Signs in with the account that was used last.</summary>
    void AutoLogin();

    bool SwitchUser(bool useLaunchUser);
    void QueryUserInfo();
    void LoginWithConfirmCode(int actionType, string confirmcode, string extraJson);
    void ResetGuest();
    void LaunchAccountUI(int type, string extraJson);
    void CanBind(string channel, string channelInfo, string extraJson);
    void Connect(string channel, string permissions, string subChannel, string extraJson);
    void Unconnect(string channel);
    PelloLoginResult? GetConnectRet();
    void BindUI(string extraJson);

    /// <summary>Returns the account with which another app has opened the game, or null.</summary>
    PelloLoginResult? GetWakeUpAccountRet();

    /// <summary>Forgets the account with which another app has opened the game.</summary>
    void ClearWakeUpAccountRet();

    void Check(string channel, string permissions, string subChannel, string extraJson);
    void CheckLogin(string channel, string permissions, string subChannel, string extraJson);
    void BindWithConfirmCode(string confirmCode, int channelID, string extraJson);
    void CheckUniversalLink(string channel, string subChannel, string extraJson);
    void ChannelPermissionAuth(string channel, string permissions, string subChannel, string extraJson);
    void SetInstallChannel(string channel);
    void UnInstall();

    // ---- the publisher's own accounts; verification codes are numbers, passed as text

    void QueryVerifyCodeStatus(string account, string verifyCode, int codeType, string areaCode, string extraJson, string channel, string langType);
    void QueryRegisterStatus(string account, string areaCode, string extraJson, string channel, string langType);
    void QueryReceiveEmail(string account, string areaCode, string extraJson, string channel, string langType);
    void ModifyAccountWithPassword(string oldAccount, string oldPhoneAreaCode, string password, string newAccount, string newAccountVerifyCode,
        string newPhoneAreaCode, string channel, string langType, string extraJson);
    void ModifyAccountWithVerifyCode(string oldAccount, string oldAccountVerifyCode, string oldPhoneAreaCode, string newAccount,
        string newAccountVerifyCode, string newPhoneAreaCode, string channel, string langType, string extraJson);
    void RequestVerifyCode(string account, int codeType, string areaCode, string extraJson, string channel, string langType);
    void ResetPasswordWithOldPassword(string account, string oldPassword, string phoneAreaCode, string newPassword, string channel,
        string langType, string extraJson);
    void ResetPasswordWithVerifyCode(string account, string verifyCode, string phoneAreaCode, string newPassword, string channel, string langType,
        string extraJson);

    // ---- operations that not every SDK supports

    void QueryCanBind(int channelid, int accountPlatType, string account, string phoneAreaCode, string extraJson);
    void QueryBindInfo();
    void QueryAccountProfile();
    void SetAccountInfo(string channel, int channelId, string langType, int accountPlatType, string extraJson);
    void Register(string account, string password, string verifyCode, string phoneAreaCode, PelloAccountProfile userProfile, string extraJson);
    void ModifyProfile(PelloAccountProfile profileJson);
    void QueryDataProtectionAcceptance();
    void ModifyDataProtectionAcceptance(string tos_ver, string pp_ver);
    void QueryIDToken();
    PelloIDTokenResult? GetIDTokenResult();
    void QueryUserNameStatus(string userName);
    void LoginWithMappedChannel(string channel, string permission, string extraJson);
    void BuildMapWithLoggedinChannel();
    void QueryLegalDocumentsAcceptedVersion();
    void ModifyLegalDocumentsAcceptedVersion(string version);
    void Unbind(int channelId, string uid, string extraJson);
    void LoginWithPassword(string channel, string account, string password, string phoneAreaCode, string permissionList, int supportCaptcha,
        int machineCheckType, string quorvexResponse, string googleResponse);
    void LoginWithVerifyCode(string channel, string account, string password, string verifyCode, string phoneAreaCode, string permissionList);
    void RevokeChannelToken();
    void CancelAccountDeletion();
    void ModifyAccountWithLoginState(string oldPhoneAreaCode, string newAccount, string newAccountVerifyCode, string newPhoneAreaCode,
        string extraJson);
    void GenerateTransferCode(string password);
    void QueryTransferCode();
    void TransferAccount(string transferCode, string password);
    void LoginWithConfirmCodeForMail(string channel, string confirmcode, string extraJson);
    void RequestAccountInfo(string extraJson);
    void RequestBindDataForAccount(string uid, string token, string extraJson);
    void RequestGetRecentLoginDays(string recentDay, string extraJson);
}
