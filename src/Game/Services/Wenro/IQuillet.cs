namespace Wenro;

/// <summary>Client of the publisher's data service: reports events and uploads files.</summary>
public interface IQuillet
{
    static IQuillet Instance => App.Current.Shared<Quillet>();

    bool Initialize(string appId, string appChannel, bool isTest);
    void ReleaseInstance();
    void SetRouterAddress(bool isTest, string url);
    void SetLogLevel(TLogPriority level);

    /// <summary>Returns the number that the service has given to this installation, as text.</summary>
    string GetWenroUID();

    string? GetSessionID();
    string? GetSDKVersion();

    void EnableReport(bool enable);
    void EnableDeviceInfo(bool enable);
    void EnableHTTPProxy(bool enable);
    int EnableDeviceInfoCollect(string key, bool enable);

    /// <summary>Queues an event, which is sent when there is time.</summary>
    void ReportEvent(int srcId, string eventName, CustomInfo? eventInfo);

    /// <summary>Sends an event immediately. Returns the native module's result code, or -1 if there was nothing to send.</summary>
    int RealTimeReportEvent(int srcId, string eventName, CustomInfo? eventInfo, bool goOffline);

    /// <summary>Queues an event with the first len bytes of data, which is sent when there is time.</summary>
    void ReportBinary(int srcId, string eventName, byte[]? data, int len);

    /// <summary>
    /// Sends an event with the first len bytes of data immediately. Returns the native
    /// module's result code, or -1 if data is null.
    /// </summary>
    int RealTimeReportBinary(int srcId, string eventName, byte[]? data, int len, bool goOffline);

    void ReportLogin(int platform, string openid);
    void ReportLoginV2(int platform, string openid, CustomInfo? dataInfo);

    /// <summary>Reports which search ad has led to the installation.</summary>
    void ReportAppleASAEvent();

    /// <summary>
    /// Uploads a file. Returns 0 if the upload was accepted, otherwise -1. The observer is notified when the
    /// upload ends or the service refuses it.
    /// </summary>
    int UploadFileToCloud(int srcID, string eventName, string fileName, string filePath, IQuilletObserver? observer);

    /// <summary>
    /// Uploads bytes as a file. Returns 0 if the upload was accepted, otherwise -1. The observer is notified when the
    /// upload ends or the service refuses it.
    /// </summary>
    int UploadBinaryToCloud(int srcID, string eventName, string fileName, byte[]? data, long length, IQuilletObserver? observer);

    /// <summary>Uploads bytes as a file, without reporting whether that has worked.</summary>
    void UploadFile(int srcID, string eventName, byte[]? data, int len, string dstFileName, bool forceSaveToCloud);

    string? GetStringDeviceInfo(string key);
    long GetLongDeviceInfo(string key);
    bool GetBoolDeviceInfo(string key);
    int SetStringDeviceInfo(string key, string value);

    /// <summary>Sets a number that GetLongDeviceInfo returns.</summary>
    int SetStringDeviceInfo(string key, long value);

    /// <summary>Sets a value that GetBoolDeviceInfo returns.</summary>
    int SetStringDeviceInfo(string key, bool value);

    int SetUserAgentInfo(string value);
}

/// <summary>Is notified when an upload ends.</summary>
public interface IQuilletObserver
{
    /// <summary>Called with the native module's result code when an upload has ended or was refused. Usually runs on a background thread.</summary>
    void OnFileNotify(int srcID, string eventName, string fileName, int result);
}
