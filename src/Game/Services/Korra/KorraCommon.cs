namespace Korra;

/// <summary>Gives access to the native module of the game service, and converts logins for it.</summary>
public static class KorraCommon
{
    /// <summary>File name of the native module of the game service, without its ending.</summary>
    public const string PluginName = "korra";

    /// <summary>Version of the messages between the game and the native module. Not used by the game.</summary>
    public const byte MsgVersion = 1;

    /// <summary>Keeps the last number for messages between the game and the native module.</summary>
    sealed class Messages
    {
        /// <summary>The number that MsgSeq has returned last. 1 before the first read.</summary>
        public uint msgSeq = 1;
    }

    /// <summary>Each read returns a new message number, although this is a property: first 3, then 5, 7 and so on.</summary>
    public static uint MsgSeq => App.Current.Shared<Messages>().msgSeq += 2;

    /// <summary>What a sign-in channel adds to a login, such as tokens of its own.</summary>
    public sealed class channel_info(string? json) : JsonSerializable(json)
    {
        /// <summary>A text whose meaning only the channel knows. Not used by the game.</summary>
        [JsonProp("extend")] public string? extend { get; set; }

        /// <summary>Access token of the channel. Not used by the game.</summary>
        [JsonProp("access_token")] public string? access_token { get; set; }

        /// <summary>Token for purchases. Passed to the game service with the login.</summary>
        [JsonProp("pay_token")] public string? pay_token { get; set; }

        /// <summary>When the tokens expire, as text in the channel's own format. Not used by the game.</summary>
        [JsonProp("expired")] public string? expired { get; set; }

        /// <summary>Token with which a new access token can be requested. Passed to the game service with the login.</summary>
        [JsonProp("refresh_token")] public string? refresh_token { get; set; }

        /// <summary>The permissions that the player has granted. Not used by the game.</summary>
        [JsonProp("scope")] public string? scope { get; set; }

        /// <summary>A text whose meaning only the channel knows. Not used by the game.</summary>
        [JsonProp("funcs")] public string? funcs { get; set; }

        /// <summary>A text whose meaning only the channel knows. Not used by the game.</summary>
        [JsonProp("other_funcs")] public string? other_funcs { get; set; }

        /// <summary>When the tokens expire, as text in the channel's own format. Not used by the game.</summary>
        [JsonProp("expire_ts")] public string? expire_ts { get; set; }
    }

    /// <summary>The native module of the game service, or its replacement if it isn't installed.</summary>
    internal static readonly NativeModule Module = new(PluginName, typeof(Local.KorraService));

    /// <summary>
    /// Converts a login of the mobile SDK into the format of the game service (ticket). Returns false if the login has failed or
    /// is incomplete; don't use ticket then.
    /// </summary>
    public static bool GetNuvaLoginRet(NuvaLoginRet login, out KorraLoginRet ticket)
    {
        ticket = new KorraLoginRet();
        var journal = App.Current.Journal;
        journal.Info("pf:" + login.Pf);
        journal.Info("toekn_expire:" + login.TokenExpire);
        journal.Info("channel_id:" + login.ChannelId);
        journal.Info("ret_code:" + login.RetCode);
        if (login.RetCode != NuvaError.SUCCESS) return false;
        try
        {
            fill(ticket, login);
            journal.Info("set v5 token success.");
            return true;
        }
        catch (Exception lack) when (lack is ArgumentException or InvalidCastException)
        {
            journal.Info("set v5 token error:" + lack.Message);
            journal.Info("Parse Nuva V5 LoginRet error, please check param.");
            return false;
        }
    }

    static void fill(KorraLoginRet ticket, NuvaLoginRet login)
    {
        string?[] needed = [login.Pf, login.PfKey, login.OpenId, login.Token];
        if (login.TokenExpire == 0 || needed.Contains(null)) throw new ArgumentException("a value is missing");
        var channel = new channel_info(login.ChannelInfo);
        (ticket.Platform, ticket.Pf, ticket.PfKey) = (login.ChannelId, login.Pf, login.PfKey);
        ticket.OpenId = ticket.UserId = login.OpenId;
        add(KorraLoginTokenRet.kTokenAccess, login.Token);
        add(KorraLoginTokenRet.kTokenPay, channel.pay_token);
        add(KorraLoginTokenRet.kTokenRefresh, channel.refresh_token);

        void add(int type, string? token) => ticket.Token.Add(new() { Type = type, Desc = token, Expiration = login.TokenExpire });
    }
}

/// <summary>A login with its tokens, in the format of the game service.</summary>
public sealed class KorraLoginRet : VennaBufferBase
{
    /// <summary>Result code of the login. Always 0 (success), because the game passes only successful logins.</summary>
    public int Flag;

    /// <summary>Always null: the game doesn't set it.</summary>
    public string? Desc;

    /// <summary>Despite its name, the number of the sign-in channel. The mobile SDK defines these numbers.</summary>
    public int Platform;

    /// <summary>The account's id.</summary>
    public string? OpenId;

    /// <summary>The tokens of the login: for access, for purchases and for new access tokens.</summary>
    public List<KorraLoginTokenRet> Token = [];

    /// <summary>
    /// UserId: the account's id, the same as OpenId. Pf: name of the platform. PfKey: the platform's key. Pf and PfKey come from
    /// the mobile SDK.
    /// </summary>
    public string? UserId, Pf, PfKey;
}

/// <summary>One of the tokens of a login.</summary>
public sealed class KorraLoginTokenRet : VennaBufferBase
{
    /// <summary>
    /// Values of KorraLoginTokenRet.Type. Access: a token for the account. Refresh: for requesting new access tokens. Pay: for
    /// purchases. Pf, PfKey: the platform's identifier and key. None: not set.
    /// </summary>
    public const int kTokenNone = 0, kTokenAccess = 1, kTokenRefresh = 2, kTokenPay = 3, kTokenPf = 4, kTokenPfKey = 5;

    /// <summary>What the token is for: one of the constants that begin with kToken.</summary>
    public int Type;

    /// <summary>The token itself, despite the name.</summary>
    public string? Desc;

    /// <summary>When the token expires, in seconds since 1970.</summary>
    public long Expiration;
}
