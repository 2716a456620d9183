using System.Text;

namespace Korra;

/// <summary>Stores one block of data and numbered files for the signed-in account, at the game service.</summary>
public sealed class ProfileService : VennaObject, IProfileService
{
    /// <summary>The only instance, created when it is first needed.</summary>
    public static ProfileService Instance => App.Current.Shared<ProfileService>();

    /// <summary>Raised with the response to FlushRemoteData: whether the block of data was uploaded.</summary>
    public event Action<FlushDataResponseInfo>? FlushRemoteDataEvent;

    /// <summary>Raised with the response to LoadRemoteData: the account's block of data, or why it couldn't be downloaded.</summary>
    public event Action<LoadDataResponseInfo>? LoadRemoteDataEvent;

    /// <summary>Raised with the response to GetProfiles: the list of the account's files.</summary>
    public event Action<GetProfilesResponse>? GetProfilesEvent;

    /// <summary>Raised with the response to RemoveProfile: whether the file was deleted.</summary>
    public event Action<RemoveProfileResponse>? RemoveProfileEvent;

    /// <summary>Raised with the response to UploadProfile: whether the file was uploaded.</summary>
    public event Action<UploadProfileResponse>? UploadProfileEvent;

    /// <summary>Raised with the response to DownloadProfile: whether the file was downloaded.</summary>
    public event Action<DownloadProfileResponse>? DownloadProfileEvent;

    /// <summary>Raised while a file is uploaded or downloaded, with the number of bytes transferred so far.</summary>
    public event Action<SyncProfileProgress>? SyncProfileProgressEvent;

    static long ask(string entry, params ReadOnlySpan<NativeArgument> arguments) => KorraCommon.Module.Call(entry, arguments).Value;

    public long FlushRemoteData(byte[] data, uint len) => ask("skarn_korra_profile_save", data, Math.Min(len, (uint)data.Length));

    public long LoadRemoteData() => ask("skarn_korra_profile_load");

    public long GetProfiles() => ask("skarn_korra_get_profiles");
    public long RemoveProfile(long index) => ask("skarn_korra_remove_profile", index);
    public long UploadProfile(long index, string localPath) => ask("skarn_korra_upload_profile", index, localPath);
    public long DownloadProfile(long index, string localPath) => ask("skarn_korra_download_profile", index, localPath);

    public bool CancelTask(long asyncID) => KorraCommon.Module.Call("skarn_korra_cancel_task", asyncID).IsTrue;
    public bool PauseTask(long asyncID) => KorraCommon.Module.Call("skarn_korra_pause_task", asyncID).IsTrue;
    public bool ResumeTask(long asyncID) => KorraCommon.Module.Call("skarn_korra_resume_task", asyncID).IsTrue;

    // ---- responses: the native module calls these methods by name

    void OnFlushRemoteDataProc(byte[] data) => Raise(FlushRemoteDataEvent, data);
    void OnLoadRemoteDataProc(byte[] data) => Raise(LoadRemoteDataEvent, data);
    void OnGetProfilesProc(byte[] data) => Raise(GetProfilesEvent, data);
    void OnRemoveProfileProc(byte[] data) => Raise(RemoveProfileEvent, data);
    void OnUploadProfileProc(byte[] data) => Raise(UploadProfileEvent, data);
    void OnDownloadProfileProc(byte[] data) => Raise(DownloadProfileEvent, data);
    void OnSyncProfileProgress(byte[] data) => Raise(SyncProfileProgressEvent, data);
}

/// <summary>Response to an upload of the account's block of data.</summary>
public sealed class FlushDataResponseInfo : VennaBufferBase
{
    /// <summary>Success, or why the data couldn't be uploaded.</summary>
    public KorraResult Result = new();

    /// <summary>Id of the game, and number of the request that this responds to.</summary>
    public long GameId, AsyncId;
}

/// <summary>Response to a download of the account's block of data.</summary>
public sealed class LoadDataResponseInfo : VennaBufferBase
{
    /// <summary>Success, LoadNoData if the account has no data yet, or another code that says why the download has failed.</summary>
    public KorraResult Result = new();

    /// <summary>Id of the game, and number of the request that this responds to.</summary>
    public long GameId, AsyncId;

    /// <summary>The account's block of data, which is the player's save. Empty if there is none.</summary>
    public string Data = "";

    /// <summary>Length of the data in bytes, as the service has sent it.</summary>
    public uint Size;

    /// <summary>False if a part of the response is missing. The data must not be used as the player's save then.</summary>
    public bool IsComplete { get; private set; } = true;

    /// <summary>Reads the fields and checks whether the data is complete.</summary>
    public override void ReadFrom(VennaBufferReader reader)
    {
        base.ReadFrom(reader);
        IsComplete = !reader.HasRunOut && Size == Encoding.UTF8.GetByteCount(Data);
    }

    /// <summary>Describes the response for a log, without the data.</summary>
    public override string ToString() => $"LoadDataResponseInfo Result:{Result}  GameId:{GameId}  AsyncId:{AsyncId}  Size:{Size}";
}

/// <summary>Describes one of the account's numbered files.</summary>
public sealed class ProfileInfo : VennaBufferBase
{
    /// <summary>Number under which the file was uploaded.</summary>
    public long Index;

    /// <summary>Path of the file at the service.</summary>
    public string? RemotePath;

    /// <summary>Time of the last change in seconds since 1970, and size in bytes.</summary>
    public long LastModifiedTime, FileSize;
}

/// <summary>The list of the account's numbered files.</summary>
public sealed class GetProfilesResponse : VennaBufferBase
{
    /// <summary>Number of the request that this responds to.</summary>
    public long AsyncId;

    /// <summary>Success, or why the list couldn't be loaded.</summary>
    public KorraResult Result = new();

    /// <summary>The account's files. Empty if the request has failed.</summary>
    public List<ProfileInfo> Profiles = [];
}

/// <summary>Response to a request about one of the account's numbered files.</summary>
public abstract class ProfileResponse : VennaBufferBase
{
    /// <summary>Number of the request that this responds to.</summary>
    public long AsyncId;

    /// <summary>Success, or why the request has failed.</summary>
    public KorraResult Result = new();
}

/// <summary>Response to RemoveProfile: whether a file was deleted at the service.</summary>
public sealed class RemoveProfileResponse : ProfileResponse;

/// <summary>Response to UploadProfile: whether a file was uploaded.</summary>
public sealed class UploadProfileResponse : ProfileResponse;

/// <summary>Response to DownloadProfile: whether a file was downloaded.</summary>
public sealed class DownloadProfileResponse : ProfileResponse;

/// <summary>Progress of the upload or download of a file, in bytes.</summary>
public sealed class SyncProfileProgress : VennaBufferBase
{
    /// <summary>Number of the request, bytes transferred so far, and size of the whole file.</summary>
    public long AsyncId, Complete, Target;
}
