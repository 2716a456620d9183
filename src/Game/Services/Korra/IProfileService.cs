namespace Korra;

/// <summary>
/// Storage of the game service for the signed-in account: one block of data, and numbered files that are called profiles. Each
/// request returns its number; the response arrives later in an event and has this number as AsyncId.
/// </summary>
public interface IProfileService
{
    /// <summary>Raised with the response to FlushRemoteData: whether the block of data was uploaded.</summary>
    event Action<FlushDataResponseInfo>? FlushRemoteDataEvent;

    /// <summary>Raised with the response to LoadRemoteData: the account's block of data, or why it couldn't be downloaded.</summary>
    event Action<LoadDataResponseInfo>? LoadRemoteDataEvent;

    /// <summary>Raised with the response to GetProfiles: the list of the account's files.</summary>
    event Action<GetProfilesResponse>? GetProfilesEvent;

    /// <summary>Raised with the response to RemoveProfile: whether the file was deleted.</summary>
    event Action<RemoveProfileResponse>? RemoveProfileEvent;

    /// <summary>Raised with the response to UploadProfile: whether the file was uploaded.</summary>
    event Action<UploadProfileResponse>? UploadProfileEvent;

    /// <summary>Raised with the response to DownloadProfile: whether the file was downloaded.</summary>
    event Action<DownloadProfileResponse>? DownloadProfileEvent;

    /// <summary>Raised while a file is uploaded or downloaded, with the number of bytes transferred so far.</summary>
    event Action<SyncProfileProgress>? SyncProfileProgressEvent;

    /// <summary>
    /// Uploads the first len bytes of data as the account's block of data, which replaces the former one. The response arrives in
    /// FlushRemoteDataEvent. Returns the number of the request.
    /// </summary>
    long FlushRemoteData(byte[] data, uint len);

    /// <summary>Requests the account's block of data, which arrives in LoadRemoteDataEvent. Returns the number of the request.</summary>
    long LoadRemoteData();

    /// <summary>Requests the list of the account's files, which arrives in GetProfilesEvent. Returns the number of the request.</summary>
    long GetProfiles();

    /// <summary>
    /// Deletes the account's file with this number (index) from the service. The response arrives in RemoveProfileEvent. Returns
    /// the number of the request.
    /// </summary>
    long RemoveProfile(long index);

    /// <summary>
    /// Uploads a local file to the service, as the account's file with this number (index). The response arrives in
    /// UploadProfileEvent. Returns the number of the request. On a desktop, a relative localPath begins at the data folder.
    /// </summary>
    long UploadProfile(long index, string localPath);

    /// <summary>
    /// Downloads the account's file with this number (index) to a local path. The response arrives in DownloadProfileEvent.
    /// Returns the number of the request. On a desktop, a relative localPath begins at the data folder.
    /// </summary>
    long DownloadProfile(long index, string localPath);

    /// <summary>
    /// Cancels the upload or download of a file. asyncID is the number of its request. Returns false if that isn't possible; on a
    /// desktop it never is.
    /// </summary>
    bool CancelTask(long asyncID);

    /// <summary>
    /// Pauses the upload or download of a file. asyncID is the number of its request. Returns false if that isn't possible; on a
    /// desktop it never is.
    /// </summary>
    bool PauseTask(long asyncID);

    /// <summary>
    /// Resumes the upload or download of a file. asyncID is the number of its request. Returns false if that isn't possible; on a
    /// desktop it never is.
    /// </summary>
    bool ResumeTask(long asyncID);
}
