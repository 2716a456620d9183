using System.Runtime.InteropServices;
using Skarn.Nuva.Local;

namespace Wenro.Local;

/// Stands in for the module of the data service, under its names. Events become lines in a file of the data folder; there is no cloud,
/// and nothing is known of the machine.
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

    static int Note(int source, nint name, nint data, int length, bool isBinary) => NativeModule.Guard(() =>
    {
        var info = new CustomInfo();
        bool isMap = !isBinary && info.Decode(new ReadOnlySpan<byte>((void*)data, length).ToArray());
        string what = isMap ? NuvaJson.WithoutSecrets(NuvaJson.Write(info.KVInfo)) : $"{length} bytes";
        LocalLog.Write("Reports", $"{source} {NativeText.Read(name)} {what}");
        return 0;
    });

    [UnmanagedCallersOnly] static void wenro_report_login() { }
    [UnmanagedCallersOnly] static void wenro_report_loginV2() { }
    [UnmanagedCallersOnly] static void wenro_report_apple_asa_event() { }

    // ---- files

    [UnmanagedCallersOnly] static void wenro_upload_file() { }
    [UnmanagedCallersOnly] static int wenro_upload_file_to_cloud() => NuvaError.NOT_SUPPORT;
    [UnmanagedCallersOnly] static int wenro_upload_binary_to_cloud() => NuvaError.NOT_SUPPORT;
    [UnmanagedCallersOnly] static nint wenro_get_upload_file_result() => 0;
    [UnmanagedCallersOnly] static void wenro_free_upload_file_result() { }

    // ---- the machine

    [UnmanagedCallersOnly] static nint wenro_get_string_device_info() => 0;
    [UnmanagedCallersOnly] static long wenro_get_long_device_info() => 0;
    [UnmanagedCallersOnly] static int wenro_get_bool_device_info() => 0;
    [UnmanagedCallersOnly] static int wenro_set_string_device_info() => NuvaError.NOT_SUPPORT;
    [UnmanagedCallersOnly] static int wenro_set_long_device_info() => NuvaError.NOT_SUPPORT;
    [UnmanagedCallersOnly] static int wenro_set_bool_device_info() => NuvaError.NOT_SUPPORT;
    [UnmanagedCallersOnly] static int wenro_set_user_agent_info() => NuvaError.NOT_SUPPORT;
}
