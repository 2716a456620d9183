namespace Wenro;

/// <summary>
/// Notifies observers when their uploads to the data service end. A background thread asks the service for the results. The
/// thread ends when no observer is waiting and no result has arrived for a minute.
/// </summary>
public sealed class QuilletOberverManager
{
    const int MaxWaiting = 1000, LongestBurst = 1000, IdleRounds = 60;

    sealed record UploadFileData(int SrcID, string EventName, string FileName, IQuilletObserver? Callback);

    /// <summary>Result of an upload, as the native module reports it.</summary>
    sealed class WenroObserverData : JsonSerializable
    {
        public WenroObserverData(string json) : base(json) { }

        /// <summary>Result code of the upload, 0 for success. -1 if the native module gives none.</summary>
        [JsonProp("wenro_result")] public int Result { get; set; } = -1;

        /// <summary>The srcID with which the upload was started.</summary>
        [JsonProp("wenro_srcID")] public int SrcID { get; set; } = -1;

        /// <summary>The event name with which the upload was started.</summary>
        [JsonProp("wenro_eventName")] public string? EventName { get; set; }

        /// <summary>The file name with which the upload was started.</summary>
        [JsonProp("wenro_fileName")] public string? FileName { get; set; }
    }

    readonly Lock mLockObj = new();
    readonly List<UploadFileData> mObserverSet = [];

    /// <summary>How long the background thread waits before it asks for results again, if there were none.</summary>
    internal TimeSpan PollInterval = TimeSpan.FromSeconds(1);

    /// <summary>True while a background thread asks the service for the results of uploads.</summary>
    internal bool IsRunning { get; private set; }

    /// <summary>Returns the only instance.</summary>
    public static QuilletOberverManager GetInstance() => App.Current.Shared<QuilletOberverManager>();

    /// <summary>
    /// Registers the observer of an upload, and starts the background thread if necessary. srcID, eventName, fileName: the same
    /// values as in the call that starts the upload. If more than 1000 uploads are waiting, the observer is ignored and never
    /// notified.
    /// </summary>
    public void Add(int srcID, string eventName, string fileName, IQuilletObserver? callback)
    {
        lock (mLockObj)
        {
            if (mObserverSet.Count <= MaxWaiting) mObserverSet.Add(new(srcID, eventName, fileName, callback));
            if (IsRunning) return;
            IsRunning = true;
            var app = App.Current;
            new Thread(() => app.RunAsCurrent(() => NativeModule.CatchExceptions(DoRun)))
            {
                IsBackground = true, Name = "Wenro_File_Observer",
            }.Start();
        }
    }

    void DoRun()
    {
        for (int idle = IdleRounds, burst = 0; !tryStop(idle);)
        {
            if (Quillet.GetUploadFileResult() is { Length: > 0 } json)
            {
                PostNotifyUploadResult(json);
                idle = IdleRounds;
                if (++burst % LongestBurst == 0) Thread.Sleep(PollInterval);
            }
            else
            {
                Thread.Sleep(PollInterval);
                burst = 0;
                idle--;
            }
        }
    }

    // Checks and clears IsRunning under one lock, so that an observer added meanwhile is either seen here or starts a new thread.
    bool tryStop(int idle)
    {
        lock (mLockObj)
        {
            if (idle <= 0 && mObserverSet.Count == 0) IsRunning = false;
            return !IsRunning;
        }
    }

    /// <summary>
    /// Notifies the observer of the upload whose result the JSON contains. Errors are only logged, so that they don't end the
    /// background thread.
    /// </summary>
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

    /// <summary>
    /// Passes the result code of an upload to its observer, and forgets the observer. Returns 0, or -1 if no observer is
    /// registered for this upload.
    /// </summary>
    public int NotifyUploadResult(int srcID, string? eventName, string? fileName, int result)
    {
        if (PopUploadFileData(srcID, eventName, fileName) is not { } data) return -1;
        data.Callback?.OnFileNotify(data.SrcID, data.EventName, data.FileName, result);
        return 0;
    }

    // If several observers are registered for the same upload, removes only the first one.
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
