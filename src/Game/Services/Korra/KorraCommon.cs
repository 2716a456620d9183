namespace Korra;

/// The module of the game service, and the ticket that lets a player in.
public static class KorraCommon
{
    public const string PluginName = "korra";

    internal static readonly NativeModule Module = new(PluginName, typeof(Local.KorraService));

    /// False for a login that failed or lacks something; no word of its secrets is logged.
    public static bool GetNuvaLoginRet(NuvaLoginRet login, out KorraLoginRet ticket)
    {
        ticket = new KorraLoginRet();
        var journal = App.Current.Journal;
        journal.Info("pf:" + login.Pf);
        journal.Info("toekn_expire:" + login.TokenExpire);
        journal.Info("channel_id:" + login.ChannelId);
        journal.Info("ret_code:" + login.RetCode);
        if (login.RetCode != NuvaError.SUCCESS) return false;
        if (fill(ticket, login) is { } lack)
        {
            journal.Info("set v5 token error:" + lack);
            journal.Info("Parse Nuva V5 LoginRet error, please check param.");
            return false;
        }
        journal.Info("set v5 token success.");
        return true;
    }

    /// Answers what is missing.
    static string? fill(KorraLoginRet ticket, NuvaLoginRet login)
    {
        string?[] needed = [login.Pf, login.PfKey, login.OpenId, login.Token];
        if (login.TokenExpire == 0 || needed.Contains(null)) return "a value is missing";
        if (NuvaJson.Read(login.ChannelInfo) is not Dictionary<string, object?> channel) return "the channel's data is no object";
        (ticket.Platform, ticket.Pf, ticket.PfKey) = (login.ChannelId, login.Pf, login.PfKey);
        ticket.OpenId = ticket.UserId = login.OpenId;
        add(KorraLoginTokenRet.kTokenAccess, login.Token);
        add(KorraLoginTokenRet.kTokenPay, channel.GetValueOrDefault("pay_token") as string);
        add(KorraLoginTokenRet.kTokenRefresh, channel.GetValueOrDefault("refresh_token") as string);
        return null;

        void add(int type, string? token) => ticket.Token.Add(new() { Type = type, Desc = token, Expiration = login.TokenExpire });
    }
}

public sealed class KorraLoginRet : VennaBufferBase
{
    public int Flag;
    public string? Desc;
    public int Platform;
    public string? OpenId;
    public List<KorraLoginTokenRet> Token = [];
    public string? UserId, Pf, PfKey;
}

public sealed class KorraLoginTokenRet : VennaBufferBase
{
    public const int kTokenNone = 0, kTokenAccess = 1, kTokenRefresh = 2, kTokenPay = 3, kTokenPf = 4, kTokenPfKey = 5;

    public int Type;
    public string? Desc; // the token itself
    public long Expiration;
}
