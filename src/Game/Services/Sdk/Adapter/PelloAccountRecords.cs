namespace Pello;

/// <summary>An account that has signed in, with its tokens. If the sign-in has failed, RetCode is the reason.</summary>
public sealed class PelloLoginResult : PelloBaseResult
{
    public string? OpenId { get; set; }
    public string? Token { get; set; }
    [Label("tokenExpire")] public long TokenExpire { get; set; }
    [Label("firstLogin")] public int FirstLogin { get; set; }
    [Label("regChannelDis")] public string? RegChannelDis { get; set; }
    [Label("userName")] public string? UserName { get; set; }
    [Label("gender")] public int Gender { get; set; }
    [Label("birthdate")] public string? Birthdate { get; set; }
    [Label("pictureUrl")] public string? PictureUrl { get; set; }
    [Label("pf")] public string? Pf { get; set; }
    public string? PfKey { get; set; }
    [Label("realNameAuth")] public bool NeedRealNameAuth { get; set; }
    [Label("channelID")] public int ChannelID { get; set; }
    [Label("channel")] public string? Channel { get; set; }
    [Label("channelInfo", IsHidden = true)] public string? ChannelInfo { get; set; } // contains further tokens
    public string? ConfirmCode { get; set; }
    [Label("confirmCodeExpireTime")] public long ConfirmCodeExpireTime { get; set; }
    [Label("bindList")] public string? BindList { get; set; }
    [Label("legalDocumentsAcceptedVersion")] public string? LegalDocumentsAcceptedVersion { get; set; }
    [Label("deleteAccountStatus")] public int DeleteAccountStatus { get; set; }
    [Label("email")] public string? Email { get; set; }
    [Label("deleteAccountInfo")] public string? DeleteAccountInfo { get; set; }
    public string? TransferCode { get; set; }
    [Label("transferCodeExpire")] public long TransferCodeExpire { get; set; }

    protected override string Head => $" base:{Base}\n";
}

/// <summary>Response to a request about one of the publisher's own accounts.</summary>
public sealed class PelloAccountResult : PelloBaseResult
{
    [Label("channelID")] public int ChannelID { get; set; }
    [Label("channel")] public string? Channel { get; set; }
    [Label("seqID")] public string? SeqID { get; set; }
    [Label("username", IsHidden = true)] public string? Username { get; set; }
    [Label("uid", IsHidden = true)] public string? Uid { get; set; }
    public string? Token { get; set; }
    [Label("expiretime")] public long Expiretime { get; set; }
    [Label("isRegister")] public int IsRegister { get; set; }
    [Label("isSetPassword")] public int IsSetPassword { get; set; }
    [Label("isReceiveEmail")] public int IsReceiveEmail { get; set; }
    [Label("verifyCodeExpireTime")] public int VerifyCodeExpireTime { get; set; }
    [Label("canBind")] public int CanBind { get; set; }
    [Label("loginDays")] public int LoginDays { get; set; }
    [Label("isUserNameAvailable")] public int IsUserNameAvailable { get; set; }
    [Label("profile")] public PelloAccountProfile? Profile { get; set; }
    [Label("tosAcceptanceVersion")] public string? TosAcceptanceVersion { get; set; }
    [Label("ppAcceptanceVersion")] public string? PpAcceptanceVersion { get; set; }
    [Label("tosAcceptanceTime")] public long TosAcceptanceTime { get; set; }
    [Label("ppAcceptanceTime")] public long PpAcceptanceTime { get; set; }
}

/// <summary>Personal data of an account's owner.</summary>
public sealed class PelloAccountProfile : PelloRecord
{
    [Label("userName")] public string? UserName { get; set; }
    [Label("birthday")] public string? Birthday { get; set; }
    [Label("isReceiveEmail")] public int IsReceiveEmail { get; set; }
    [Label("region")] public string? Region { get; set; }
    [Label("langType")] public string? LangType { get; set; }
    [Label("extraJson")] public string? ExtraJson { get; set; }
    [Label("email")] public string Email { get; set; } = "";
    [Label("phone")] public string Phone { get; set; } = "";
    [Label("phoneAreaCode")] public string PhoneAreaCode { get; set; } = "";
    [Label("isReceiveEmail")] int receivesEmail => IsReceiveEmail; // the log contains this value twice
    [Label("accountType")] public int AccountType { get; set; } = -1;
    [Label("nickName")] public string NickName { get; set; } = "";
    [Label("usernamePassVerify")] public int UsernamePassVerify { get; set; } = -1;
    [Label("BirthdayYear")] public int BirthdayYear { get; set; } = 1970;
    [Label("BirthdayMonth")] public int BirthdayMonth { get; set; } = 1;
    [Label("BirthdayDay")] public int BirthdayDay { get; set; } = 1;

    protected override string Head => $" base:{GetType()},\n";
}

/// <summary>Response with a QR code for signing in. Only the values that all responses have are logged.</summary>
public sealed class PelloQrCodeResult : PelloBaseResult
{
    public int ChannelID { get; set; }
    public string? Channel { get; set; }
    public string? QrCodeUrl { get; set; }

    public PelloQrCodeResult() { }

    /// <summary>Keeps the JSON in ExtraJson without reading it, because each channel has its own format.</summary>
    public PelloQrCodeResult(string json) => ExtraJson = json;

    public override string ToString() => Base;
}

/// <summary>Response with a token that proves who the player is. The token isn't logged.</summary>
public sealed class PelloIDTokenResult : PelloBaseResult
{
    public string? IdToken { get; set; }
}
