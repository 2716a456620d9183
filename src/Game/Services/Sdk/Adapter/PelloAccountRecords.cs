namespace Pello;

/// <summary>Response to a sign-in: the account and its tokens. If the sign-in has failed, RetCode is the reason.</summary>
public sealed class PelloLoginResult : PelloBaseResult
{
    /// <summary>The publisher's ID of the player. Never logged.</summary>
    public string? OpenId { get; set; }

    /// <summary>Token that proves the sign-in to other services. Never logged.</summary>
    public string? Token { get; set; }

    /// <summary>When the token expires, in seconds since 1970.</summary>
    [Label("tokenExpire")] public long TokenExpire { get; set; }

    /// <summary>Whether this was the account's first sign-in. Not used by the game.</summary>
    [Label("firstLogin")] public int FirstLogin { get; set; }

    /// <summary>The channel through which the account was registered, as text that the SDK defines. Not used by the game.</summary>
    [Label("regChannelDis")] public string? RegChannelDis { get; set; }

    /// <summary>The player's nickname in the channel.</summary>
    [Label("userName")] public string? UserName { get; set; }

    /// <summary>The player's gender. Not used by the game.</summary>
    [Label("gender")] public int Gender { get; set; }

    /// <summary>The player's date of birth, as text in the channel's own format. Not used by the game.</summary>
    [Label("birthdate")] public string? Birthdate { get; set; }

    /// <summary>URL of the player's avatar.</summary>
    [Label("pictureUrl")] public string? PictureUrl { get; set; }

    /// <summary>Identifies the platform to the game service; "local" for accounts of this device.</summary>
    [Label("pf")] public string? Pf { get; set; }

    /// <summary>Secret key that the game service needs for the sign-in. Never logged.</summary>
    public string? PfKey { get; set; }

    /// <summary>True if the player still has to prove their real name.</summary>
    [Label("realNameAuth")] public bool NeedRealNameAuth { get; set; }

    /// <summary>Number of the channel (the sign-in provider), which the SDK defines. Always 0 for accounts of this device.</summary>
    [Label("channelID")] public int ChannelID { get; set; }

    /// <summary>Name of the channel (the sign-in provider), one of NuvaChannel.</summary>
    [Label("channel")] public string? Channel { get; set; }

    /// <summary>Data of the channel itself, as JSON. Contains further tokens, so it is never logged.</summary>
    [Label("channelInfo", IsHidden = true)] public string? ChannelInfo { get; set; }

    /// <summary>
    /// Code with which LoginWithConfirmCode completes a sign-in, or BindWithConfirmCode adds a channel to the account. Never
    /// logged.
    /// </summary>
    public string? ConfirmCode { get; set; }

    /// <summary>When ConfirmCode expires, in a unit that the SDK defines. Not used by the game.</summary>
    [Label("confirmCodeExpireTime")] public long ConfirmCodeExpireTime { get; set; }

    /// <summary>The channels through which the player can sign in to this account, as text in the SDK's own format.</summary>
    [Label("bindList")] public string? BindList { get; set; }

    /// <summary>Accepted version of the legal documents. Always empty, because the mobile SDK doesn't provide it.</summary>
    [Label("legalDocumentsAcceptedVersion")] public string? LegalDocumentsAcceptedVersion { get; set; }

    /// <summary>State of the account's deletion. Always -1, because the mobile SDK doesn't provide it.</summary>
    [Label("deleteAccountStatus")] public int DeleteAccountStatus { get; set; }

    /// <summary>E-mail address of the account. Always empty, because the mobile SDK doesn't provide it.</summary>
    [Label("email")] public string? Email { get; set; }

    /// <summary>Details about the deletion of the account. Always empty, because the mobile SDK doesn't provide them.</summary>
    [Label("deleteAccountInfo")] public string? DeleteAccountInfo { get; set; }

    /// <summary>
    /// Code by which the account can be moved to another device. Always empty, because the mobile SDK doesn't provide it. Never
    /// logged.
    /// </summary>
    public string? TransferCode { get; set; }

    /// <summary>When TransferCode expires. Always -1, because the mobile SDK doesn't provide it.</summary>
    [Label("transferCodeExpire")] public long TransferCodeExpire { get; set; }

    /// <summary>Beginning of the logged text: the values that all responses have.</summary>
    protected override string Head => $" base:{Base}\n";
}

/// <summary>
/// Response to a request about one of the publisher's own accounts, which belong to an e-mail address or a phone number. Numbers
/// that say yes or no are defined by the SDK.
/// </summary>
public sealed class PelloAccountResult : PelloBaseResult
{
    /// <summary>Number of the channel (the sign-in provider) that the request named.</summary>
    [Label("channelID")] public int ChannelID { get; set; }

    /// <summary>Name of the channel (the sign-in provider) that the request named.</summary>
    [Label("channel")] public string? Channel { get; set; }

    /// <summary>The SDK's ID of the request.</summary>
    [Label("seqID")] public string? SeqID { get; set; }

    /// <summary>Name of the account. Never logged.</summary>
    [Label("username", IsHidden = true)] public string? Username { get; set; }

    /// <summary>ID of the account. Never logged.</summary>
    [Label("uid", IsHidden = true)] public string? Uid { get; set; }

    /// <summary>Token of the account. Never logged.</summary>
    public string? Token { get; set; }

    /// <summary>When Token expires, in a unit that the SDK defines. 0 if the response doesn't say it.</summary>
    [Label("expiretime")] public long Expiretime { get; set; }

    /// <summary>Response to QueryRegisterStatus: whether the account exists. Not used by the game.</summary>
    [Label("isRegister")] public int IsRegister { get; set; }

    /// <summary>Whether the account has a password. Not used by the game.</summary>
    [Label("isSetPassword")] public int IsSetPassword { get; set; }

    /// <summary>Response to QueryReceiveEmail: whether the account receives e-mails from the publisher. Not used by the game.</summary>
    [Label("isReceiveEmail")] public int IsReceiveEmail { get; set; }

    /// <summary>How long the verification code is valid, in a unit that only the SDK knows. Not used by the game.</summary>
    [Label("verifyCodeExpireTime")] public int VerifyCodeExpireTime { get; set; }

    /// <summary>Whether a channel can be added to the account. Always 0, because the mobile SDK doesn't support QueryCanBind.</summary>
    [Label("canBind")] public int CanBind { get; set; }

    /// <summary>Number of days on which the player has signed in. Always -1, because the mobile SDK doesn't provide it.</summary>
    [Label("loginDays")] public int LoginDays { get; set; }

    /// <summary>Whether a user name is still free. Always 0, because the mobile SDK doesn't support QueryUserNameStatus.</summary>
    [Label("isUserNameAvailable")] public int IsUserNameAvailable { get; set; }

    /// <summary>
    /// Personal data of the account's owner. Always a record without data, because the mobile SDK doesn't support
    /// QueryAccountProfile.
    /// </summary>
    [Label("profile")] public PelloAccountProfile? Profile { get; set; }

    /// <summary>Accepted version of the terms of service. Always empty, because the mobile SDK doesn't provide it.</summary>
    [Label("tosAcceptanceVersion")] public string? TosAcceptanceVersion { get; set; }

    /// <summary>Accepted version of the privacy policy. Always empty, because the mobile SDK doesn't provide it.</summary>
    [Label("ppAcceptanceVersion")] public string? PpAcceptanceVersion { get; set; }

    /// <summary>When the terms of service were accepted. Always 0, because the mobile SDK doesn't provide it.</summary>
    [Label("tosAcceptanceTime")] public long TosAcceptanceTime { get; set; }

    /// <summary>When the privacy policy was accepted. Always 0, because the mobile SDK doesn't provide it.</summary>
    [Label("ppAcceptanceTime")] public long PpAcceptanceTime { get; set; }
}

/// <summary>
/// Personal data of an account's owner, for Register and ModifyProfile, which the mobile SDK doesn't support. So these values are
/// never sent.
/// </summary>
public sealed class PelloAccountProfile : PelloRecord
{
    [Label("userName")] public string? UserName { get; set; }

    /// <summary>Date of birth as text, in addition to the numbers in BirthdayYear, BirthdayMonth and BirthdayDay. Not used by the game.</summary>
    [Label("birthday")] public string? Birthday { get; set; }

    /// <summary>Whether the owner receives e-mails from the publisher. Not used by the game.</summary>
    [Label("isReceiveEmail")] public int IsReceiveEmail { get; set; }

    /// <summary>The owner's region as text. Not used by the game.</summary>
    [Label("region")] public string? Region { get; set; }

    /// <summary>Language code.</summary>
    [Label("langType")] public string? LangType { get; set; }

    /// <summary>Further data, as JSON.</summary>
    [Label("extraJson")] public string? ExtraJson { get; set; }
    [Label("email")] public string Email { get; set; } = "";
    [Label("phone")] public string Phone { get; set; } = "";

    /// <summary>Country code of the phone number.</summary>
    [Label("phoneAreaCode")] public string PhoneAreaCode { get; set; } = "";

    [Label("isReceiveEmail")] int receivesEmail => IsReceiveEmail; // the log contains this value twice

    /// <summary>Type of the account. -1 unless set. Not used by the game.</summary>
    [Label("accountType")] public int AccountType { get; set; } = -1;

    [Label("nickName")] public string NickName { get; set; } = "";

    /// <summary>Not used, because this record is never sent. -1 unless set.</summary>
    [Label("usernamePassVerify")] public int UsernamePassVerify { get; set; } = -1;

    /// <summary>Year of birth. 1970 unless set.</summary>
    [Label("BirthdayYear")] public int BirthdayYear { get; set; } = 1970;

    /// <summary>Month of birth, from 1 to 12. 1 unless set.</summary>
    [Label("BirthdayMonth")] public int BirthdayMonth { get; set; } = 1;

    /// <summary>Day of birth in its month, from 1. 1 unless set.</summary>
    [Label("BirthdayDay")] public int BirthdayDay { get; set; } = 1;

    /// <summary>Beginning of the logged text: the name of this class.</summary>
    protected override string Head => $" base:{GetType()},\n";
}

/// <summary>Response with a QR code for signing in. Only the values that all responses have are logged.</summary>
public sealed class PelloQrCodeResult : PelloBaseResult
{
    /// <summary>Number of the channel (the sign-in provider) that the code belongs to.</summary>
    public int ChannelID { get; set; }

    /// <summary>Name of the channel (the sign-in provider) that the code belongs to.</summary>
    public string? Channel { get; set; }

    /// <summary>URL of the QR code.</summary>
    public string? QrCodeUrl { get; set; }

    public PelloQrCodeResult() { }

    /// <summary>Keeps the JSON in ExtraJson without reading it, because each channel has its own format.</summary>
    public PelloQrCodeResult(string json) => ExtraJson = json;

    /// <summary>Returns only the values that all responses have, for the log: the others are secret.</summary>
    public override string ToString() => Base;
}

/// <summary>Response with a token that proves who the player is. Never received, because the mobile SDK doesn't support QueryIDToken.</summary>
public sealed class PelloIDTokenResult : PelloBaseResult
{
    /// <summary>The token that proves who the player is. Never logged.</summary>
    public string? IdToken { get; set; }
}
