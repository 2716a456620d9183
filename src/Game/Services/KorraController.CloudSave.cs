using System.Globalization;
using System.Text;
using Korra;

namespace Vorlane;

// Uploads and downloads the cloud save: the copy of the save at the game service. UserDataManager decides what a save contains.
public sealed partial class KorraController
{
    /// <summary>States of an upload of the save. NeedSignIn: it has failed because the player isn't signed in to the game service.</summary>
    public enum UploadDataState { None, Uploading, Success, Fail, NeedSignIn }

    /// <summary>States of a download of the cloud save.</summary>
    public enum LoadRemoteDataState { None, Loading, LoadSuccess, LoadFail }

    /// <summary>One upload of the save. Its state changes once the game service has responded.</summary>
    public sealed class Upload
    {
        /// <summary>State of this upload: Uploading until the game service has responded or 15 seconds have passed, then the result.</summary>
        public UploadDataState State { get; internal set; } = UploadDataState.Uploading;
    }

    const int MaxDownloadAttempts = 5;

    readonly Dictionary<long, Action<KorraResult, string>> requests = []; // callbacks of the pending requests, by request number
    Upload? lastUpload;
    long lastLoad;
    string sessionOwner = "";

    /// <summary>State of the latest upload of the save. None before the first one. Uploads by FlushRemoteDataReset don't count.</summary>
    public UploadDataState PUploadDataState => lastUpload?.State ?? UploadDataState.None;

    /// <summary>State of the latest download of the cloud save. None if there was no download since the sign-in.</summary>
    public LoadRemoteDataState PLoadRemoteDataState { get; private set; }

    /// <summary>
    /// Text of the cloud save, as it was last downloaded or uploaded. Empty if the account has no cloud save, and after each
    /// sign-in until the first download.
    /// </summary>
    public string RemoteData { get; private set; } = "";

    /// <summary>
    /// True if the cloud save was downloaded, or found to be missing, since the last sign-in. As long as this is false,
    /// FlushRemoteData uploads nothing, since the cloud could contain a newer save.
    /// </summary>
    public bool HasLoadedRemoteData { get; private set; }

    // ---- pending requests

    void addRequest(long request, Action<KorraResult, string> answered)
    {
        // The module may return the same number for all requests that it refuses, so their callbacks are combined.
        requests[request] = requests.GetValueOrDefault(request) + answered;
        StartRoutine(failAfterTimeout(request));
    }

    // Completes a request. Ignores responses that come too late, come twice or belong to an earlier session: their request isn't pending any more.
    void completeRequest(long request, KorraResult result, string data = "")
    {
        if (requests.Remove(request, out var answered)) answered(result, data);
    }

    IEnumerator<Wait> failAfterTimeout(long request)
    {
        yield return SDKController.WaitForResponse(() => !requests.ContainsKey(request));
        completeRequest(request, failure(KorraErrorCode.Timeout));
    }

    static KorraResult failure(KorraErrorCode code) => new() { ErrorCode = code };

    // Called at each sign-in, and with an empty account at each sign-out. Requests of the session before fail.
    void beginSession(string account)
    {
        foreach (long request in requests.Keys.ToArray()) completeRequest(request, failure(KorraErrorCode.UserCancel));
        if (account != sessionOwner) clearRemoteData();
        sessionOwner = account;
    }

    void clearRemoteData() => (HasLoadedRemoteData, PLoadRemoteDataState, RemoteData) = (false, LoadRemoteDataState.None, "");

    // ---- upload

    /// <summary>
    /// Uploads the save, which is text in UTF-8. Does nothing before the cloud save was downloaded. uploadCallback: receives
    /// whether the upload has worked.
    /// </summary>
    public void FlushRemoteData(byte[] data, Action<bool>? uploadCallback)
    {
        if (!HasLoadedRemoteData)
        {
            YelvikDebug.Log("HasLoadedRemoteData = false!");
            return;
        }
        YelvikDebug.Log("FlushRemoteData");
        lastUpload = startUpload(data, uploadCallback);
    }

    /// <summary>
    /// Uploads the save, which is text in UTF-8, and replaces any cloud save, even a newer one. The State of the returned object
    /// shows the result. It is Fail at once if the local save isn't completely loaded.
    /// </summary>
    public Upload FlushRemoteDataForce(byte[] data)
    {
        YelvikDebug.Log("FlushRemoteDataForce");
        return lastUpload = startUpload(data, null);
    }

    /// <summary>
    /// Uploads a new save, which is text in UTF-8, after the account's progress was reset. Replaces any cloud save, even a newer
    /// one. uploadCallback receives whether that has worked: false at once if the local save isn't completely loaded.
    /// </summary>
    public void FlushRemoteDataReset(byte[] data, Action<bool> uploadCallback)
    {
        log("FlushRemoteData Reset");
        startUpload(data, uploadCallback);
    }

    // Fails if the save isn't completely loaded, belongs to another account or was fitted to faulty tables: it would replace the player's good copy.
    Upload startUpload(byte[] data, Action<bool>? callback)
    {
        var upload = new Upload();
        if (UserDataManager.Instance.IsLoadComplete && !ConfigManager.Instance.AreTablesFaulty)
            addRequest(KorraClient.Instance.GetProfileService().FlushRemoteData(data, (uint)data.Length),
                (result, _) => completeUpload(upload, result, data, callback));
        else completeUpload(upload, failure(KorraErrorCode.UserCancel), data, callback);
        return upload;
    }

    void completeUpload(Upload upload, KorraResult result, byte[] data, Action<bool>? callback)
    {
        bool isSuccess = result.IsSuccess();
        if (isSuccess) note(NuvaCrashLevel.FizzetLogLevelInfo, "OnGameCloudFlush Success!");
        else note(NuvaCrashLevel.FizzetLogLevelError, StringHelper.Format("OnGameCloudFlush Fail : {0}", result));
        upload.State = isSuccess ? UploadDataState.Success : UploadDataState.Fail;
        if (isSuccess) RemoteData = Encoding.UTF8.GetString(data);
        if (result.ErrorCode == KorraErrorCode.NeedSignIn) (IsSignedIn, bNeedResignIn, upload.State) = (false, true, UploadDataState.NeedSignIn);
        callback?.Invoke(isSuccess);
    }

    void OnGameCloudFlush(FlushDataResponseInfo info)
    {
        YelvikDebug.LogInfo(StringHelper.Format("OnGameCloudFlush Result : {0}", info.Result));
        completeRequest(info.AsyncId, info.Result);
    }

    // ---- download

    /// <summary>
    /// Downloads the cloud save. loadCallback receives whether that has worked, and the text, which is empty after a failure or
    /// if there is no cloud save. If a download is already running, it is abandoned, and its callback is never called.
    /// </summary>
    public void LoadRemoteData(Action<bool, string>? loadCallback)
    {
        requests.Remove(lastLoad);
        PLoadRemoteDataState = LoadRemoteDataState.Loading;
        addRequest(lastLoad = KorraClient.Instance.GetProfileService().LoadRemoteData(),
            (result, data) => completeDownload(result, data, loadCallback));
    }

    void completeDownload(KorraResult result, string data, Action<bool, string>? callback)
    {
        bool isSuccess = result.IsSuccess() || result.ErrorCode == KorraErrorCode.LoadNoData;
        HasLoadedRemoteData |= isSuccess;
        PLoadRemoteDataState = isSuccess ? LoadRemoteDataState.LoadSuccess : LoadRemoteDataState.LoadFail;
        if (isSuccess) RemoteData = data;
        callback?.Invoke(isSuccess, data);
    }

    void OnLoadRemoteData(LoadDataResponseInfo buffer)
    {
        note(NuvaCrashLevel.FizzetLogLevelInfo, buffer.ToString());
        if (!buffer.IsComplete) App.Current.Journal.Warn("The cloud copy of the save was downloaded incompletely.");
        if (buffer.Result.IsSuccess() && buffer.IsComplete) completeRequest(buffer.AsyncId, buffer.Result, buffer.Data);
        else completeRequest(buffer.AsyncId, buffer.Result.IsSuccess() ? failure(KorraErrorCode.InnerError) : buffer.Result);
    }

    /// <summary>
    /// For developers: after one second, lets the running download of the cloud save fail, as if the game service had reported an
    /// error.
    /// </summary>
    public IEnumerator<Wait> DelayOnLoadRemoteData()
    {
        yield return Wait.Seconds(1);
        OnLoadRemoteData(new() { AsyncId = lastLoad,
            Result = new() { ErrorCode = KorraErrorCode.KorraServerError, Reason = nameof(KorraErrorCode.KorraServerError) } });
    }

    /// <summary>
    /// Downloads the cloud save; PLoadRemoteDataState shows the result. Waits for a running sign-in first, and tries up to 5
    /// times within 15 seconds. reload: if false, nothing happens when the cloud save was already downloaded since the sign-in.
    /// </summary>
    public IEnumerator<Wait> MultiLoadRemoteData(bool reload)
    {
        if (reload) PLoadRemoteDataState = LoadRemoteDataState.None;
        double end = Time.UnscaledNow + SDKController.ResponseTimeout;
        for (int loadTimes = 0; loadTimes < MaxDownloadAttempts && PLoadRemoteDataState != LoadRemoteDataState.LoadSuccess; loadTimes++)
        {
            yield return Wait.Until(() => PKorraSignState != KorraSignState.Signing || Time.UnscaledNow > end);
            if (Time.UnscaledNow > end) yield break;
            log(string.Create(CultureInfo.InvariantCulture, $"Start LoadRemoteData time:{Time.Now:0.###}  loadTimes:{loadTimes}"));
            LoadRemoteData(null);
            yield return Wait.Until(() => PLoadRemoteDataState != LoadRemoteDataState.Loading);
        }
    }
}
