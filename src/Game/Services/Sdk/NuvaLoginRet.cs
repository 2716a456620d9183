namespace Skarn.Nuva;

/// <summary>An account that has signed in, with its tokens. If the sign-in has failed, RetCode is the reason.</summary>
public sealed class NuvaLoginRet : NuvaBaseRet
{
    public NuvaLoginRet() { }
    public NuvaLoginRet(string? json) : base(json) { }
    public NuvaLoginRet(object? json) : base(json) { }

    /// <summary>The account's id, which also names the player's save.</summary>
    [JsonProp("openid")] public string? OpenId { get; set; }

    /// <summary>Token that proves to other services who the player is.</summary>
    [JsonProp("token")] public string? Token { get; set; }

    /// <summary>When the token expires, in seconds since 1970.</summary>
    [JsonProp("token_expire_time")] public long TokenExpire { get; set; }

    /// <summary>Whether this is the account's first sign-in. Not used by the game.</summary>
    [JsonProp("first")] public int FirstLogin { get; set; }

    /// <summary>The channel through which the account was registered, as text that the SDK defines. Not used by the game.</summary>
    [JsonProp("reg_channel_dis")] public string? RegChannelDis { get; set; }

    /// <summary>The player's name in the channel, such as a chat app.</summary>
    [JsonProp("user_name")] public string? UserName { get; set; }

    /// <summary>The player's gender. Not used by the game.</summary>
    [JsonProp("gender")] public int Gender { get; set; }

    /// <summary>The player's date of birth, as text in the channel's own format.</summary>
    [JsonProp("birthdate")] public string? Birthdate { get; set; }

    /// <summary>Web address of the avatar. Empty or null if there is none.</summary>
    [JsonProp("picture_url")] public string? PictureUrl { get; set; }

    /// <summary>Identifies the platform to the game service; "local" for accounts of this device.</summary>
    [JsonProp("pf")] public string? Pf { get; set; }

    /// <summary>Secret key that the game service needs for the sign-in. Never logged.</summary>
    [JsonProp("pfKey")] public string? PfKey { get; set; }

    /// <summary>True if the player still has to prove their real name.</summary>
    [JsonProp("need_name_auth")] public bool RealNameAuth { get; set; }

    /// <summary>Number of the channel through which the player has signed in, which the SDK defines.</summary>
    [JsonProp("channelid")] public int ChannelId { get; set; }

    /// <summary>Name of the channel through which the player has signed in, one of NuvaChannel.</summary>
    [JsonProp("channel")] public string? Channel { get; set; }

    /// <summary>Data of the channel itself, as JSON. Contains further tokens, so it is never logged.</summary>
    [JsonProp("channel_info")] public string? ChannelInfo { get; set; }

    /// <summary>
    /// Code with which LoginWithConfirmCode completes a sign-in, or BindWithConfirmCode adds a channel to the account. Null if
    /// none is needed. Never logged.
    /// </summary>
    [JsonProp("confirm_code")] public string? ConfirmCode { get; set; }

    /// <summary>When ConfirmCode expires, in a unit that the SDK defines. Not used by the game.</summary>
    [JsonProp("confirm_code_expire_time")] public long ConfirmCodeExpireTime { get; set; }

    /// <summary>The channels through which the player can sign in to this account, as text in the SDK's own format.</summary>
    [JsonProp("bind_list")] public string? BindList { get; set; }
}
