using System.Globalization;
using System.Runtime.InteropServices;
using Vorlane;
using static Korra.KorraErrorCode;

namespace Korra.Local;

// Part of the local replacement for the game service: counts votes in polls, and tells which account is signed in. Each account has one vote
// in each poll.
static unsafe partial class KorraService
{
    static string VoteFolder(int set) => string.Create(CultureInfo.InvariantCulture, $"Cloud/Votes/{set}");

    [UnmanagedCallersOnly]
    static long skarn_korra_extend_Vote(nint data, int length) => NativeModule.CatchExceptions(() =>
    {
        var vote = new VoteRecord();
        return vote.Decode(Bytes(data, length)) ? Request(id => SendResponse<ExtendService>("OnVoteProc", new VoteResponse
        {
            AsyncId = id, Result = Result(CheckSession() ?? Try(() => Count(vote))), vote_id = vote.vote_id,
                data = vote.data, set_id = vote.set_id,
        })) : -1;
    });

    static KorraErrorCode Count(VoteRecord vote)
    {
        string file = $"{VoteFolder(vote.set_id)}/{FileHelper.ToSafeFileName(session.Login.OpenId ?? "")}.vote";
        if (storage.Read(file) is not null) return KorraVResult_ALREADY_VOTE;
        storage.Write(file, vote.vote_id.ToString(CultureInfo.InvariantCulture));
        return Success;
    }

    [UnmanagedCallersOnly]
    static long skarn_korra_extend_GetVoteResult(int set) => NativeModule.CatchExceptions(() => Request(id =>
    {
        var trouble = CheckSession();
        SendResponse<ExtendService>("OnGetVoteResultProc", new GetVoteResultResponse
        {
            AsyncId = id, Result = Result(trouble ?? Success), set_id = set, vote_items = trouble is null ? [.. Tally(set)] : [],
        });
    }));

    static IEnumerable<VoteItem> Tally(int set) =>
        storage.FileNames(VoteFolder(set)).Select(name => int.Parse(storage.Read($"{VoteFolder(set)}/{name}")!, CultureInfo.InvariantCulture))
            .CountBy(static vote => vote).Select(static tally => new VoteItem { vote_id = tally.Key, count = tally.Value });

    [UnmanagedCallersOnly]
    static long skarn_korra_extend_ReportExcute(nint data, int length) => NativeModule.CatchExceptions(() =>
    {
        var report = new ReportExcuteInfo();
        return report.Decode(Bytes(data, length)) ? Request(id => SendResponse<ExtendService>("OnReportExcuteProc", new ReportResponse
        {
            AsyncId = id, Result = Result(CheckSession() ?? Success), TraceId = report.traceId, RuleName = report.ruleName,
        })) : -1;
    });

    // size: the room in the buffer when called, the number of bytes written on return.
    [UnmanagedCallersOnly]
    static int skarn_korra_extend_GetRecord(nint buffer, int* size) => (int)NativeModule.CatchExceptions(() =>
    {
        (int room, *size) = (*size, 0);
        if (!session.IsSignedIn) return NeedSignIn;
        var record = new KorraAccountInfo { Channel = ChannelType.Osra, OpenId = session.Login.OpenId,
            AccessToken = session.Login.Token.FirstOrDefault()?.Desc };
        if (!record.Encode(out byte[]? bytes) || bytes.Length > room) return InnerError;
        bytes.CopyTo(new Span<byte>((void*)buffer, *size = bytes.Length));
        return Success;
    });
}
