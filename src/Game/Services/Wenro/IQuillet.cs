namespace Wenro;

/// <summary>Client of the publisher's data service: reports events and uploads files.</summary>
public interface IQuillet
{
    /// <summary>The only client, created when it is first needed.</summary>
    static IQuillet Instance => App.Current.Shared<Quillet>();

    /// <summary>
    /// Starts the client. appId is the game's id at the service, appChannel the distribution channel. With isTest, data goes to
    /// the service's test system. Returns false if the start fails.
    /// </summary>
    bool Initialize(string appId, string appChannel, bool isTest);

    /// <summary>Ends the client. Does nothing on a desktop.</summary>
    void ReleaseInstance();

    /// <summary>Sets the address of the service, or of its test system if isTest is true. Does nothing on a desktop.</summary>
    void SetRouterAddress(bool isTest, string url);

    /// <summary>Sets the lowest priority of log entries that the client and its native module write.</summary>
    void SetLogLevel(TLogPriority level);

    /// <summary>Returns the number that the service has given to this installation, as text. Always "0" on a desktop.</summary>
    string GetWenroUID();

    /// <summary>Returns the id of this session at the service. Null on a desktop.</summary>
    string? GetSessionID();

    /// <summary>Returns the version of the native module. Null on a desktop.</summary>
    string? GetSDKVersion();

    /// <summary>Allows or forbids all reports to the service. Does nothing on a desktop.</summary>
    void EnableReport(bool enable);

    /// <summary>Allows or forbids the collection of data about the device. Does nothing on a desktop.</summary>
    void EnableDeviceInfo(bool enable);

    /// <summary>Allows or forbids the client to use an HTTP proxy. Does nothing on a desktop.</summary>
    void EnableHTTPProxy(bool enable);

    /// <summary>
    /// Allows or forbids the collection of one value about the device, by its key. Returns a result code of the service; on a
    /// desktop always 7, which means that this isn't supported.
    /// </summary>
    int EnableDeviceInfoCollect(string key, bool enable);

    /// <summary>
    /// Queues an event, which is sent when there is time. srcId: number of the event's source; on a desktop, any number will do.
    /// Does nothing if eventInfo is null.
    /// </summary>
    void ReportEvent(int srcId, string eventName, CustomInfo? eventInfo);

    /// <summary>
    /// Sends an event immediately. srcId: number of the event's source. Returns the service's result code, or -1 if eventInfo is
    /// null.
    /// </summary>
    int RealTimeReportEvent(int srcId, string eventName, CustomInfo? eventInfo, bool goOffline);

    /// <summary>
    /// Queues an event, which is sent when there is time. Its content is the first len bytes of data. srcId: number of the
    /// event's source, which the service defines. Does nothing if data is null.
    /// </summary>
    void ReportBinary(int srcId, string eventName, byte[]? data, int len);

    /// <summary>
    /// Sends an event immediately. Its content is the first len bytes of data. srcId: number of the event's source. Returns the
    /// service's result code, or -1 if data is null.
    /// </summary>
    int RealTimeReportBinary(int srcId, string eventName, byte[]? data, int len, bool goOffline);

    /// <summary>
    /// Reports that an account has signed in. platform is the number of the sign-in channel, which the service defines. Does
    /// nothing on a desktop.
    /// </summary>
    void ReportLogin(int platform, string openid);

    /// <summary>
    /// Reports that the account openid has signed in, with further data. platform: number of the sign-in channel. Does nothing on
    /// a desktop, and the game itself never calls this.
    /// </summary>
    void ReportLoginV2(int platform, string openid, CustomInfo? dataInfo);

    /// <summary>Reports which search ad has led to the installation. Does nothing on a desktop.</summary>
    void ReportAppleASAEvent();

    /// <summary>
    /// Uploads the file at filePath under the name fileName. srcID (above 0) and eventName identify the upload, and the observer
    /// gets them back with the result. Returns 0 if the upload was accepted, otherwise -1. The observer isn't notified if the
    /// file is missing or an argument is empty.
    /// </summary>
    int UploadFileToCloud(int srcID, string eventName, string fileName, string filePath, IQuilletObserver? observer);

    /// <summary>
    /// Uploads the first length bytes of data under the name fileName. srcID (above 0) and eventName identify the upload, and the
    /// observer gets them back with the result. Returns 0 if the upload was accepted, otherwise -1. The observer isn't notified
    /// if an argument is empty.
    /// </summary>
    int UploadBinaryToCloud(int srcID, string eventName, string fileName, byte[]? data, long length, IQuilletObserver? observer);

    /// <summary>
    /// Uploads the first len bytes of data as the file dstFileName of the event eventName. Doesn't tell whether that has worked;
    /// UploadBinaryToCloud does. srcID and forceSaveToCloud have no effect on a desktop.
    /// </summary>
    void UploadFile(int srcID, string eventName, byte[]? data, int len, string dstFileName, bool forceSaveToCloud);

    /// <summary>
    /// Returns a text about the device, by its key, or null if it isn't known. On a desktop, only what SetStringDeviceInfo has
    /// set is known.
    /// </summary>
    string? GetStringDeviceInfo(string key);

    /// <summary>Returns a number about the device, by its key, or 0 if it isn't known.</summary>
    long GetLongDeviceInfo(string key);

    /// <summary>Returns a yes or no about the device, by its key, or false if it isn't known.</summary>
    bool GetBoolDeviceInfo(string key);

    /// <summary>
    /// Sets a text about the device, under a key. GetStringDeviceInfo returns it. The result is a code of the service, 0 for
    /// success.
    /// </summary>
    int SetStringDeviceInfo(string key, string value);

    /// <summary>
    /// Despite its name, sets a number about the device, under a key. GetLongDeviceInfo returns the number. The result is a code
    /// of the service, 0 for success.
    /// </summary>
    int SetStringDeviceInfo(string key, long value);

    /// <summary>
    /// Despite its name, sets a bool about the device, under a key. GetBoolDeviceInfo returns the bool. The result is a code of
    /// the service, 0 for success.
    /// </summary>
    int SetStringDeviceInfo(string key, bool value);

    /// <summary>
    /// Sets the name (user agent) that the client gives to web servers. Returns a result code of the service, 0 for success. Has
    /// no effect on a desktop.
    /// </summary>
    int SetUserAgentInfo(string value);
}

/// <summary>Is notified when the upload of a file ends.</summary>
public interface IQuilletObserver
{
    /// <summary>
    /// Called when the upload with this srcID, eventName and fileName has ended or was refused. result is the service's code, 0
    /// for success. Usually runs on a background thread.
    /// </summary>
    void OnFileNotify(int srcID, string eventName, string fileName, int result);
}
