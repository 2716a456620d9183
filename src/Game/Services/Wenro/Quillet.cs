using System.Text;

namespace Wenro;

/// <summary>Client of the publisher's data service, which reports events and uploads files. A native module does the work.</summary>
public sealed class Quillet : IQuillet
{
    /// <summary>File name of the client's native module, without its ending.</summary>
    public const string LibName = "Quillet";

    /// <summary>Keeps the native module of the data service, which contains the service's own code.</summary>
    internal sealed class ModuleHolder
    {
        /// <summary>The native module of the data service, or its replacement if it isn't installed.</summary>
        public NativeModule Module = new(LibName, typeof(Local.QuilletService));
    }

    readonly WenroBufferWriter mWriter = new();
    readonly Lock mLocker = new();

    static NativeModule module => App.Current.Shared<ModuleHolder>().Module;

    public bool Initialize(string appId, string appChannel, bool isTest) => module.Call("wenro_initialize", appId, appChannel, isTest).IsTrue;
    public void ReleaseInstance() => module.Call("wenro_release_instance");
    public void SetRouterAddress(bool isTest, string url) => module.Call("wenro_set_router_address", isTest, url);
    public string GetWenroUID() => module.Call("wenro_get_uid").Value.ToString();
    public string? GetSessionID() => module.Call("wenro_get_session_id").ReadAndFreeText();
    public string? GetSDKVersion() => module.Call("wenro_get_sdk_version").ReadAndFreeText();

    /// <summary>Sets the lowest priority of entries that the client and its native module write to the log.</summary>
    public void SetLogLevel(TLogPriority level)
    {
        TLog.Level = level;
        module.Call("wenro_set_log", (int)level);
    }

    public void EnableReport(bool enable) => module.Call("wenro_enable_report", enable);
    public void EnableDeviceInfo(bool enable) => module.Call("wenro_enable_device_info", enable);
    public void EnableHTTPProxy(bool enable) => module.Call("wenro_enable_http_proxy", enable);
    public int EnableDeviceInfoCollect(string key, bool enable) => module.Call("wenro_enable_device_info_collect", key, enable).Int;

    // ---- reports

    public void ReportEvent(int srcId, string eventName, CustomInfo? eventInfo) =>
        report(eventInfo, bytes => module.Call("wenro_report_event", srcId, eventName, bytes, bytes.Length, false));

    public int RealTimeReportEvent(int srcId, string eventName, CustomInfo? eventInfo, bool goOffline) =>
        report(eventInfo, bytes => module.Call("wenro_real_time_report_kv_event", srcId, eventName, bytes, bytes.Length, goOffline));

    public void ReportBinary(int srcId, string eventName, byte[]? data, int len)
    {
        if (data is not null) module.Call("wenro_report_event", srcId, eventName, data, clampLength(data, len), true);
    }

    public int RealTimeReportBinary(int srcId, string eventName, byte[]? data, int len, bool goOffline) =>
        data is null ? -1 : module.Call("wenro_real_time_report_bin_event", srcId, eventName, data, clampLength(data, len), goOffline).Int;

    public void ReportLogin(int platform, string openid) => module.Call("wenro_report_login", platform, openid);

    public void ReportLoginV2(int platform, string openid, CustomInfo? dataInfo)
    {
        if (dataInfo is null) ReportLogin(platform, openid);
        else report(dataInfo, bytes => module.Call("wenro_report_loginV2", platform, openid, bytes, bytes.Length));
    }

    public void ReportAppleASAEvent() => module.Call("wenro_report_apple_asa_event");

    // Encodes an event and sends it. The lock is needed because all threads share one writer. Returns -1 if the event is null or can't be encoded.
    int report(CustomInfo? info, Func<byte[], NativeResult> send)
    {
        lock (mLocker)
        {
            mWriter.Reset();
            return info?.Encode(mWriter) == true ? send(mWriter.GetBufferData()).Int : -1;
        }
    }

    // Limits a length to that of the data.
    static long clampLength(byte[] data, long length) => Math.Clamp(length, 0, data.Length);

    // ---- files

    public void UploadFile(int srcID, string eventName, byte[]? data, int len, string dstFileName, bool forceSaveToCloud)
    {
        if (data is not null) module.Call("wenro_upload_file", srcID, eventName, data, clampLength(data, len), dstFileName, forceSaveToCloud);
    }

    public int UploadFileToCloud(int srcID, string eventName, string fileName, string filePath, IQuilletObserver? observer) =>
        File.Exists(filePath)
            ? upload(srcID, eventName, fileName, observer, () => module.Call("wenro_upload_file_to_cloud", srcID, eventName, fileName, filePath))
            : -1;

    public int UploadBinaryToCloud(int srcID, string eventName, string fileName, byte[]? data, long length, IQuilletObserver? observer) =>
        data is not null && length > 0
            ? upload(srcID, eventName, fileName, observer,
                () => module.Call("wenro_upload_binary_to_cloud", srcID, eventName, fileName, data, clampLength(data, length)))
            : -1;

    // Registers the observer before the module is called, because the upload may end immediately. The observer is notified of a refusal, too.
    static int upload(int srcID, string eventName, string fileName, IQuilletObserver? observer, Func<NativeResult> start)
    {
        if (srcID <= 0 || string.IsNullOrEmpty(eventName) || string.IsNullOrEmpty(fileName)) return -1;
        var waiting = QuilletOberverManager.GetInstance();
        waiting.Add(srcID, eventName, fileName, observer);
        int result = start().Int;
        if (result == 0) return 0;
        waiting.NotifyUploadResult(srcID, eventName, fileName, result);
        return -1;
    }

    /// <summary>Returns the result of an upload that has ended, as JSON, and forgets it. Null if no further upload has ended.</summary>
    internal static unsafe string? GetUploadFileResult()
    {
        nint record = module.Call("wenro_get_upload_file_result").Value;
        if (record == 0) return null;
        int length = *(int*)record; // the record is packed: the length, then a pointer to the text
        string? text = length > 0 ? Encoding.UTF8.GetString(*(byte**)(record + sizeof(int)), length) : null;
        module.Call("wenro_free_upload_file_result", record);
        return text;
    }

    // ---- device data

    public string? GetStringDeviceInfo(string key) => module.Call("wenro_get_string_device_info", key).ReadAndFreeText();
    public long GetLongDeviceInfo(string key) => module.Call("wenro_get_long_device_info", key).Value;
    public bool GetBoolDeviceInfo(string key) => module.Call("wenro_get_bool_device_info", key).IsTrue;

    /// <summary>
    /// Sets a text about the device, under a key. GetStringDeviceInfo returns it. The result is a code of the service, 0 for
    /// success.
    /// </summary>
    public int SetStringDeviceInfo(string key, string value) => module.Call("wenro_set_string_device_info", key, value).Int;

    /// <summary>
    /// Despite its name, sets a number about the device, under a key. GetLongDeviceInfo returns the number. The result is a code
    /// of the service, 0 for success.
    /// </summary>
    public int SetStringDeviceInfo(string key, long value) => module.Call("wenro_set_long_device_info", key, value).Int;

    /// <summary>
    /// Despite its name, sets a bool about the device, under a key. GetBoolDeviceInfo returns the bool. The result is a code of
    /// the service, 0 for success.
    /// </summary>
    public int SetStringDeviceInfo(string key, bool value) => module.Call("wenro_set_bool_device_info", key, value).Int;

    public int SetUserAgentInfo(string value) => module.Call("wenro_set_user_agent_info", value).Int;
}
