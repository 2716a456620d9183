namespace Korra;

/// <summary>The native module of the game service, and the conversion of logins for it.</summary>
public static class KorraCommon
{
    public const string PluginName = "korra";
    public const byte MsgVersion = 1;

    sealed class Messages { public uint msgSeq = 1; }

    /// <summary>A new message number at each read: 3, 5, 7 and so on.</summary>
    public static uint MsgSeq => App.Current.Shared<Messages>().msgSeq += 2;

    /// <summary>What a sign-in channel adds to a login, such as tokens of its own.</summary>
    public sealed class channel_info(string? json) : JsonSerializable(json)
    {
        [JsonProp("extend")] public string? extend { get; set; }
        [JsonProp("access_token")] public string? access_token { get; set; }
        [JsonProp("pay_token")] public string? pay_token { get; set; }
        [JsonProp("expired")] public string? expired { get; set; }
        [JsonProp("refresh_token")] public string? refresh_token { get; set; }
        [JsonProp("scope")] public string? scope { get; set; }
        [JsonProp("funcs")] public string? funcs { get; set; }
        [JsonProp("other_funcs")] public string? other_funcs { get; set; }
        [JsonProp("expire_ts")] public string? expire_ts { get; set; }
    }

    internal static readonly NativeModule Module = new(PluginName, typeof(Local.KorraService));

    /// <summary>
    /// Converts a login of the mobile SDK for the game service. Returns false if the login has
    /// failed or is incomplete. Logs no secrets.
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
    public int Flag;
    public string? Desc;

    /// <summary>Number of the sign-in channel.</summary>
    public int Platform;

    public string? OpenId;
    public List<KorraLoginTokenRet> Token = [];
    public string? UserId, Pf, PfKey;
}

/// <summary>A token of a login. Its type is one of the constants.</summary>
public sealed class KorraLoginTokenRet : VennaBufferBase
{
    public const int kTokenNone = 0, kTokenAccess = 1, kTokenRefresh = 2, kTokenPay = 3, kTokenPf = 4, kTokenPfKey = 5;

    public int Type;

    /// <summary>The token itself.</summary>
    public string? Desc;

    public long Expiration;
}
