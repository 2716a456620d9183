namespace Korra;

/// What a game can keep for an account: one block of data, and numbered files beside it. Requests are answered later, under the number they return.
public interface IProfileService
{
    event Action<FlushDataResponseInfo>? FlushRemoteDataEvent;
    event Action<LoadDataResponseInfo>? LoadRemoteDataEvent;
    event Action<GetProfilesResponse>? GetProfilesEvent;
    event Action<RemoveProfileResponse>? RemoveProfileEvent;
    event Action<UploadProfileResponse>? UploadProfileEvent;
    event Action<DownloadProfileResponse>? DownloadProfileEvent;
    event Action<SyncProfileProgress>? SyncProfileProgressEvent;

    long FlushRemoteData(byte[] data, uint len);
    long LoadRemoteData();

    long GetProfiles();
    long RemoveProfile(long index);
    long UploadProfile(long index, string localPath);
    long DownloadProfile(long index, string localPath);

    bool CancelTask(long asyncID);
    bool PauseTask(long asyncID);
    bool ResumeTask(long asyncID);
}
