namespace Korra;

/// <summary>
/// Functions of the game service besides storage: votes in polls, the signed-in account, and instructions, which tell the game
/// what to do when a player has played for too long.
/// </summary>
public interface IExtendService
{
    /// <summary>Raised when the service sends instructions, such as notices for a player who plays for too long.</summary>
    event Action<OskelResponse>? OskelInstructionEvent;

    /// <summary>Raised with the service's response to ReportExcute.</summary>
    event Action<ReportResponse>? ReportExcuteEvent;

    /// <summary>Raised when a vote was counted or refused. The response object is reused for the next vote, so don't keep it.</summary>
    event Action<VoteResponse>? VoteEvent;

    /// <summary>Raised when the counted votes of a poll have arrived. The response object is reused for the next poll, so don't keep it.</summary>
    event Action<GetVoteResultResponse>? GetVoteResultEvent;

    /// <summary>
    /// Reads the signed-in account and its tokens into accountInfo, without waiting for a response. Returns a result with the
    /// code NeedSignIn if nobody is signed in.
    /// </summary>
    KorraResult GetRecord(ref KorraAccountInfo accountInfo);

    /// <summary>
    /// Reports that the game has executed an instruction: traceId is that of the OskelResponse, ruleName that of the
    /// OskelInstruction. Returns the number of the request, or -1 if traceId or ruleName is missing.
    /// </summary>
    long ReportExcute(string? traceId, string? ruleName);

    /// <summary>
    /// Votes in a poll. vote_id: the choice. data: any text, which the response repeats. set_id: the poll. The response arrives
    /// in VoteEvent. Returns the number of the request, or -1 if the vote can't be sent.
    /// </summary>
    long Vote(int vote_id, string? data, int set_id = 0);

    /// <summary>
    /// Requests how many votes each choice of a poll has got. set_id: the poll's number; without it, the poll with the number 0.
    /// The response arrives in GetVoteResultEvent. Returns the number of the request.
    /// </summary>
    long GetVoteResult(int set_id = 0);
}
