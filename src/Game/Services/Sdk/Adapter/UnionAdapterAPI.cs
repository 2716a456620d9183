using Pello.Nuva;
using static Pello.Delivery;
using SdkStart = Skarn.Nuva.Nuva;

namespace Pello;

/// <summary>Gives access to the publisher's services, whatever SDK implements them.</summary>
public interface ISDKService
{
    void Init();
    bool IsDebug();
    void SetDebug(bool isdebug);
    IAccountService GetAccountService();
    IFriendService GetFriendService();
    IExtendService GetExtendService();
    ICrashService GetCrashService();
    INoticeService GetNoticeService();
    IPushService GetPushService();
    IReportService GetReportService();
    IToolsService GetToolsService();
    IWebViewService GetWebViewService();
    void UnInstall();
    void UpdateSDK();
    void SetDefaultUserStorage(string dir);
    void SetDefaultSharedStorage(string dir);
}

/// <summary>Implements the publisher's services with the mobile SDK. Each service receives responses from its first use on.</summary>
public sealed class SDKService : ISDKService
{
    bool initialized;

    public static SDKService Instance => App.Current.Shared<SDKService>();

    public void Init()
    {
        if (initialized) return;
        initialized = true;
        SdkStart.Start();
    }

    public bool IsDebug() => SdkStart.isDebug;
    public void SetDebug(bool isdebug) => SdkStart.isDebug = isdebug;

    public IAccountService GetAccountService() => NuvaAccountService.Instance;
    public IFriendService GetFriendService() => NuvaFriendService.Instance;
    public IExtendService GetExtendService() => NuvaExtendService.Instance;
    public ICrashService GetCrashService() => NuvaCrashService.Instance;
    public INoticeService GetNoticeService() => NuvaNoticeService.Instance;
    public IPushService GetPushService() => NuvaPushService.Instance;
    public IReportService GetReportService() => NuvaReportService.Instance;
    public IToolsService GetToolsService() => NuvaToolsService.Instance;
    public IWebViewService GetWebViewService() => NuvaWebViewService.Instance;

    public void UnInstall() { }
    public void UpdateSDK() => ReportUnsupported();
    public void SetDefaultUserStorage(string dir) => ReportUnsupported();
    public void SetDefaultSharedStorage(string dir) => ReportUnsupported();
}

/// <summary>Entry point to the publisher's services. Call Init first; only the debug switch works without.</summary>
public static class UnionAdapterAPI
{
    sealed class State { public ISDKService? Service; }

    static State state => App.Current.Shared<State>();

    /// <summary>Throws if Init wasn't called before.</summary>
    public static ISDKService SdkService => state.Service ?? throw new InvalidOperationException("UnionAdapterAPI.Init comes first.");

    public static void Init()
    {
        state.Service = SDKService.Instance;
        SdkService.Init();
    }

    public static bool IsDebug() => SDKService.Instance.IsDebug();
    public static void SetDebug(bool isdebug) => SDKService.Instance.SetDebug(isdebug);

    public static IAccountService GetAccountService() => SdkService.GetAccountService();
    public static IFriendService GetFriendService() => SdkService.GetFriendService();
    public static IExtendService GetExtendService() => SdkService.GetExtendService();
    public static ICrashService GetCrashService() => SdkService.GetCrashService();
    public static INoticeService GetNoticeService() => SdkService.GetNoticeService();
    public static IPushService GetPushService() => SdkService.GetPushService();
    public static IReportService GetReportService() => SdkService.GetReportService();
    public static IToolsService GetToolsService() => SdkService.GetToolsService();
    public static IWebViewService GetWebViewService() => SdkService.GetWebViewService();

    /// <summary>Does nothing with the mobile SDK.</summary>
    public static void UnInstall() => SdkService.UnInstall();

    /// <summary>Not supported by the mobile SDK. Only logs that.</summary>
    public static void UpdateSDK() => SdkService.UpdateSDK();

    /// <summary>Not supported by the mobile SDK. Only logs that.</summary>
    public static void SetDefaultUserStorage(string dir) => SdkService.SetDefaultUserStorage(dir);

    /// <summary>Not supported by the mobile SDK. Only logs that.</summary>
    public static void SetDefaultSharedStorage(string dir) => SdkService.SetDefaultSharedStorage(dir);
}
