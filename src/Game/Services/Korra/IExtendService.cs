namespace Korra;

/// What else a game can ask of its service: instructions for players who play too long, votes, the account's record.
public interface IExtendService
{
    event Action<OskelResponse>? OskelInstructionEvent;
    event Action<ReportResponse>? ReportExcuteEvent;
    event Action<VoteResponse>? VoteEvent;
    event Action<GetVoteResultResponse>? GetVoteResultEvent;

    /// Known at once.
    KorraResult GetRecord(ref KorraAccountInfo accountInfo);

    /// Tells that an instruction was followed. Answers the request's number, or -1 if nothing was sent.
    long ReportExcute(string? traceId, string? ruleName);

    long Vote(int vote_id, string? data, int set_id = 0);
    long GetVoteResult(int set_id = 0);
}
