namespace Wenro;

/// <summary>Client of the publisher's data service: reports events and uploads files.</summary>
public interface IQuillet
{
    /// <summary>The only client, created when it is first needed.</summary>
    static IQuillet Instance => App.Current.Shared<Quillet>();

    /// <summary>
    /// Starts the client with the game's id and distribution channel. With isTest, data goes to the service's test system.
    /// Returns false if that fails.
    /// </summary>
    bool Initialize(string appId, string appChannel, bool isTest);

    /// <summary>Ends the client. Does nothing on a desktop.</summary>
    void ReleaseInstance();

    /// <summary>Sets the address of the service, or of its test system. Does nothing on a desktop.</summary>
    void SetRouterAddress(bool isTest, string url);

    /// <summary>Sets the lowest priority of entries that the client writes to the log.</summary>
    void SetLogLevel(TLogPriority level);

    /// <summary>Returns the number that the service has given to this installation, as text. Always "0" on a desktop.</summary>
    string GetWenroUID();

    /// <summary>Returns the id of this session at the service. Null on a desktop.</summary>
    string? GetSessionID();

    /// <summary>Returns the version of the native module. Null on a desktop.</summary>
    string? GetSDKVersion();

    /// <summary>Allows or forbids reports. Does nothing on a desktop.</summary>
    void EnableReport(bool enable);

    /// <summary>Allows or forbids the collection of data about the device. Does nothing on a desktop.</summary>
    void EnableDeviceInfo(bool enable);

    /// <summary>Allows or forbids the use of a proxy. Does nothing on a desktop.</summary>
    void EnableHTTPProxy(bool enable);

    /// <summary>
    /// Allows or forbids the collection of one value about the device. Returns a result code; on a desktop always that this isn't
    /// supported.
    /// </summary>
    int EnableDeviceInfoCollect(string key, bool enable);

    /// <summary>
    /// Queues an event, which the service sends when there is time. srcId is the number of its source. Does nothing if eventInfo
    /// is null.
    /// </summary>
    void ReportEvent(int srcId, string eventName, CustomInfo? eventInfo);

    /// <summary>
    /// Sends an event immediately. srcId is the number of its source; goOffline has no effect on a desktop. Returns the native
    /// module's result code, or -1 if there was nothing to send.
    /// </summary>
    int RealTimeReportEvent(int srcId, string eventName, CustomInfo? eventInfo, bool goOffline);

    /// <summary>Queues an event with the first len bytes of data, which the service sends when there is time. Does nothing if data is null.</summary>
    void ReportBinary(int srcId, string eventName, byte[]? data, int len);

    /// <summary>
    /// Sends an event with the first len bytes of data immediately. goOffline has no effect on a desktop. Returns the native
    /// module's result code, or -1 if data is null.
    /// </summary>
    int RealTimeReportBinary(int srcId, string eventName, byte[]? data, int len, bool goOffline);

    /// <summary>Reports that an account has signed in. platform is the number of its channel. Does nothing on a desktop.</summary>
    void ReportLogin(int platform, string openid);

    /// <summary>Reports that an account has signed in, with further data. platform is the number of its channel. Does nothing on a desktop.</summary>
    void ReportLoginV2(int platform, string openid, CustomInfo? dataInfo);

    /// <summary>Reports which search ad has led to the installation. Does nothing on a desktop.</summary>
    void ReportAppleASAEvent();

    /// <summary>
    /// Uploads a file. Returns 0 if the upload was accepted, otherwise -1. The observer is notified when the upload ends or the
    /// service refuses it, but not if the file is missing or an argument is empty.
    /// </summary>
    int UploadFileToCloud(int srcID, string eventName, string fileName, string filePath, IQuilletObserver? observer);

    /// <summary>
    /// Uploads bytes as a file. Returns 0 if the upload was accepted, otherwise -1. The observer is notified when the upload ends
    /// or the service refuses it, but not if an argument is empty.
    /// </summary>
    int UploadBinaryToCloud(int srcID, string eventName, string fileName, byte[]? data, long length, IQuilletObserver? observer);

    /// <summary>Uploads bytes as a file, without reporting whether that has worked.</summary>
    void UploadFile(int srcID, string eventName, byte[]? data, int len, string dstFileName, bool forceSaveToCloud);

    /// <summary>
    /// Returns a text about the device, by its key. Null if it isn't known. On a desktop only values that the game has set are
    /// known.
    /// </summary>
    string? GetStringDeviceInfo(string key);

    /// <summary>
    /// Returns a number about the device, by its key. 0 if it isn't known. On a desktop only values that the game has set are
    /// known.
    /// </summary>
    long GetLongDeviceInfo(string key);

    /// <summary>
    /// Returns a yes or no about the device, by its key. False if it isn't known. On a desktop only values that the game has set
    /// are known.
    /// </summary>
    bool GetBoolDeviceInfo(string key);

    /// <summary>Sets a text about the device. Returns a result code, 0 for success.</summary>
    int SetStringDeviceInfo(string key, string value);

    /// <summary>Sets a number about the device, which GetLongDeviceInfo returns. Returns a result code, 0 for success.</summary>
    int SetStringDeviceInfo(string key, long value);

    /// <summary>Sets a yes or no about the device, which GetBoolDeviceInfo returns. Returns a result code, 0 for success.</summary>
    int SetStringDeviceInfo(string key, bool value);

    /// <summary>Sets how the client names itself to web servers. Returns a result code, 0 for success. Has no effect on a desktop.</summary>
    int SetUserAgentInfo(string value);
}

/// <summary>Is notified when the upload of a file ends.</summary>
public interface IQuilletObserver
{
    /// <summary>
    /// Called with the native module's result code, 0 for success, when an upload has ended or was refused. Usually runs on a
    /// background thread.
    /// </summary>
    void OnFileNotify(int srcID, string eventName, string fileName, int result);
}
