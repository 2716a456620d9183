namespace Korra;

/// <summary>
/// Functions of the game service besides storage: votes in polls, the signed-in account, and instructions, which tell the game
/// what to do when a player has played for too long. A native module does the work.
/// </summary>
public sealed class ExtendService : VennaObject, IExtendService
{
    const int RecordSize = 4096;

    /// <summary>The only instance, created when it is first needed.</summary>
    public static ExtendService Instance => App.Current.Shared<ExtendService>();

    /// <summary>Raised when the service sends instructions, such as notices for a player who plays for too long.</summary>
    public event Action<OskelResponse>? OskelInstructionEvent;

    /// <summary>Raised when the service has responded to ReportExcute, by which the game reports that an instruction was executed.</summary>
    public event Action<ReportResponse>? ReportExcuteEvent;

    /// <summary>Raised when a vote was counted or refused. The response object is reused for the next vote, so don't keep it.</summary>
    public event Action<VoteResponse>? VoteEvent;

    /// <summary>Raised when the counted votes of a poll have arrived. The response object is reused for the next poll, so don't keep it.</summary>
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
        if (OskelInstructionEvent is not { } handlers) return;
        var response = new OskelResponse();
        if (response.Decode(data)) handlers(response);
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

/// <summary>
/// Tells the game service that the game has executed an instruction of the service, such as to show a notice. The service sends
/// instructions when the player has played for too long.
/// </summary>
public sealed class ReportExcuteInfo : VennaBufferBase
{
    /// <summary>The TraceId of the response that contained the instruction, and the instruction's ruleName.</summary>
    public string? traceId, ruleName;
}

/// <summary>An instruction that the game service sends to the game, for example to show a notice when a player has played for too long.</summary>
public sealed class OskelInstruction : VennaBufferBase
{
    /// <summary>1: show a notice. 2: show a notice and then sign the player out.</summary>
    public int type;

    /// <summary>Title and text of the notice (title, msg). url isn't used by the game.</summary>
    public string? title, msg, url;

    /// <summary>Not used by the game. A number that the service sends with each instruction.</summary>
    public int modal;

    /// <summary>
    /// ruleName: the rule that has caused the instruction; the game reports it back. data, ratio: further texts from the service,
    /// which the game ignores.
    /// </summary>
    public string? data, ratio, ruleName;
}

/// <summary>
/// Instructions that the game service sends when the player has played for too long: to show a notice, and sometimes also to sign
/// the player out.
/// </summary>
public sealed class OskelResponse : VennaBufferBase
{
    /// <summary>Number of the request, which is always 0 on a desktop: there the service sends instructions without a request.</summary>
    public long AsyncId;

    /// <summary>Success, or why the service couldn't determine the instructions. The game ignores responses without success.</summary>
    public KorraResult Result = new();

    /// <summary>A second result code. Not used by the game.</summary>
    public int OskelRet;

    /// <summary>
    /// OskelMsg: a message for the log. TraceId: the ID of this response. The game sends the ID back when it reports that an
    /// instruction was executed.
    /// </summary>
    public string? OskelMsg, TraceId;

    /// <summary>The instructions, in the order in which they are to be executed.</summary>
    public List<OskelInstruction> OskelInstructions = [];
}

/// <summary>
/// Response to ReportExcute, by which the game reports that it has executed an instruction of the service, such as to show a
/// notice.
/// </summary>
public sealed class ReportResponse : VennaBufferBase
{
    /// <summary>Number of the request that this responds to.</summary>
    public long AsyncId;

    /// <summary>Success, or why the service hasn't accepted the report.</summary>
    public KorraResult Result = new();

    /// <summary>A second result code. Not used by the game.</summary>
    public int OskelRet;

    /// <summary>TraceId, RuleName: these identify the executed instruction, as in the game's report. OskelMsg: a message for the log.</summary>
    public string? OskelMsg, TraceId, RuleName;
}

/// <summary>A vote as it is sent to the service: vote_id is the choice, set_id the poll.</summary>
public sealed class VoteRecord : VennaBufferBase
{
    /// <summary>The choice that the player votes for.</summary>
    public int vote_id;

    /// <summary>Any text that is sent with the vote. The response to the vote contains it again.</summary>
    public string? data;

    /// <summary>The poll to which the choice belongs.</summary>
    public int set_id;
}

/// <summary>Response to a vote: vote_id is the choice, set_id the poll.</summary>
public sealed class VoteResponse : VennaBufferBase
{
    /// <summary>Number of the request that this responds to.</summary>
    public long AsyncId;

    /// <summary>Success if the vote was counted. KorraVResult_ALREADY_VOTE if the account had voted in this poll before.</summary>
    public KorraResult Result = new();

    /// <summary>The choice that the player has voted for.</summary>
    public int vote_id;

    /// <summary>The text that was sent with the vote.</summary>
    public string? data;

    /// <summary>The poll to which the choice belongs.</summary>
    public int set_id;
}

/// <summary>Number of votes for one choice of a poll.</summary>
public sealed class VoteItem : VennaBufferBase
{
    /// <summary>The choice (vote_id), and how many accounts have voted for it (count).</summary>
    public int vote_id, count;
}

/// <summary>The counted votes of a poll, which set_id identifies.</summary>
public sealed class GetVoteResultResponse : VennaBufferBase
{
    /// <summary>Number of the request that this responds to.</summary>
    public long AsyncId;

    /// <summary>Success, or why the votes couldn't be counted.</summary>
    public KorraResult Result = new();

    /// <summary>The number of votes for each choice. Choices without votes are missing.</summary>
    public List<VoteItem> vote_items = [];

    /// <summary>The poll whose votes were counted.</summary>
    public int set_id;
}

/// <summary>The account that is signed in to the game service, with its tokens. GetRecord fills it.</summary>
public sealed class KorraAccountInfo : VennaBufferBase
{
    /// <summary>The channel through which the account has signed in.</summary>
    public ChannelType Channel;

    /// <summary>The account's id and its tokens. On a desktop RefreshToken is missing.</summary>
    public string? OpenId, AccessToken, RefreshToken;
}
