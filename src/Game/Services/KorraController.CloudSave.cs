using System.Globalization;
using Korra;

namespace Vorlane;

/// The copy of the save at the game service. What is in it, only the save manager knows.
public sealed partial class KorraController
{
    public enum UploadDataState { None, Uploading, Success, Fail, NeedSignIn }
    public enum LoadRemoteDataState { None, Loading, LoadSuccess, LoadFail }

    const int MostLoads = 5;

    readonly Dictionary<long, Action<bool>?> uploads = []; // under way, and who wants to know of each
    Action<bool, string>? _LoadCallback;
    long load; // the request whose answer counts

    public UploadDataState PUploadDataState { get; private set; }
    public LoadRemoteDataState PLoadRemoteDataState { get; private set; }

    /// Empty for an account without a copy.
    public string RemoteData { get; private set; } = "";

    /// Since the last sign-in. Before that an upload could replace something newer.
    public bool HasLoadedRemoteData { get; private set; }

    // ---- up

    public void FlushRemoteData(byte[] data, Action<bool>? uploadCallback)
    {
        if (!HasLoadedRemoteData)
        {
            YelvikDebug.Log("HasLoadedRemoteData = false!");
            return;
        }
        YelvikDebug.Log("FlushRemoteData");
        PUploadDataState = UploadDataState.Uploading;
        send(data, uploadCallback);
    }

    /// Whatever is there.
    public void FlushRemoteDataForce(byte[] data)
    {
        YelvikDebug.Log("FlushRemoteDataForce");
        PUploadDataState = UploadDataState.Uploading;
        send(data, null);
    }

    public void FlushRemoteDataReset(byte[] data, Action<bool> uploadCallback)
    {
        log("FlushRemoteData Reset");
        send(data, uploadCallback);
    }

    void send(byte[] data, Action<bool>? callback)
    {
        long request = KorraClient.Instance.GetProfileService().FlushRemoteData(data, (uint)data.Length);
        uploads[request] = callback;
        StartRoutine(expect(request));
    }

    IEnumerator<Wait> expect(long request)
    {
        yield return SDKController.ForAnswer(() => !uploads.ContainsKey(request));
        if (uploads.ContainsKey(request)) OnGameCloudFlush(new() { AsyncId = request, Result = new() { ErrorCode = KorraErrorCode.Timeout } });
    }

    void OnGameCloudFlush(FlushDataResponseInfo info)
    {
        bool isSuccess = info.Result.IsSuccess();
        YelvikDebug.LogInfo(StringHelper.Format("OnGameCloudFlush Result : {0}", info.Result));
        if (isSuccess) note(NuvaCrashLevel.FizzetLogLevelInfo, "OnGameCloudFlush Success!");
        else note(NuvaCrashLevel.FizzetLogLevelError, StringHelper.Format("OnGameCloudFlush Fail : {0}", info.Result));
        PUploadDataState = isSuccess ? UploadDataState.Success : UploadDataState.Fail;
        if (info.Result.ErrorCode == KorraErrorCode.NeedSignIn) (IsSignedIn, bNeedResignIn, PUploadDataState) = (false, true, UploadDataState.NeedSignIn);
        if (uploads.Remove(info.AsyncId, out var callback)) callback?.Invoke(isSuccess);
    }

    // ---- down

    public void LoadRemoteData(Action<bool, string>? loadCallback)
    {
        (PLoadRemoteDataState, _LoadCallback) = (LoadRemoteDataState.Loading, loadCallback);
        load = KorraClient.Instance.GetProfileService().LoadRemoteData();
    }

    void OnLoadRemoteData(LoadDataResponseInfo buffer)
    {
        if (buffer.AsyncId != load) return; // too late: somebody else may have signed in
        note(NuvaCrashLevel.FizzetLogLevelInfo, buffer.ToString());
        bool isSuccess = buffer.Result.IsSuccess() ? buffer.IsComplete : buffer.Result.ErrorCode == KorraErrorCode.LoadNoData;
        if (!buffer.IsComplete) App.Current.Journal.Warn("The copy of the save arrived incomplete.");
        HasLoadedRemoteData |= isSuccess;
        PLoadRemoteDataState = isSuccess ? LoadRemoteDataState.LoadSuccess : LoadRemoteDataState.LoadFail;
        RemoteData = isSuccess && buffer.Result.IsSuccess() ? buffer.Data : "";
        _LoadCallback?.Invoke(isSuccess, RemoteData);
    }

    /// As if the service had answered that it fails, to see what comes of it.
    public IEnumerator<Wait> DelayOnLoadRemoteData()
    {
        yield return Wait.Seconds(1);
        OnLoadRemoteData(new() { AsyncId = load, Result = new() { ErrorCode = KorraErrorCode.KorraServerError, Reason = nameof(KorraErrorCode.KorraServerError) } });
    }

    /// Several attempts, as long as there are answers.
    public IEnumerator<Wait> MultiLoadRemoteData(bool reload)
    {
        if (reload) PLoadRemoteDataState = LoadRemoteDataState.None;
        for (int loadTimes = 0; loadTimes < MostLoads && PLoadRemoteDataState != LoadRemoteDataState.LoadSuccess; loadTimes++)
        {
            log(string.Create(CultureInfo.InvariantCulture, $"Start LoadRemoteData time:{Time.Now:0.###}  loadTimes:{loadTimes}"));
            LoadRemoteData(null);
            yield return SDKController.ForAnswer(() => PLoadRemoteDataState != LoadRemoteDataState.Loading);
            if (PLoadRemoteDataState != LoadRemoteDataState.Loading) continue;
            PLoadRemoteDataState = LoadRemoteDataState.LoadFail;
            yield break;
        }
    }
}
