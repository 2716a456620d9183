using System.Text;

namespace Korra;

/// <summary>Stores data of an account at the game service, through its native module.</summary>
public sealed class ProfileService : VennaObject, IProfileService
{
    public static ProfileService Instance => App.Current.Shared<ProfileService>();

    public event Action<FlushDataResponseInfo>? FlushRemoteDataEvent;
    public event Action<LoadDataResponseInfo>? LoadRemoteDataEvent;
    public event Action<GetProfilesResponse>? GetProfilesEvent;
    public event Action<RemoveProfileResponse>? RemoveProfileEvent;
    public event Action<UploadProfileResponse>? UploadProfileEvent;
    public event Action<DownloadProfileResponse>? DownloadProfileEvent;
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
    public KorraResult Result = new();

    /// <summary>Id of the game, and number of the request that this responds to.</summary>
    public long GameId, AsyncId;
}

/// <summary>Response to a download of the account's block of data.</summary>
public sealed class LoadDataResponseInfo : VennaBufferBase
{
    public KorraResult Result = new();

    /// <summary>Id of the game, and number of the request that this responds to.</summary>
    public long GameId, AsyncId;

    /// <summary>The account's block of data. Empty if there is none.</summary>
    public string Data = "";

    /// <summary>Length of the data in bytes.</summary>
    public uint Size;

    /// <summary>False if a part of the response is missing. The data must not be used as the player's save then.</summary>
    public bool IsComplete { get; private set; } = true;

    public override void ReadFrom(VennaBufferReader reader)
    {
        base.ReadFrom(reader);
        IsComplete = !reader.HasRunOut && Size == Encoding.UTF8.GetByteCount(Data);
    }

    public override string ToString() => $"LoadDataResponseInfo Result:{Result}  GameId:{GameId}  AsyncId:{AsyncId}  Size:{Size}";
}

/// <summary>Describes one of the account's numbered files.</summary>
public sealed class ProfileInfo : VennaBufferBase
{
    public long Index;
    public string? RemotePath;
    public long LastModifiedTime, FileSize;
}

/// <summary>The list of the account's numbered files.</summary>
public sealed class GetProfilesResponse : VennaBufferBase
{
    /// <summary>Number of the request that this responds to.</summary>
    public long AsyncId;

    public KorraResult Result = new();
    public List<ProfileInfo> Profiles = [];
}

/// <summary>Response to a request about one of the account's numbered files.</summary>
public abstract class ProfileResponse : VennaBufferBase
{
    /// <summary>Number of the request that this responds to.</summary>
    public long AsyncId;

    public KorraResult Result = new();
}

public sealed class RemoveProfileResponse : ProfileResponse;
public sealed class UploadProfileResponse : ProfileResponse;
public sealed class DownloadProfileResponse : ProfileResponse;

/// <summary>Progress of the upload or download of a file, in bytes.</summary>
public sealed class SyncProfileProgress : VennaBufferBase
{
    public long AsyncId, Complete, Target;
}
