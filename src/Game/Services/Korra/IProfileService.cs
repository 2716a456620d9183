namespace Korra;

/// <summary>
/// Storage of the game service for an account: one block of data, and numbered files that are called profiles. Each request
/// returns its number; the response arrives later in an event and has this number as AsyncId.
/// </summary>
public interface IProfileService
{
    /// <summary>Raised with the result of FlushRemoteData.</summary>
    event Action<FlushDataResponseInfo>? FlushRemoteDataEvent;

    /// <summary>Raised with the account's block of data, for LoadRemoteData.</summary>
    event Action<LoadDataResponseInfo>? LoadRemoteDataEvent;

    /// <summary>Raised with the list of the account's files, for GetProfiles.</summary>
    event Action<GetProfilesResponse>? GetProfilesEvent;

    /// <summary>Raised with the result of RemoveProfile.</summary>
    event Action<RemoveProfileResponse>? RemoveProfileEvent;

    /// <summary>Raised with the result of UploadProfile.</summary>
    event Action<UploadProfileResponse>? UploadProfileEvent;

    /// <summary>Raised with the result of DownloadProfile.</summary>
    event Action<DownloadProfileResponse>? DownloadProfileEvent;

    /// <summary>Raised while a file is uploaded or downloaded.</summary>
    event Action<SyncProfileProgress>? SyncProfileProgressEvent;

    /// <summary>Uploads the first len bytes as the account's block of data. Returns the number of the request.</summary>
    long FlushRemoteData(byte[] data, uint len);

    /// <summary>Requests the account's block of data, which arrives in LoadRemoteDataEvent. Returns the number of the request.</summary>
    long LoadRemoteData();

    /// <summary>Requests the list of the account's files, which arrives in GetProfilesEvent. Returns the number of the request.</summary>
    long GetProfiles();

    /// <summary>Deletes one of the account's files at the service. Returns the number of the request.</summary>
    long RemoveProfile(long index);

    /// <summary>Uploads a local file to the account, under this number. Returns the number of the request.</summary>
    long UploadProfile(long index, string localPath);

    /// <summary>Downloads one of the account's files to a local path. Returns the number of the request.</summary>
    long DownloadProfile(long index, string localPath);

    /// <summary>
    /// Cancels the upload or download of a file, by the number of its request. Returns false if that isn't possible, as always on
    /// a desktop.
    /// </summary>
    bool CancelTask(long asyncID);

    /// <summary>
    /// Pauses the upload or download of a file, by the number of its request. Returns false if that isn't possible, as always on
    /// a desktop.
    /// </summary>
    bool PauseTask(long asyncID);

    /// <summary>
    /// Resumes the upload or download of a file, by the number of its request. Returns false if that isn't possible, as always on
    /// a desktop.
    /// </summary>
    bool ResumeTask(long asyncID);
}
