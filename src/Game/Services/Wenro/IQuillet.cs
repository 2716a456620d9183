namespace Wenro;

/// Reports events to the publisher's data service and puts files into its cloud.
public interface IQuillet
{
    static IQuillet Instance => App.Current.Shared<Quillet>();

    bool Initialize(string appId, string appChannel, bool isTest);
    void ReleaseInstance();
    void SetRouterAddress(bool isTest, string url);
    void SetLogLevel(TLogPriority level);
    string GetWenroUID();
    string? GetSessionID();
    string? GetSDKVersion();

    void EnableReport(bool enable);
    void EnableDeviceInfo(bool enable);
    void EnableHTTPProxy(bool enable);
    int EnableDeviceInfoCollect(string key, bool enable);

    /// Sent when there is time; those in real time answer with the module's code, or -1 where there was nothing to send.
    void ReportEvent(int srcId, string eventName, CustomInfo? eventInfo);
    int RealTimeReportEvent(int srcId, string eventName, CustomInfo? eventInfo, bool goOffline);
    void ReportBinary(int srcId, string eventName, byte[]? data, int len);
    int RealTimeReportBinary(int srcId, string eventName, byte[]? data, int len, bool goOffline);
    void ReportLogin(int platform, string openid);
    void ReportLoginV2(int platform, string openid, CustomInfo? dataInfo);
    void ReportAppleASAEvent();

    /// 0 for an upload that was accepted: the observer hears later what has become of it. Else -1.
    int UploadFileToCloud(int srcID, string eventName, string fileName, string filePath, IQuilletObserver? observer);
    int UploadBinaryToCloud(int srcID, string eventName, string fileName, byte[]? data, long length, IQuilletObserver? observer);
    void UploadFile(int srcID, string eventName, byte[]? data, int len, string dstFileName, bool forceSaveToCloud);

    string? GetStringDeviceInfo(string key);
    long GetLongDeviceInfo(string key);
    bool GetBoolDeviceInfo(string key);
    int SetStringDeviceInfo(string key, string value);
    int SetStringDeviceInfo(string key, long value);
    int SetStringDeviceInfo(string key, bool value);
    int SetUserAgentInfo(string value);
}

/// Hears how an upload has ended, on a thread that is not the game's.
public interface IQuilletObserver
{
    void OnFileNotify(int srcID, string eventName, string fileName, int result);
}
