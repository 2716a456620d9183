using System.Runtime.InteropServices;

namespace Korra.Local;

/// What an account of this machine has no use for. Success is never pretended.
static unsafe partial class KorraService
{
    static long Refuse<T>(string handler, Func<long, KorraResult, VennaBufferBase> answer) where T : VennaObject =>
        NativeModule.Guard(() => Request(id => Tell<T>(handler, answer(id, Result(KorraErrorCode.NotSupported)))));

    [UnmanagedCallersOnly]
    static long skarn_korra_get_profiles() =>
        Refuse<ProfileService>("OnGetProfilesProc", static (id, result) => new GetProfilesResponse { AsyncId = id, Result = result });

    [UnmanagedCallersOnly]
    static long skarn_korra_remove_profile(long index) =>
        Refuse<ProfileService>("OnRemoveProfileProc", static (id, result) => new RemoveProfileResponse { AsyncId = id, Result = result });

    [UnmanagedCallersOnly]
    static long skarn_korra_upload_profile(long index, nint path) =>
        Refuse<ProfileService>("OnUploadProfileProc", static (id, result) => new UploadProfileResponse { AsyncId = id, Result = result });

    [UnmanagedCallersOnly]
    static long skarn_korra_download_profile(long index, nint path) =>
        Refuse<ProfileService>("OnDownloadProfileProc", static (id, result) => new DownloadProfileResponse { AsyncId = id, Result = result });

    [UnmanagedCallersOnly] static int skarn_korra_cancel_task(long id) => 0;
    [UnmanagedCallersOnly] static int skarn_korra_pause_task(long id) => 0;
    [UnmanagedCallersOnly] static int skarn_korra_resume_task(long id) => 0;

    [UnmanagedCallersOnly]
    static long skarn_korra_extend_Vote(nint data, int length) =>
        Refuse<ExtendService>("OnVoteProc", static (id, result) => new VoteResponse { AsyncId = id, Result = result });

    [UnmanagedCallersOnly]
    static long skarn_korra_extend_GetVoteResult(uint set) =>
        Refuse<ExtendService>("OnGetVoteResultProc", static (id, result) => new GetVoteResultResponse { AsyncId = id, Result = result });

    [UnmanagedCallersOnly]
    static long skarn_korra_extend_ReportExcute(nint data, int length) =>
        Refuse<ExtendService>("OnReportExcuteProc", static (id, result) => new ReportResponse { AsyncId = id, Result = result });

    [UnmanagedCallersOnly]
    static int skarn_korra_extend_GetRecord(nint buffer, int* size)
    {
        *size = 0;
        return (int)KorraErrorCode.NotSupported;
    }
}
