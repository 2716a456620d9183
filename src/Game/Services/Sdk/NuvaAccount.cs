using static Skarn.Nuva.NuvaAdapter;

namespace Skarn.Nuva;

/// <summary>Response to a request about one of the publisher's own accounts.</summary>
public sealed class NuvaAccountRet : NuvaBaseRet
{
    public NuvaAccountRet() { }
    public NuvaAccountRet(string? json) : base(json) { }
    public NuvaAccountRet(object? json) : base(json) { }

    /// <summary>Number of the channel that manages the account.</summary>
    [JsonProp("channelID")] public int ChannelID { get; set; }

    /// <summary>Name of the channel that manages the account, one of NuvaChannel.</summary>
    [JsonProp("channel")] public string? Channel { get; set; }

    /// <summary>Number of the request, as the SDK counts requests.</summary>
    [JsonProp("seq")] public string? SeqID { get; set; }

    /// <summary>Name of the account. Never logged.</summary>
    [JsonProp("user_name")] public string? Username { get; set; }

    /// <summary>The account's id.</summary>
    [JsonProp("uid")] public string? Uid { get; set; }

    /// <summary>Token that proves who the player is. Never logged.</summary>
    [JsonProp("token")] public string? Token { get; set; }

    /// <summary>When the token expires, as text.</summary>
    [JsonProp("expire")] public string? Expiretime { get; set; }

    /// <summary>1 if the account is registered, otherwise 0.</summary>
    [JsonProp("is_register")] public int IsRegister { get; set; }

    /// <summary>1 if the account has a password, otherwise 0.</summary>
    [JsonProp("isset_pwd")] public int IsSetPassword { get; set; }

    /// <summary>1 if the account receives e-mails from the publisher, otherwise 0.</summary>
    [JsonProp("is_receive_email")] public int IsReceiveEmail { get; set; }

    /// <summary>How long the verification code is valid.</summary>
    [JsonProp("expire_time")] public int VerifyCodeExpireTime { get; set; }
}

/// <summary>
/// Manages the publisher's own accounts, which belong to an e-mail address or a phone number. None of this is supported on a
/// desktop. Logs nothing about accounts except the channel.
/// </summary>
public static class NuvaAccount
{
    /// <summary>Values of verifyType: how the player proves that he may change the account, by a verification code or by the password.</summary>
    public const int VerifyByCode = 1, VerifyByPassword = 2;

    static NuvaEvent<NuvaAccountRet> account => App.Current.Shared<NuvaEvent<NuvaAccountRet>>();

    /// <summary>Raised for the responses to all requests of this class.</summary>
    public static event OnNuvaRetEventHandler<NuvaAccountRet> AccountEvent { add => account.Received += value; remove => account.Received -= value; }

    /// <summary>Raises AccountEvent with a response that the caller has made.</summary>
    public static void onAccountEvent(NuvaAccountRet ret) => account.Raise(ret);

    /// <summary>Requests that a verification code is sent to the player. codeType says what the code is for. Not supported on a desktop.</summary>
    public static void RequestVerifyCode(string channel, string account, int codeType, int accountType, string langType, string areaCode,
        string extraJson) =>
        ask("RequestVerifyCode", channel, account, codeType, accountType, langType, areaCode, extraJson);

    /// <summary>Changes the password. verifyCode is -1 if the old password is used as proof. Not supported on a desktop.</summary>
    public static void ResetPassword(string channel, int verifyType, string account, string password, string oldPassword, int accountType,
        int verifyCode, string langType, string areaCode, string extraJson) =>
        ask("ResetPassword", channel, verifyType, account, password, oldPassword, accountType, verifyCode, langType, areaCode, extraJson);

    /// <summary>Changes the e-mail address or phone number of an account to accountModify. Not supported on a desktop.</summary>
    public static void Modify(string channel, int verifyType, string account, int accountType, int verifyCode, int verifyCodeModify,
        string password, string accountModify, int accountTypeModify, string areaCodeModify, string langType, string areaCode, string extraJson) =>
        ask("Modify", channel, verifyType, account, accountType, verifyCode, verifyCodeModify,
            password, accountModify, accountTypeModify, areaCodeModify, langType, areaCode, extraJson);

    /// <summary>Requests whether an account is registered. The response arrives in AccountEvent. Not supported on a desktop.</summary>
    public static void GetRegisterStatus(string channel, string account, int accountType, string langType, string areaCode, string extraJson) =>
        ask("GetRegisterStatus", channel, account, accountType, langType, areaCode, extraJson);

    /// <summary>Requests whether an account receives e-mails. The response arrives in AccountEvent. Not supported on a desktop.</summary>
    public static void GetReceiveEmail(string channel, string account, int accountType, string langType, string areaCode, string extraJson) =>
        ask("GetReceiveEmail", channel, account, accountType, langType, areaCode, extraJson);

    /// <summary>Requests whether a verification code is still valid. The response arrives in AccountEvent. Not supported on a desktop.</summary>
    public static void GetVerifyCodeStatus(string channel, string account, int accountType, int verifyCode, int codeType, string langType,
        string areaCode, string extraJson) =>
        Call("GetVerifyCodeStatusAdapter", "GetVerifyCodeStatusAdapter channel= " + channel, "getVerifyCodeStatusAdapter",
            channel, account, accountType, verifyCode, codeType, langType, areaCode, extraJson);

    /// <summary>Requests whether a password is right. The response arrives in AccountEvent. Not supported on a desktop.</summary>
    public static void VerifyPassword(string channel, string account, string password, int accountType, string langType, string areaCode,
        string extraJson) =>
        ask("VerifyPassword", channel, account, password, accountType, langType, areaCode, extraJson);

    static void ask(string operation, string channel, params ReadOnlySpan<NativeArgument> more) =>
        CallOperation(operation, $"{operation} channel= {channel}", [channel, .. more]);

    /// <summary>Decodes a response of the SDK and raises AccountEvent with it.</summary>
    public static void OnAccountRet(string? json) => account.Receive("OnAccountRet json= ", json, "No callback for AccountEvent!");
}
