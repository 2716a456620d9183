using System.Globalization;
using System.Runtime.InteropServices;
using Vorlane;
using static Korra.KorraErrorCode;

namespace Korra.Local;

// Part of the local replacement for the game service: keeps the numbered files of each account in the data folder. Their upload and
// download can't be paused or cancelled.
static unsafe partial class KorraService
{
    static string ProfileFolder => "Cloud/" + FileHelper.ToSafeFileName(session.Login.OpenId ?? "") + ".files";
    static string ProfileFile(long index) => string.Create(CultureInfo.InvariantCulture, $"{ProfileFolder}/{index}");

    [UnmanagedCallersOnly]
    static long skarn_korra_get_profiles() => NativeModule.CatchExceptions(static () => Request(static id =>
    {
        var response = new GetProfilesResponse { AsyncId = id, Result = Result(CheckSession() ?? Success) };
        if (response.Result.IsSuccess())
            foreach (string name in storage.FileNames(ProfileFolder))
                if (long.TryParse(name, CultureInfo.InvariantCulture, out long index)) response.Profiles.Add(Describe(index));
        SendResponse<ProfileService>("OnGetProfilesProc", response);
    }));

    static ProfileInfo Describe(long index) => new()
    {
        Index = index, RemotePath = ProfileFile(index), FileSize = storage.ReadBytes(ProfileFile(index))?.Length ?? 0,
        LastModifiedTime = storage.Folder is { } folder
            ? new DateTimeOffset(File.GetLastWriteTimeUtc(Path.Combine(folder, ProfileFile(index)))).ToUnixTimeSeconds() : 0,
    };

    [UnmanagedCallersOnly]
    static long skarn_korra_remove_profile(long index) => Transfer<RemoveProfileResponse>("OnRemoveProfileProc", _ =>
    {
        if (storage.ReadBytes(ProfileFile(index)) is null) return KorraProfileIndexNotExists;
        storage.Delete(ProfileFile(index));
        return Success;
    });

    [UnmanagedCallersOnly]
    static long skarn_korra_upload_profile(long index, nint path)
    {
        string local = NativeText.Read(path) ?? "";
        return Transfer<UploadProfileResponse>("OnUploadProfileProc", id => Copy(id, local, ProfileFile(index), InvalidArgument));
    }

    [UnmanagedCallersOnly]
    static long skarn_korra_download_profile(long index, nint path)
    {
        string local = NativeText.Read(path) ?? "";
        return Transfer<DownloadProfileResponse>("OnDownloadProfileProc", id => Copy(id, ProfileFile(index), local, KorraProfileIndexNotExists));
    }

    static long Transfer<T>(string handler, Func<long, KorraErrorCode> step) where T : ProfileResponse, new() =>
        NativeModule.CatchExceptions(() => Request(id =>
            SendResponse<ProfileService>(handler, new T { AsyncId = id, Result = Result(CheckSession() ?? Try(() => step(id))) })));

    static KorraErrorCode Copy(long id, string from, string to, KorraErrorCode missing)
    {
        if (from == "" || to == "" || storage.ReadBytes(from) is not { } bytes) return missing;
        storage.Write(to, bytes);
        SendResponse<ProfileService>("OnSyncProfileProgress",
            new SyncProfileProgress { AsyncId = id, Complete = bytes.Length, Target = bytes.Length });
        return Success;
    }

    [UnmanagedCallersOnly] static int skarn_korra_cancel_task(long id) => 0;
    [UnmanagedCallersOnly] static int skarn_korra_pause_task(long id) => 0;
    [UnmanagedCallersOnly] static int skarn_korra_resume_task(long id) => 0;
}
