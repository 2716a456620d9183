using static Skarn.Nuva.NuvaAdapter;

namespace Skarn.Nuva;

/// <summary>Response to a request about one of the publisher's own accounts.</summary>
public sealed class NuvaAccountRet : NuvaBaseRet
{
    public NuvaAccountRet() { }
    public NuvaAccountRet(string? json) : base(json) { }
    public NuvaAccountRet(object? json) : base(json) { }

    /// <summary>Number of the channel that manages the account, which the SDK defines.</summary>
    [JsonProp("channelID")] public int ChannelID { get; set; }

    /// <summary>Name of the channel that manages the account, one of NuvaChannel.</summary>
    [JsonProp("channel")] public string? Channel { get; set; }

    /// <summary>The SDK's ID of the request.</summary>
    [JsonProp("seq")] public string? SeqID { get; set; }

    /// <summary>Name of the account. Never logged.</summary>
    [JsonProp("user_name")] public string? Username { get; set; }

    /// <summary>The account's id.</summary>
    [JsonProp("uid")] public string? Uid { get; set; }

    /// <summary>Token that proves who the player is. Never logged.</summary>
    [JsonProp("token")] public string? Token { get; set; }

    /// <summary>When the token expires: a whole number written as text, in a unit that the SDK defines.</summary>
    [JsonProp("expire")] public string? Expiretime { get; set; }

    /// <summary>Whether the account exists. Not used by the game.</summary>
    [JsonProp("is_register")] public int IsRegister { get; set; }

    /// <summary>Whether the account has a password. Not used by the game.</summary>
    [JsonProp("isset_pwd")] public int IsSetPassword { get; set; }

    /// <summary>Whether the account receives e-mails from the publisher. Not used by the game.</summary>
    [JsonProp("is_receive_email")] public int IsReceiveEmail { get; set; }

    /// <summary>How long the verification code is valid, in a unit that the SDK defines. Not used by the game.</summary>
    [JsonProp("expire_time")] public int VerifyCodeExpireTime { get; set; }
}

/// <summary>
/// Manages the publisher's own accounts, which belong to an e-mail address or a phone number. None of this is supported on a
/// desktop.
/// </summary>
public static class NuvaAccount
{
    /// <summary>
    /// Values of verifyType in ResetPassword and Modify, which change an account only with a proof: a verification code, or the
    /// account's password.
    /// </summary>
    public const int VerifyByCode = 1, VerifyByPassword = 2;

    static NuvaEvent<NuvaAccountRet> account => App.Current.Shared<NuvaEvent<NuvaAccountRet>>();

    /// <summary>Raised for the responses to all requests of this class.</summary>
    public static event OnNuvaRetEventHandler<NuvaAccountRet> AccountEvent { add => account.Received += value; remove => account.Received -= value; }

    /// <summary>Raises AccountEvent with the given response, without a request to the SDK.</summary>
    public static void onAccountEvent(NuvaAccountRet ret) => account.Raise(ret);

    /// <summary>
    /// Sends a verification code to an e-mail address or phone number (account). The response arrives in AccountEvent; on a
    /// desktop it is always NOT_SUPPORT. accountType: 1 for an e-mail address, 2 for a phone number. codeType: what the code is
    /// for, as a number of the SDK. areaCode, langType: codes such as 86 and zh. extraJson: can be empty. Not used by the game.
    /// </summary>
    public static void RequestVerifyCode(string channel, string account, int codeType, int accountType, string langType, string areaCode,
        string extraJson) =>
        ask("RequestVerifyCode", channel, account, codeType, accountType, langType, areaCode, extraJson);

    /// <summary>
    /// Changes the password of an account. The response arrives in AccountEvent; on a desktop it is always NOT_SUPPORT. account:
    /// its e-mail address or phone number. accountType: 1 for an e-mail address, 2 for a phone number. password: the new
    /// password. verifyType: VerifyByCode, with a verifyCode, or VerifyByPassword, with oldPassword and -1 as verifyCode.
    /// areaCode, langType: codes such as 86 and zh. extraJson: can be empty. Not used by the game.
    /// </summary>
    public static void ResetPassword(string channel, int verifyType, string account, string password, string oldPassword, int accountType,
        int verifyCode, string langType, string areaCode, string extraJson) =>
        ask("ResetPassword", channel, verifyType, account, password, oldPassword, accountType, verifyCode, langType, areaCode, extraJson);

    /// <summary>
    /// Replaces the e-mail address or phone number of an account. The response arrives in AccountEvent; on a desktop it is always
    /// NOT_SUPPORT. account, accountType, areaCode: the old address or number. Parameters that end with Modify: the new one, and
    /// the code that was sent there. verifyType: VerifyByCode, with a verifyCode, or VerifyByPassword, with the password and -1
    /// as verifyCode. Not used by the game.
    /// </summary>
    public static void Modify(string channel, int verifyType, string account, int accountType, int verifyCode, int verifyCodeModify,
        string password, string accountModify, int accountTypeModify, string areaCodeModify, string langType, string areaCode, string extraJson) =>
        ask("Modify", channel, verifyType, account, accountType, verifyCode, verifyCodeModify,
            password, accountModify, accountTypeModify, areaCodeModify, langType, areaCode, extraJson);

    /// <summary>
    /// Checks whether an e-mail address or phone number (account) belongs to an account of the publisher. The response arrives in
    /// AccountEvent; on a desktop it is always NOT_SUPPORT. accountType: 1 for an e-mail address, 2 for a phone number. areaCode,
    /// langType: codes such as 86 and zh. extraJson: can be empty. Not used by the game.
    /// </summary>
    public static void GetRegisterStatus(string channel, string account, int accountType, string langType, string areaCode, string extraJson) =>
        ask("GetRegisterStatus", channel, account, accountType, langType, areaCode, extraJson);

    /// <summary>
    /// Checks whether the owner of an account receives e-mails from the publisher. The response arrives in AccountEvent; on a
    /// desktop it is always NOT_SUPPORT. account: its e-mail address or phone number. accountType: 1 for an e-mail address, 2 for
    /// a phone number. areaCode, langType: codes such as 86 and zh. extraJson: can be empty. Not used by the game.
    /// </summary>
    public static void GetReceiveEmail(string channel, string account, int accountType, string langType, string areaCode, string extraJson) =>
        ask("GetReceiveEmail", channel, account, accountType, langType, areaCode, extraJson);

    /// <summary>
    /// Checks whether a verification code is still valid. The response arrives in AccountEvent; on a desktop it is always
    /// NOT_SUPPORT. account: the e-mail address or phone number that has received the code. accountType: 1 for an e-mail address,
    /// 2 for a phone number. codeType: what the code is for, as a number of the SDK. areaCode, langType: codes such as 86 and zh.
    /// extraJson: can be empty. Not used by the game.
    /// </summary>
    public static void GetVerifyCodeStatus(string channel, string account, int accountType, int verifyCode, int codeType, string langType,
        string areaCode, string extraJson) =>
        Call("GetVerifyCodeStatusAdapter", "GetVerifyCodeStatusAdapter channel= " + channel, "getVerifyCodeStatusAdapter",
            channel, account, accountType, verifyCode, codeType, langType, areaCode, extraJson);

    /// <summary>
    /// Checks whether the password of an account is right. The response arrives in AccountEvent; on a desktop it is always
    /// NOT_SUPPORT. account: its e-mail address or phone number. accountType: 1 for an e-mail address, 2 for a phone number.
    /// areaCode, langType: codes such as 86 and zh. extraJson: can be empty. Not used by the game.
    /// </summary>
    public static void VerifyPassword(string channel, string account, string password, int accountType, string langType, string areaCode,
        string extraJson) =>
        ask("VerifyPassword", channel, account, password, accountType, langType, areaCode, extraJson);

    static void ask(string operation, string channel, params ReadOnlySpan<NativeArgument> more) =>
        CallOperation(operation, $"{operation} channel= {channel}", [channel, .. more]);

    /// <summary>Decodes a response (json) of the SDK and raises AccountEvent with it. Throws if json isn't a JSON object.</summary>
    public static void OnAccountRet(string? json) => account.Receive("OnAccountRet json= ", json, "No callback for AccountEvent!");
}
