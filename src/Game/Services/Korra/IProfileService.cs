namespace Korra;

/// <summary>
/// Storage of the game service for an account: one block of data, and numbered files that are called profiles. Each request
/// returns its number; the response arrives later in an event and has this number as AsyncId.
/// </summary>
public interface IProfileService
{
    event Action<FlushDataResponseInfo>? FlushRemoteDataEvent;
    event Action<LoadDataResponseInfo>? LoadRemoteDataEvent;
    event Action<GetProfilesResponse>? GetProfilesEvent;
    event Action<RemoveProfileResponse>? RemoveProfileEvent;
    event Action<UploadProfileResponse>? UploadProfileEvent;
    event Action<DownloadProfileResponse>? DownloadProfileEvent;
    event Action<SyncProfileProgress>? SyncProfileProgressEvent;

    /// <summary>Uploads the first len bytes as the account's block of data. Returns the number of the request.</summary>
    long FlushRemoteData(byte[] data, uint len);

    /// <summary>Requests the account's block of data. Returns the number of the request.</summary>
    long LoadRemoteData();

    /// <summary>Requests the list of the account's files. Returns the number of the request.</summary>
    long GetProfiles();

    /// <summary>Deletes one of the account's files. Returns the number of the request.</summary>
    long RemoveProfile(long index);

    /// <summary>Uploads a local file to the account, under this number. Returns the number of the request.</summary>
    long UploadProfile(long index, string localPath);

    /// <summary>Downloads one of the account's files to a local path. Returns the number of the request.</summary>
    long DownloadProfile(long index, string localPath);

    /// <summary>Cancels the upload or download of a file, by the number of its request. Returns false if that isn't possible.</summary>
    bool CancelTask(long asyncID);

    /// <summary>Pauses the upload or download of a file, by the number of its request. Returns false if that isn't possible.</summary>
    bool PauseTask(long asyncID);

    /// <summary>Resumes the upload or download of a file, by the number of its request. Returns false if that isn't possible.</summary>
    bool ResumeTask(long asyncID);
}
