namespace Korra;

/// <summary>Calls the native module of the game service for instructions, votes and the account's record.</summary>
public sealed class ExtendService : VennaObject, IExtendService
{
    const int RecordSize = 4096;

    public static ExtendService Instance => App.Current.Shared<ExtendService>();

    public event Action<OskelResponse>? OskelInstructionEvent;
    public event Action<ReportResponse>? ReportExcuteEvent;
    public event Action<VoteResponse>? VoteEvent;
    public event Action<GetVoteResultResponse>? GetVoteResultEvent;

    readonly VoteResponse vote_rsp = new(); // reused for each response
    readonly GetVoteResultResponse get_vote_rsp = new(); // reused for each response

    public long ReportExcute(string? traceId, string? ruleName)
    {
        if (string.IsNullOrEmpty(traceId) || string.IsNullOrEmpty(ruleName))
        {
            App.Current.Journal.Error($"Korra ExtendService.ReportExcute {(traceId is null || ruleName is null ? "null" : "invalid")} Argument");
            return -1;
        }
        return send("skarn_korra_extend_ReportExcute", new ReportExcuteInfo { traceId = traceId, ruleName = ruleName });
    }

    public long Vote(int vote_id, string? data, int set_id = 0) =>
        send("skarn_korra_extend_Vote", new VoteRecord { vote_id = vote_id, data = data, set_id = set_id });

    public long GetVoteResult(int set_id = 0) => KorraCommon.Module.Call("skarn_korra_extend_GetVoteResult", set_id).Value;

    static long send(string entry, VennaBufferBase record) =>
        record.Encode(out byte[]? bytes) ? KorraCommon.Module.Call(entry, bytes, bytes.Length).Value : -1;

    public unsafe KorraResult GetRecord(ref KorraAccountInfo accountInfo)
    {
        byte[] buffer = new byte[RecordSize];
        int size = RecordSize;
        var result = new KorraResult();
        fixed (byte* start = buffer)
            result.ErrorCode = (KorraErrorCode)KorraCommon.Module.Call("skarn_korra_extend_GetRecord", (nint)start, (nint)(&size)).Int;
        if (size > 0 && !accountInfo.Decode(buffer[..Math.Min(size, RecordSize)])) result.ErrorCode = KorraErrorCode.InnerError;
        return result;
    }

    // ---- responses: the native module calls these methods by name

    void OnOskelInstructionProc(byte[] data)
    {
        var journal = App.Current.Journal;
        journal.Info("OnOskelInstructionProc");
        if (OskelInstructionEvent is not { } hearers) return;
        var response = new OskelResponse();
        if (response.Decode(data)) hearers(response);
        else journal.Error("OnOskelInstructionProc Decode Error");
    }

    void OnReportExcuteProc(byte[] data) => Raise(ReportExcuteEvent, data);

    void OnVoteProc(byte[] data)
    {
        vote_rsp.data = null; // an empty text isn't read, so the old one would remain
        Raise(VoteEvent, data, vote_rsp);
    }

    void OnGetVoteResultProc(byte[] data) => Raise(GetVoteResultEvent, data, get_vote_rsp);
}

/// <summary>Tells the game service that an instruction has been executed.</summary>
public sealed class ReportExcuteInfo : VennaBufferBase
{
    public string? traceId, ruleName;
}

/// <summary>An instruction of the game service, such as a notice for a player who plays for too long.</summary>
public sealed class OskelInstruction : VennaBufferBase
{
    /// <summary>1: show a notice. 2: show a notice and then sign the player out.</summary>
    public int type;

    public string? title, msg, url;
    public int modal;
    public string? data, ratio, ruleName;
}

/// <summary>Instructions of the game service, sent when the player plays for too long.</summary>
public sealed class OskelResponse : VennaBufferBase
{
    public long AsyncId;
    public KorraResult Result = new();
    public int OskelRet;
    public string? OskelMsg, TraceId;
    public List<OskelInstruction> OskelInstructions = [];
}

/// <summary>Response to ReportExcute.</summary>
public sealed class ReportResponse : VennaBufferBase
{
    /// <summary>Number of the request that this responds to.</summary>
    public long AsyncId;

    public KorraResult Result = new();
    public int OskelRet;
    public string? OskelMsg, TraceId, RuleName;
}

/// <summary>The player's vote: vote_id is the choice, set_id the poll.</summary>
public sealed class VoteRecord : VennaBufferBase
{
    public int vote_id;
    public string? data;
    public int set_id;
}

/// <summary>Response to a vote: vote_id is the choice, set_id the poll.</summary>
public sealed class VoteResponse : VennaBufferBase
{
    /// <summary>Number of the request that this responds to.</summary>
    public long AsyncId;

    public KorraResult Result = new();
    public int vote_id;
    public string? data;
    public int set_id;
}

/// <summary>Number of votes for one choice of a poll.</summary>
public sealed class VoteItem : VennaBufferBase
{
    public int vote_id, count;
}

/// <summary>The counted votes of a poll, which set_id identifies.</summary>
public sealed class GetVoteResultResponse : VennaBufferBase
{
    /// <summary>Number of the request that this responds to.</summary>
    public long AsyncId;

    public KorraResult Result = new();
    public List<VoteItem> vote_items = [];
    public int set_id;
}

/// <summary>The account that is signed in to the game service, with its tokens.</summary>
public sealed class KorraAccountInfo : VennaBufferBase
{
    public ChannelType Channel;
    public string? OpenId, AccessToken, RefreshToken;
}
