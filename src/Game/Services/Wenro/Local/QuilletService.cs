using System.Collections.Concurrent;
using System.Globalization;
using System.Runtime.InteropServices;
using System.Text;
using Skarn.Nuva.Local;
using Vorlane;

namespace Wenro.Local;

/// <summary>
/// Local replacement for the native module of the data service, used where that module isn't installed. Has functions of the same
/// names. Writes events to a log file, and uploads to files in the data folder.
/// </summary>
static unsafe class QuilletService
{
    [UnmanagedCallersOnly] static int wenro_initialize() => 1;
    [UnmanagedCallersOnly] static void wenro_release_instance() { }
    [UnmanagedCallersOnly] static void wenro_set_router_address() { }
    [UnmanagedCallersOnly] static void wenro_set_log() { }
    [UnmanagedCallersOnly] static nint wenro_get_uid() => 0;
    [UnmanagedCallersOnly] static nint wenro_get_session_id() => 0;
    [UnmanagedCallersOnly] static nint wenro_get_sdk_version() => 0;
    [UnmanagedCallersOnly] static void wenro_enable_report() { }
    [UnmanagedCallersOnly] static void wenro_enable_device_info() { }
    [UnmanagedCallersOnly] static void wenro_enable_http_proxy() { }
    [UnmanagedCallersOnly] static int wenro_enable_device_info_collect() => NuvaError.NOT_SUPPORT;

    // ---- reports

    [UnmanagedCallersOnly]
    static void wenro_report_event(int source, nint name, nint data, int length, int isBinary) => Note(source, name, data, length, isBinary != 0);

    [UnmanagedCallersOnly]
    static int wenro_real_time_report_kv_event(int source, nint name, nint data, int length) => Note(source, name, data, length, false);

    [UnmanagedCallersOnly]
    static int wenro_real_time_report_bin_event(int source, nint name, nint data, int length) => Note(source, name, data, length, true);

    static int Note(int source, nint name, nint data, int length, bool isBinary) => NativeModule.CatchExceptions(() =>
    {
        var info = new CustomInfo();
        bool isMap = !isBinary && info.Decode(new ReadOnlySpan<byte>((void*)data, length).ToArray());
        string content = isMap ? NuvaJson.WithoutSecrets(NuvaJson.Write(info.KVInfo)) : $"{length} bytes";
        LocalLog.Write("Reports", $"{source} {NativeText.Read(name)} {content}");
        return 0;
    });

    [UnmanagedCallersOnly] static void wenro_report_login() { }
    [UnmanagedCallersOnly] static void wenro_report_loginV2() { }
    [UnmanagedCallersOnly] static void wenro_report_apple_asa_event() { }

    // ---- files

    /// <summary>Results of uploads.</summary>
    sealed class Uploads
    {
        /// <summary>Results of uploads that the game hasn't fetched yet, as JSON.</summary>
        public readonly ConcurrentQueue<string> Results = [];
    }

    static ConcurrentQueue<string> ended => App.Current.Shared<Uploads>().Results;

    [UnmanagedCallersOnly]
    static void wenro_upload_file(int source, nint name, nint data, int length, nint file) =>
        NativeModule.CatchExceptions(() => Keep(name, file, () => new ReadOnlySpan<byte>((void*)data, length).ToArray()));

    [UnmanagedCallersOnly]
    static int wenro_upload_file_to_cloud(int source, nint name, nint file, nint path) =>
        NativeModule.CatchExceptions(() => Tell(source, name, file, Keep(name, file, () => File.ReadAllBytes(NativeText.Read(path)!))));

    [UnmanagedCallersOnly]
    static int wenro_upload_binary_to_cloud(int source, nint name, nint file, nint data, long length) =>
        NativeModule.CatchExceptions(() =>
            Tell(source, name, file, Keep(name, file, () => new ReadOnlySpan<byte>((void*)data, (int)length).ToArray())));

    static int Keep(nint name, nint file, Func<byte[]> read)
    {
        try
        {
            App.Current.Platform.Storage.Write(
                "Cloud/Uploads/" + FileHelper.ToSafeFileName($"{NativeText.Read(name)}/{NativeText.Read(file)}"), read());
            return NuvaError.SUCCESS;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            return NuvaError.SYSTEM_ERROR;
        }
    }

    // Returns the result of an upload, and queues a success for wenro_get_upload_file_result.
    static int Tell(int source, nint name, nint file, int result)
    {
        if (result == NuvaError.SUCCESS) ended.Enqueue(NuvaJson.Write(new Dictionary<string, object?>
        {
            ["wenro_result"] = result, ["wenro_srcID"] = source, ["wenro_eventName"] = NativeText.Read(name),
                ["wenro_fileName"] = NativeText.Read(file),
        }));
        return result;
    }

    // Returns a packed record: the length of a JSON text, a pointer to the text, and the text itself. Null if no further upload has ended.
    [UnmanagedCallersOnly]
    static nint wenro_get_upload_file_result() => NativeModule.CatchExceptions(static () =>
    {
        if (!ended.TryDequeue(out string? json)) return 0;
        byte[] text = Encoding.UTF8.GetBytes(json);
        nint record = Marshal.AllocHGlobal(sizeof(int) + sizeof(nint) + text.Length), start = record + sizeof(int) + sizeof(nint);
        *(int*)record = text.Length;
        *(nint*)(record + sizeof(int)) = start;
        Marshal.Copy(text, 0, start, text.Length);
        return record;
    });

    [UnmanagedCallersOnly] static void wenro_free_upload_file_result(nint record) => Marshal.FreeHGlobal(record);

    // ---- device data

    /// <summary>Values about the device.</summary>
    sealed class DeviceData
    {
        /// <summary>Values about the device that the game has set, by their keys.</summary>
        public readonly ConcurrentDictionary<string, string> Values = [];
    }

    static string? Known(nint key) => App.Current.Shared<DeviceData>().Values.GetValueOrDefault(NativeText.Read(key) ?? "");

    static int Learn(nint key, string value) => NativeModule.CatchExceptions(() =>
    {
        App.Current.Shared<DeviceData>().Values[NativeText.Read(key) ?? ""] = value;
        return NuvaError.SUCCESS;
    });

    [UnmanagedCallersOnly] static nint wenro_get_string_device_info(nint key) => NativeModule.CatchExceptions(() => NativeText.Allocate(Known(key)));
    [UnmanagedCallersOnly] static long wenro_get_long_device_info(nint key) =>
        NativeModule.CatchExceptions(() => long.TryParse(Known(key), CultureInfo.InvariantCulture, out long value) ? value : 0);
    [UnmanagedCallersOnly] static int wenro_get_bool_device_info(nint key) => NativeModule.CatchExceptions(() => Known(key) is null or "0" ? 0 : 1);
    [UnmanagedCallersOnly] static int wenro_set_string_device_info(nint key, nint value) => Learn(key, NativeText.Read(value) ?? "");
    [UnmanagedCallersOnly] static int wenro_set_long_device_info(nint key, long value) => Learn(key, value.ToString(CultureInfo.InvariantCulture));
    [UnmanagedCallersOnly] static int wenro_set_bool_device_info(nint key, int value) => Learn(key, value == 0 ? "0" : "1");
    [UnmanagedCallersOnly] static int wenro_set_user_agent_info(nint value) => NuvaError.SUCCESS;
}
