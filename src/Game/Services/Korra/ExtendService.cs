namespace Korra;

/// Asks the module for the rest of what it does.
public sealed class ExtendService : VennaObject, IExtendService
{
    const int RecordSize = 4096;

    public static ExtendService Instance => App.Current.Shared<ExtendService>();

    public event Action<OskelResponse>? OskelInstructionEvent;
    public event Action<ReportResponse>? ReportExcuteEvent;
    public event Action<VoteResponse>? VoteEvent;
    public event Action<GetVoteResultResponse>? GetVoteResultEvent;

    readonly VoteResponse vote_rsp = new(); // these two are filled anew by each answer
    readonly GetVoteResultResponse get_vote_rsp = new();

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

    // ---- answers, called by these names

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
        vote_rsp.data = null; // where there is none, nothing is read
        Raise(VoteEvent, data, vote_rsp);
    }

    void OnGetVoteResultProc(byte[] data) => Raise(GetVoteResultEvent, data, get_vote_rsp);
}

public sealed class ReportExcuteInfo : VennaBufferBase
{
    public string? traceId, ruleName;
}

public sealed class OskelInstruction : VennaBufferBase
{
    public int type; // 1: a notice; 2: a notice after which the player is signed out
    public string? title, msg, url;
    public int modal;
    public string? data, ratio, ruleName;
}

public sealed class OskelResponse : VennaBufferBase
{
    public long AsyncId;
    public KorraResult Result = new();
    public int OskelRet;
    public string? OskelMsg, TraceId;
    public List<OskelInstruction> OskelInstructions = [];
}

public sealed class ReportResponse : VennaBufferBase
{
    public long AsyncId;
    public KorraResult Result = new();
    public int OskelRet;
    public string? OskelMsg, TraceId, RuleName;
}

public sealed class VoteRecord : VennaBufferBase
{
    public int vote_id;
    public string? data;
    public int set_id;
}

public sealed class VoteResponse : VennaBufferBase
{
    public long AsyncId;
    public KorraResult Result = new();
    public int vote_id;
    public string? data;
    public int set_id;
}

public sealed class VoteItem : VennaBufferBase
{
    public int vote_id, count;
}

public sealed class GetVoteResultResponse : VennaBufferBase
{
    public long AsyncId;
    public KorraResult Result = new();
    public List<VoteItem> vote_items = [];
    public int set_id;
}

public sealed class KorraAccountInfo : VennaBufferBase
{
    public ChannelType Channel;
    public string? OpenId, AccessToken, RefreshToken;
}
