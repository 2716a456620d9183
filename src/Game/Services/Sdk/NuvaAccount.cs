using static Skarn.Nuva.NuvaAdapter;

namespace Skarn.Nuva;

/// What the SDK knows of one of the publisher's own accounts.
public sealed class NuvaAccountRet : NuvaBaseRet
{
    public NuvaAccountRet() { }
    public NuvaAccountRet(string? json) : base(json) { }
    public NuvaAccountRet(object? json) : base(json) { }

    [JsonProp("channelID")] public int ChannelID { get; set; }
    [JsonProp("channel")] public string? Channel { get; set; }
    [JsonProp("seq")] public string? SeqID { get; set; }
    [JsonProp("user_name")] public string? Username { get; set; }
    [JsonProp("uid")] public string? Uid { get; set; }
    [JsonProp("token")] public string? Token { get; set; }
    [JsonProp("expire")] public string? Expiretime { get; set; }
    [JsonProp("is_register")] public int IsRegister { get; set; }
    [JsonProp("isset_pwd")] public int IsSetPassword { get; set; }
    [JsonProp("is_receive_email")] public int IsReceiveEmail { get; set; }
    [JsonProp("expire_time")] public int VerifyCodeExpireTime { get; set; }
}

/// The publisher's own accounts: an e-mail address or a phone number, with a password or with codes. Of all that only the channel is logged.
public static class NuvaAccount
{
    /// How a change is proved.
    public const int VerifyByCode = 1, VerifyByPassword = 2;

    static NuvaEvent<NuvaAccountRet> account => App.Current.Shared<NuvaEvent<NuvaAccountRet>>();

    public static event OnNuvaRetEventHandler<NuvaAccountRet> AccountEvent { add => account.Heard += value; remove => account.Heard -= value; }

    public static void onAccountEvent(NuvaAccountRet ret) => account.Raise(ret);

    public static void RequestVerifyCode(string channel, string account, int codeType, int accountType, string langType, string areaCode,
        string extraJson) =>
        ask("RequestVerifyCode", channel, account, codeType, accountType, langType, areaCode, extraJson);

    /// Without a code it is -1.
    public static void ResetPassword(string channel, int verifyType, string account, string password, string oldPassword, int accountType,
        int verifyCode, string langType, string areaCode, string extraJson) =>
        ask("ResetPassword", channel, verifyType, account, password, oldPassword, accountType, verifyCode, langType, areaCode, extraJson);

    public static void Modify(string channel, int verifyType, string account, int accountType, int verifyCode, int verifyCodeModify,
        string password, string accountModify, int accountTypeModify, string areaCodeModify, string langType, string areaCode, string extraJson) =>
        ask("Modify", channel, verifyType, account, accountType, verifyCode, verifyCodeModify,
            password, accountModify, accountTypeModify, areaCodeModify, langType, areaCode, extraJson);

    public static void GetRegisterStatus(string channel, string account, int accountType, string langType, string areaCode, string extraJson) =>
        ask("GetRegisterStatus", channel, account, accountType, langType, areaCode, extraJson);

    public static void GetReceiveEmail(string channel, string account, int accountType, string langType, string areaCode, string extraJson) =>
        ask("GetReceiveEmail", channel, account, accountType, langType, areaCode, extraJson);

    public static void GetVerifyCodeStatus(string channel, string account, int accountType, int verifyCode, int codeType, string langType,
        string areaCode, string extraJson) =>
        Call("GetVerifyCodeStatusAdapter", "GetVerifyCodeStatusAdapter channel= " + channel, "getVerifyCodeStatusAdapter",
            channel, account, accountType, verifyCode, codeType, langType, areaCode, extraJson);

    public static void VerifyPassword(string channel, string account, string password, int accountType, string langType, string areaCode,
        string extraJson) =>
        ask("VerifyPassword", channel, account, password, accountType, langType, areaCode, extraJson);

    static void ask(string operation, string channel, params ReadOnlySpan<NativeArgument> more) =>
        Ask(operation, $"{operation} channel= {channel}", [channel, .. more]);

    public static void OnAccountRet(string? json) => account.Answer("OnAccountRet json= ", json, "No callback for AccountEvent!");
}
