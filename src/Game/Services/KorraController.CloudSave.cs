using System.Globalization;
using System.Text;
using Korra;

namespace Vorlane;

/// The copy of the save at the game service. What is in it, only the save manager knows.
public sealed partial class KorraController
{
    public enum UploadDataState { None, Uploading, Success, Fail, NeedSignIn }
    public enum LoadRemoteDataState { None, Loading, LoadSuccess, LoadFail }

    /// One upload, and what has come of it.
    public sealed class Upload
    {
        public UploadDataState State { get; internal set; } = UploadDataState.Uploading;
    }

    const int MostLoads = 5;

    readonly Dictionary<long, Action<KorraResult, string>> requests = []; // not answered yet, and who waits for each
    Upload? lastUpload;
    long lastLoad;
    string sessionOwner = "";

    public UploadDataState PUploadDataState => lastUpload?.State ?? UploadDataState.None;
    public LoadRemoteDataState PLoadRemoteDataState { get; private set; }

    /// As it was last seen or sent. Empty for an account without a copy.
    public string RemoteData { get; private set; } = "";

    /// Since the last sign-in. Before that an upload could replace something newer.
    public bool HasLoadedRemoteData { get; private set; }

    // ---- an answer belongs to its request, and a request to the session in which it was made

    void ask(long request, Action<KorraResult, string> answered)
    {
        requests[request] = requests.GetValueOrDefault(request) + answered; // what is refused may have the same number each time
        StartRoutine(expect(request));
    }

    /// What comes late, twice or for somebody else finds nobody waiting.
    void answer(long request, KorraResult result, string data = "")
    {
        if (requests.Remove(request, out var answered)) answered(result, data);
    }

    IEnumerator<Wait> expect(long request)
    {
        yield return SDKController.ForAnswer(() => !requests.ContainsKey(request));
        answer(request, failure(KorraErrorCode.Timeout));
    }

    static KorraResult failure(KorraErrorCode code) => new() { ErrorCode = code };

    /// With each sign-in, and without an account at each sign-out: what was asked before that has failed.
    void beginSession(string account)
    {
        foreach (long request in requests.Keys.ToArray()) answer(request, failure(KorraErrorCode.UserCancel));
        if (account != sessionOwner) forgetCopy();
        sessionOwner = account;
    }

    void forgetCopy() => (HasLoadedRemoteData, PLoadRemoteDataState, RemoteData) = (false, LoadRemoteDataState.None, "");

    // ---- up

    public void FlushRemoteData(byte[] data, Action<bool>? uploadCallback)
    {
        if (!HasLoadedRemoteData)
        {
            YelvikDebug.Log("HasLoadedRemoteData = false!");
            return;
        }
        YelvikDebug.Log("FlushRemoteData");
        lastUpload = send(data, uploadCallback);
    }

    /// Whatever is there.
    public Upload FlushRemoteDataForce(byte[] data)
    {
        YelvikDebug.Log("FlushRemoteDataForce");
        return lastUpload = send(data, null);
    }

    public void FlushRemoteDataReset(byte[] data, Action<bool> uploadCallback)
    {
        log("FlushRemoteData Reset");
        send(data, uploadCallback);
    }

    /// A save that is not whole, or not that of whoever is signed in, would take the place of his copy.
    Upload send(byte[] data, Action<bool>? callback)
    {
        var upload = new Upload();
        if (UserDataManager.Instance.IsLoadComplete && !ConfigManager.Instance.AreTablesFaulty)
            ask(KorraClient.Instance.GetProfileService().FlushRemoteData(data, (uint)data.Length),
                (result, _) => end(upload, result, data, callback));
        else end(upload, failure(KorraErrorCode.UserCancel), data, callback);
        return upload;
    }

    void end(Upload upload, KorraResult result, byte[] data, Action<bool>? callback)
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
        answer(info.AsyncId, info.Result);
    }

    // ---- down

    /// In place of one that is still under way.
    public void LoadRemoteData(Action<bool, string>? loadCallback)
    {
        requests.Remove(lastLoad);
        PLoadRemoteDataState = LoadRemoteDataState.Loading;
        ask(lastLoad = KorraClient.Instance.GetProfileService().LoadRemoteData(), (result, data) => take(result, data, loadCallback));
    }

    void take(KorraResult result, string data, Action<bool, string>? callback)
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
        if (!buffer.IsComplete) App.Current.Journal.Warn("The copy of the save arrived incomplete.");
        if (buffer.Result.IsSuccess() && buffer.IsComplete) answer(buffer.AsyncId, buffer.Result, buffer.Data);
        else answer(buffer.AsyncId, buffer.Result.IsSuccess() ? failure(KorraErrorCode.InnerError) : buffer.Result);
    }

    /// As if the service had answered that it fails, to see what comes of it.
    public IEnumerator<Wait> DelayOnLoadRemoteData()
    {
        yield return Wait.Seconds(1);
        OnLoadRemoteData(new() { AsyncId = lastLoad,
            Result = new() { ErrorCode = KorraErrorCode.KorraServerError, Reason = nameof(KorraErrorCode.KorraServerError) } });
    }

    /// Several attempts, for as long as an answer is waited for. During a sign-in nobody can tell whose copy would come.
    public IEnumerator<Wait> MultiLoadRemoteData(bool reload)
    {
        if (reload) PLoadRemoteDataState = LoadRemoteDataState.None;
        double end = Time.UnscaledNow + SDKController.Patience;
        for (int loadTimes = 0; loadTimes < MostLoads && PLoadRemoteDataState != LoadRemoteDataState.LoadSuccess; loadTimes++)
        {
            yield return Wait.Until(() => PKorraSignState != KorraSignState.Signing || Time.UnscaledNow > end);
            if (Time.UnscaledNow > end) yield break;
            log(string.Create(CultureInfo.InvariantCulture, $"Start LoadRemoteData time:{Time.Now:0.###}  loadTimes:{loadTimes}"));
            LoadRemoteData(null);
            yield return Wait.Until(() => PLoadRemoteDataState != LoadRemoteDataState.Loading);
        }
    }
}
