/*
 * Translates between the game's account interface and the SDK's two entry points: NuvaLogin for
 * sign-in, binding and connecting through channels, and NuvaAccount for accounts named by an
 * e-mail address or phone number. A request passes its arguments on, reordered or converted where
 * the SDK differs, and its outcome arrives separately. The constructor subscribes to the SDK's
 * events, converts what they bring to Pello types and hands it to Deliver with the matching event
 * of this class. Methods that return an account result instead read and convert what NuvaLogin has
 * at that moment. Requests without an SDK counterpart go to ReportUnsupported.
 */
using System.Globalization;
using static Pello.AdapterResponses;
using static Pello.Nuva.DataConverter;
using static Pello.PelloMethodID;

namespace Pello.Nuva;

/// <summary>
/// Signs players in and out through channels (sign-in providers such as a chat app), with the mobile SDK. Operations that the SDK
/// doesn't support respond immediately with NOT_SUPPORT.
/// </summary>
public sealed class NuvaAccountService : IAccountService
{
    /// <summary>The only instance in this game, created when first used. Receives responses of the SDK from then on.</summary>
    public static NuvaAccountService Instance => App.Current.Shared<NuvaAccountService>();

    /// <summary>
    /// Names the interface in the NOT_SUPPORT responses below. Through nameof it follows a rename
    /// of the interface.
    /// </summary>
    const string Service = nameof(IAccountService);
    /// <summary>
    /// NoCode fills the SDK's integer code parameter when a password proves ownership and there is
    /// no code to send. Mail and Phone are the account types that typeOf returns; NuvaAccount
    /// receives them as plain integers, so their values matter, not just their names.
    /// </summary>
    const int NoCode = -1, Mail = 1, Phone = 2;

    /// <summary>
    /// Raised with the response to Login, AutoLogin, Bind, Check, QueryUserInfo and similar requests: the account, or an error
    /// code. MethodId tells which request it was.
    /// </summary>
    public event OnResultHandler<PelloLoginResult>? LoginResultEvents;

    /// <summary>
    /// Raised for responses without account data, for example to Logout or CanBind, and when another app has opened the game.
    /// MethodId tells which of these it is.
    /// </summary>
    public event OnResultHandler<PelloBaseResult>? LoginBaseResultEvents;

    /// <summary>
    /// Raised for responses about the publisher's own accounts: verification codes, passwords, changes of the e-mail address or
    /// phone number.
    /// </summary>
    public event OnResultHandler<PelloAccountResult>? AccountEvents;

    /// <summary>Raised after Connect, with the account of the connected channel or with an error code.</summary>
    public event OnResultHandler<PelloLoginResult>? ConnectRetEvents;

    /// <summary>Raised at once by QueryIDToken, always with NOT_SUPPORT: the mobile SDK doesn't support this request.</summary>
    public event OnResultHandler<PelloIDTokenResult>? IDTokenEvents;

    /// <summary>Never raised by the mobile SDK. Meant for a QR code by which another device can sign in.</summary>
    public event OnResultHandler<PelloQrCodeResult> QrCodeRetEvents { add { } remove { } }

    /// <summary>
    /// Nothing removes these subscriptions, so the SDK's events keep the instance alive, and a
    /// second instance would deliver every response again. Use Instance rather than this
    /// constructor. Responses raised before construction don't reach this class.
    /// </summary>
    public NuvaAccountService()
    {
        // The lambda reads LoginBaseResultEvents when a response arrives, not when it is created.
        // Handlers added later are therefore included, and with no handler the value is null, for
        // which Deliver gets the "No callback" text.
        NuvaLogin.LoginBaseRetEvent += ret =>
            Deliver("OnPelloLoginBaseRet json= ", ConvertToPello(ret)!, "No callback for PelloLoginBaseRetEvent !", LoginBaseResultEvents);
        NuvaLogin.LoginRetEvent += ret =>
            Deliver("OnPelloLoginRet json= ", ConvertToPello(ret)!, "No callback for PelloLoginRetEvent !", LoginResultEvents);
        // Connect results have the same Pello type as login results but keep their own event, so
        // that a handler of LoginResultEvents doesn't take a connected channel's account for the
        // signed-in one.
        NuvaLogin.ConnectRetEvent += ret =>
            Deliver("nPelloConnectRet json= ", ConvertToPello(ret)!, "No callback for PelloConnectRetEvent !", ConnectRetEvents);
        // The only subscription to NuvaAccount: responses to the verification code, password and
        // account change requests below come in here.
        NuvaAccount.AccountEvent += ret =>
            Deliver("OnPelloAccountRet json = ", ConvertToPello(ret)!, "No callback for PelloAccountEvent!", AccountEvents);
    }

    // ---- signing in and out

    public void Login(string channel, string permissions, string subChannel, string extraJson) =>
        NuvaLogin.Login(channel, permissions, subChannel, extraJson);

    public void Logout(string channel, string subChannel, bool channelOnly) => NuvaLogin.Logout(channel, subChannel, channelOnly);

    public void Bind(string channel, string permissions, string subChannel, string extraJson) =>
        NuvaLogin.Bind(channel, permissions, subChannel, extraJson);

    /// <summary>
    /// Reads the result on demand and raises no event. The result can be null, so check it before
    /// use.
    /// </summary>
    public PelloLoginResult? GetAccountResult() => ConvertToPello(NuvaLogin.GetLoginRet());
    public void AutoLogin() => NuvaLogin.AutoLogin();
    public bool SwitchUser(bool useLaunchUser) => NuvaLogin.SwitchUser(useLaunchUser);
    public void QueryUserInfo() => NuvaLogin.QueryUserInfo();

    public void LoginWithConfirmCode(int actionType, string confirmcode, string extraJson) =>
        NuvaLogin.LoginWithConfirmCode(actionType, confirmcode, extraJson);

    public void ResetGuest() => NuvaLogin.ResetGuest();
    /// <summary>
    /// type is not passed on: NuvaLogin.LoginUI gets only extraJson, so calls that differ just in
    /// type have the same effect.
    /// </summary>
    public void LaunchAccountUI(int type, string extraJson) => NuvaLogin.LoginUI(extraJson);
    public void CanBind(string channel, string channelInfo, string extraJson) => NuvaLogin.CanBind(channel, channelInfo, extraJson);

    public void Connect(string channel, string permissions, string subChannel, string extraJson) =>
        NuvaLogin.Connect(channel, permissions, subChannel, extraJson);

    public void Unconnect(string channel) => NuvaLogin.Unconnect(channel);
    /// <summary>
    /// Counterpart of ConnectRetEvents for reading on demand; GetAccountResult reads the login
    /// instead. Can be null.
    /// </summary>
    public PelloLoginResult? GetConnectRet() => ConvertToPello(NuvaLogin.GetConnectRet());
    public void BindUI(string extraJson) => NuvaLogin.BindUI(extraJson);
    /// <summary>
    /// This class keeps no copy of the wake-up result: reading it here and clearing it with
    /// ClearWakeUpAccountRet both go to NuvaLogin. Read it before clearing it.
    /// </summary>
    public PelloLoginResult? GetWakeUpAccountRet() => ConvertToPello(NuvaLogin.GetWakeUpLoginRet());
    public void ClearWakeUpAccountRet() => NuvaLogin.ClearWakeUpLoginRet();

    public void Check(string channel, string permissions, string subChannel, string extraJson) =>
        NuvaLogin.Check(channel, permissions, subChannel, extraJson);

    public void CheckLogin(string channel, string permissions, string subChannel, string extraJson) =>
        NuvaLogin.CheckLogin(channel, permissions, subChannel, extraJson);

    public void BindWithConfirmCode(string confirmCode, int channelID, string extraJson) =>
        NuvaLogin.BindWithConfirmCode(confirmCode, channelID, extraJson);

    public void CheckUniversalLink(string channel, string subChannel, string extraJson) =>
        NuvaLogin.CheckUniversalLink(channel, subChannel, extraJson);

    public void ChannelPermissionAuth(string channel, string permissions, string subChannel, string extraJson) =>
        NuvaLogin.ChannelPermissionAuth(channel, permissions, subChannel, extraJson);

    /// <summary>
    /// Does nothing and raises no event, not even NOT_SUPPORT, so a caller must not wait for a
    /// response. The same holds for UnInstall.
    /// </summary>
    public void SetInstallChannel(string channel) { }
    public void UnInstall() { }

    // ---- the publisher's own accounts; verification codes are numbers, passed as text

    public void QueryVerifyCodeStatus(string account, string verifyCode, int codeType, string areaCode, string extraJson, string channel,
        string langType) =>
        NuvaAccount.GetVerifyCodeStatus(channel, account, typeOf(account), number(verifyCode), codeType, langType, areaCode, extraJson);

    /// <summary>
    /// The SDK takes channel first and langType before areaCode, unlike this method. These are all
    /// strings, so the compiler wouldn't notice if two were swapped.
    /// </summary>
    public void QueryRegisterStatus(string account, string areaCode, string extraJson, string channel, string langType) =>
        NuvaAccount.GetRegisterStatus(channel, account, typeOf(account), langType, areaCode, extraJson);

    public void QueryReceiveEmail(string account, string areaCode, string extraJson, string channel, string langType) =>
        NuvaAccount.GetReceiveEmail(channel, account, typeOf(account), langType, areaCode, extraJson);

    public void ModifyAccountWithPassword(string oldAccount, string oldPhoneAreaCode, string password, string newAccount,
        string newAccountVerifyCode, string newPhoneAreaCode, string channel, string langType, string extraJson) =>
        NuvaAccount.Modify(channel, NuvaAccount.VerifyByPassword, oldAccount, typeOf(oldAccount), NoCode, number(newAccountVerifyCode), password,
            newAccount, typeOf(newAccount), newPhoneAreaCode, langType, oldPhoneAreaCode, extraJson);

    /// <summary>
    /// Both codes must be numeric text. They are parsed while the arguments are built, so a bad one
    /// throws and no request goes out. The password is left empty because VerifyByCode selects the
    /// code as proof.
    /// </summary>
    public void ModifyAccountWithVerifyCode(string oldAccount, string oldAccountVerifyCode, string oldPhoneAreaCode, string newAccount,
        string newAccountVerifyCode, string newPhoneAreaCode, string channel, string langType, string extraJson) =>
        NuvaAccount.Modify(channel, NuvaAccount.VerifyByCode, oldAccount, typeOf(oldAccount), number(oldAccountVerifyCode),
            number(newAccountVerifyCode), "", newAccount, typeOf(newAccount), newPhoneAreaCode, langType, oldPhoneAreaCode, extraJson);

    /// <summary>
    /// codeType comes before the account type here, but after it and the code in
    /// GetVerifyCodeStatus. Both are integers, so a mix-up would compile.
    /// </summary>
    public void RequestVerifyCode(string account, int codeType, string areaCode, string extraJson, string channel, string langType) =>
        NuvaAccount.RequestVerifyCode(channel, account, codeType, typeOf(account), langType, areaCode, extraJson);

    /// <summary>
    /// The SDK takes the new password before the old one, the reverse of this method's order.
    /// </summary>
    public void ResetPasswordWithOldPassword(string account, string oldPassword, string phoneAreaCode, string newPassword, string channel,
        string langType, string extraJson) =>
        NuvaAccount.ResetPassword(channel, NuvaAccount.VerifyByPassword, account, newPassword, oldPassword, typeOf(account), NoCode, langType,
            phoneAreaCode, extraJson);

    /// <summary>
    /// Here the code is the proof, so the old password is sent empty. An empty or non-numeric
    /// verifyCode throws before the SDK is called.
    /// </summary>
    public void ResetPasswordWithVerifyCode(string account, string verifyCode, string phoneAreaCode, string newPassword, string channel,
        string langType, string extraJson) =>
        NuvaAccount.ResetPassword(channel, NuvaAccount.VerifyByCode, account, newPassword, "", typeOf(account), number(verifyCode), langType,
            phoneAreaCode, extraJson);

    // ---- operations that this SDK doesn't support

    public void QueryCanBind(int channelid, int accountPlatType, string account, string phoneAreaCode, string extraJson) =>
        ReportUnsupported(ACCOUNT_QUERY_CAN_BIND, AccountEvents, Service);

    /// <summary>
    /// The event's handlers are read at the moment of the call, so subscribe first: a handler added
    /// afterwards misses the immediate response.
    /// </summary>
    public void QueryBindInfo() => ReportUnsupported(ACCOUNT_QUERY_BIND_INFO, AccountEvents, Service);
    public void QueryAccountProfile() => ReportUnsupported(ACCOUNT_QUERY_ACCOUNT_PROFILE, AccountEvents, Service);
    /// <summary>
    /// Passes neither a method ID nor an event, so no handler of this class's events is told. The
    /// other calls below without arguments behave the same.
    /// </summary>
    public void SetAccountInfo(string channel, int channelId, string langType, int accountPlatType, string extraJson) => ReportUnsupported();

    /// <summary>
    /// The response goes to LoginResultEvents, not AccountEvents, although the request is about a
    /// publisher's account. None of the arguments are used.
    /// </summary>
    public void Register(string account, string password, string verifyCode, string phoneAreaCode, PelloAccountProfile userProfile,
        string extraJson) =>
        ReportUnsupported(ACCOUNT_REGISTER, LoginResultEvents, Service);

    public void ModifyProfile(PelloAccountProfile profileJson) => ReportUnsupported(ACCOUNT_MODIFY_PROFILE, AccountEvents, Service);
    public void QueryDataProtectionAcceptance() => ReportUnsupported(ACCOUNT_QUERY_DATA_PROTECTION_ACCEPTANCE, AccountEvents, Service);

    public void ModifyDataProtectionAcceptance(string tos_ver, string pp_ver) =>
        ReportUnsupported(ACCOUNT_MODIFY_DATA_PROTECTION_ACCEPTANCE, AccountEvents, Service);

    public void QueryIDToken() => ReportUnsupported(ACCOUNT_QUERY_TOKEN_ID, IDTokenEvents, Service);
    /// <summary>
    /// Returns its answer directly and doesn't raise IDTokenEvents; only QueryIDToken passes that
    /// event on.
    /// </summary>
    public PelloIDTokenResult? GetIDTokenResult() => ReportUnsupported<PelloIDTokenResult>();
    public void QueryUserNameStatus(string userName) => ReportUnsupported(ACCOUNT_QUERY_USER_NAME_STATUS, AccountEvents, Service);

    public void LoginWithMappedChannel(string channel, string permission, string extraJson) =>
        ReportUnsupported(ACCOUNT_LOGIN_WITH_MAPPED_CHANNEL, LoginResultEvents, Service);

    public void BuildMapWithLoggedinChannel() => ReportUnsupported(ACCOUNT_BUILD_MAP_WITH_LOGIN_CHANNEL, LoginResultEvents, Service);
    public void QueryLegalDocumentsAcceptedVersion() => ReportUnsupported(ACCOUNT_QUERY_LEGAL_DOCUMENTS, LoginResultEvents, Service);
    /// <summary>
    /// Answers in LoginBaseResultEvents, whereas the matching query above answers in
    /// LoginResultEvents. A caller that uses both needs both handlers.
    /// </summary>
    public void ModifyLegalDocumentsAcceptedVersion(string version) =>
        ReportUnsupported(ACCOUNT_MODIFY_LEGAL_DOCUMENTS, LoginBaseResultEvents, Service);
    public void Unbind(int channelId, string uid, string extraJson) => ReportUnsupported(ACCOUNT_UNBIND, LoginBaseResultEvents, Service);

    /// <summary>
    /// Shares ACCOUNT_LOGIN with LoginWithVerifyCode, so MethodId can't tell which of the two was
    /// called.
    /// </summary>
    public void LoginWithPassword(string channel, string account, string password, string phoneAreaCode, string permissionList, int supportCaptcha,
        int machineCheckType, string quorvexResponse, string googleResponse) =>
        ReportUnsupported(ACCOUNT_LOGIN, LoginResultEvents, Service);

    public void LoginWithVerifyCode(string channel, string account, string password, string verifyCode, string phoneAreaCode,
        string permissionList) =>
        ReportUnsupported(ACCOUNT_LOGIN, LoginResultEvents, Service);

    public void RevokeChannelToken() => ReportUnsupported();
    public void CancelAccountDeletion() => ReportUnsupported(ACCOUNT_CANCEL_ACCOUNT_DELETION, LoginBaseResultEvents, Service);

    public void ModifyAccountWithLoginState(string oldPhoneAreaCode, string newAccount, string newAccountVerifyCode, string newPhoneAreaCode,
        string extraJson) =>
        ReportUnsupported(ACCOUNT_MODIFY_ACCOUNT, AccountEvents, Service);

    public void GenerateTransferCode(string password) => ReportUnsupported(ACCOUNT_GENERATE_TRANSFER_CODE, LoginResultEvents, Service);
    public void QueryTransferCode() => ReportUnsupported(ACCOUNT_QUERY_TRANSFER_CODE, LoginResultEvents, Service);
    /// <summary>
    /// Unlike the two transfer code requests above, this one answers in LoginBaseResultEvents,
    /// which carries no account data.
    /// </summary>
    public void TransferAccount(string transferCode, string password) => ReportUnsupported(ACCOUNT_TRANSFER_ACCOUNT, LoginBaseResultEvents, Service);
    public void LoginWithConfirmCodeForMail(string channel, string confirmcode, string extraJson) => ReportUnsupported();
    public void RequestAccountInfo(string extraJson) => ReportUnsupported();
    public void RequestBindDataForAccount(string uid, string token, string extraJson) => ReportUnsupported();
    public void RequestGetRecentLoginDays(string recentDay, string extraJson) => ReportUnsupported();

    static int typeOf(string? account) => account?.Contains('@') == true ? Mail : Phone;

    // Throws if the text isn't a number, before anything is sent.
    static int number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}
