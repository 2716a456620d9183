namespace Wenro;

/// Knows who waits for the end of an upload. While somebody does, and for a minute longer, a thread asks the module what is done.
public sealed class QuilletOberverManager
{
    const int MostWaiting = 1000, LongestBurst = 1000, IdleRounds = 60;

    sealed record UploadFileData(int SrcID, string EventName, string FileName, IQuilletObserver? Callback);

    sealed class WenroObserverData : JsonSerializable
    {
        public WenroObserverData(string json) : base(json) { }

        [JsonProp("wenro_result")] public int Result { get; set; } = -1;
        [JsonProp("wenro_srcID")] public int SrcID { get; set; } = -1;
        [JsonProp("wenro_eventName")] public string? EventName { get; set; }
        [JsonProp("wenro_fileName")] public string? FileName { get; set; }
    }

    readonly Lock mLockObj = new();
    readonly List<UploadFileData> mObserverSet = [];

    internal TimeSpan Rest = TimeSpan.FromSeconds(1);
    internal bool IsRunning { get; private set; }

    public static QuilletOberverManager GetInstance() => App.Current.Shared<QuilletOberverManager>();

    /// Who comes when too many wait already hears nothing.
    public void Add(int srcID, string eventName, string fileName, IQuilletObserver? callback)
    {
        lock (mLockObj)
        {
            if (mObserverSet.Count <= MostWaiting) mObserverSet.Add(new(srcID, eventName, fileName, callback));
            if (IsRunning) return;
            IsRunning = true;
            var app = App.Current;
            new Thread(() => app.RunAsCurrent(() => NativeModule.Guard(DoRun))) { IsBackground = true, Name = "Wenro_File_Observer" }.Start();
        }
    }

    void DoRun()
    {
        for (int idle = IdleRounds, burst = 0; !mayEnd(idle);)
        {
            if (Quillet.GetUploadFileResult() is { Length: > 0 } json)
            {
                PostNotifyUploadResult(json);
                idle = IdleRounds;
                if (++burst % LongestBurst == 0) Thread.Sleep(Rest);
            }
            else
            {
                Thread.Sleep(Rest);
                burst = 0;
                idle--;
            }
        }
    }

    /// Decided and noted in one go, so that whoever comes meanwhile is seen here or starts a new thread.
    bool mayEnd(int idle)
    {
        lock (mLockObj)
        {
            if (idle <= 0 && mObserverSet.Count == 0) IsRunning = false;
            return !IsRunning;
        }
    }

    /// Whatever fails here costs one answer, not the thread.
    public void PostNotifyUploadResult(string jsonData)
    {
        if (jsonData == "") return;
        try
        {
            var data = new WenroObserverData(jsonData);
            NotifyUploadResult(data.SrcID, data.EventName, data.FileName, data.Result);
        }
        catch (Exception fault)
        {
            TLog.TError("json serila error, " + fault.Message);
        }
    }

    /// -1 where nobody waits for it.
    public int NotifyUploadResult(int srcID, string? eventName, string? fileName, int result)
    {
        if (PopUploadFileData(srcID, eventName, fileName) is not { } data) return -1;
        data.Callback?.OnFileNotify(data.SrcID, data.EventName, data.FileName, result);
        return 0;
    }

    /// Of several that wait for the same, one.
    UploadFileData? PopUploadFileData(int srcID, string? eventName, string? fileName)
    {
        lock (mLockObj)
        {
            int index = mObserverSet.FindIndex(data => (data.SrcID, data.EventName, data.FileName) == (srcID, eventName, fileName));
            if (index < 0) return null;
            var found = mObserverSet[index];
            mObserverSet.RemoveAt(index);
            return found;
        }
    }
}
