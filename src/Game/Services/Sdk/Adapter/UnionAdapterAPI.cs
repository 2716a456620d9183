using Pello.Nuva;
using static Pello.AdapterResponses;
using SdkStart = Skarn.Nuva.Nuva;

namespace Pello;

/// <summary>Gives access to the publisher's services, whatever SDK implements them.</summary>
public interface ISDKService
{
    /// <summary>
    /// Starts the SDK on the first call. Later calls do nothing. Don't also call Nuva.Init, which would start the SDK a second
    /// time.
    /// </summary>
    void Init();

    /// <summary>Returns true if the SDK logs everything, false if only errors. True unless SetDebug has changed it.</summary>
    bool IsDebug();

    /// <summary>Sets whether the SDK logs everything, or only errors. Has an effect only before Init.</summary>
    void SetDebug(bool isdebug);

    /// <summary>Returns the service that signs players in and out.</summary>
    IAccountService GetAccountService();

    /// <summary>Returns the service that shares content with friends, and finds and adds friends.</summary>
    IFriendService GetFriendService();

    /// <summary>Returns the service that calls methods of a channel's plug-in.</summary>
    IExtendService GetExtendService();

    /// <summary>Returns the service for breadcrumbs and crash reports.</summary>
    ICrashService GetCrashService();

    /// <summary>Returns the service that loads the publisher's announcements.</summary>
    INoticeService GetNoticeService();

    /// <summary>Returns the service for push messages and local notifications.</summary>
    IPushService GetPushService();

    /// <summary>Returns the service for analytics.</summary>
    IReportService GetReportService();

    /// <summary>Returns the service for links, other apps and the SDK's configuration.</summary>
    IToolsService GetToolsService();

    /// <summary>Returns the service that shows web pages.</summary>
    IWebViewService GetWebViewService();

    /// <summary>Does nothing: the mobile SDK has no such function.</summary>
    void UnInstall();

    /// <summary>Only logs that the mobile SDK doesn't support this.</summary>
    void UpdateSDK();

    /// <summary>Only logs that the mobile SDK doesn't support this.</summary>
    void SetDefaultUserStorage(string dir);

    /// <summary>Only logs that the mobile SDK doesn't support this.</summary>
    void SetDefaultSharedStorage(string dir);
}

/// <summary>Gives access to the publisher's services with the mobile SDK. A service receives no responses before it was requested here.</summary>
public sealed class SDKService : ISDKService
{
    bool initialized;

    /// <summary>The only instance, created when first used.</summary>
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

/// <summary>
/// Entry point to the publisher's services (accounts, friends, analytics…). Call Init first; only IsDebug and SetDebug work
/// before.
/// </summary>
public static class UnionAdapterAPI
{
    /// <summary>Holds the publisher's services.</summary>
    sealed class State
    {
        /// <summary>The publisher's services. Null until UnionAdapterAPI.Init is called.</summary>
        public ISDKService? Service;
    }

    static State state => App.Current.Shared<State>();

    /// <summary>The publisher's services. Throws if Init wasn't called before.</summary>
    public static ISDKService SdkService => state.Service ?? throw new InvalidOperationException("Call UnionAdapterAPI.Init first.");

    /// <summary>
    /// Makes the publisher's services available, and starts the SDK on the first call. Don't also call Nuva.Init, which would
    /// start the SDK a second time.
    /// </summary>
    public static void Init()
    {
        state.Service = SDKService.Instance;
        SdkService.Init();
    }

    /// <summary>Returns true if the SDK logs everything, false if only errors. True unless SetDebug has changed it. Works before Init.</summary>
    public static bool IsDebug() => SDKService.Instance.IsDebug();

    /// <summary>Sets whether the SDK logs everything, or only errors. Has an effect only before Init.</summary>
    public static void SetDebug(bool isdebug) => SDKService.Instance.SetDebug(isdebug);

    /// <summary>Returns the service that signs players in and out. Throws if Init wasn't called before.</summary>
    public static IAccountService GetAccountService() => SdkService.GetAccountService();

    /// <summary>Returns the service that shares content with friends, and finds and adds friends. Throws if Init wasn't called before.</summary>
    public static IFriendService GetFriendService() => SdkService.GetFriendService();

    /// <summary>Returns the service that calls methods of a channel's plug-in. Throws if Init wasn't called before.</summary>
    public static IExtendService GetExtendService() => SdkService.GetExtendService();

    /// <summary>Returns the service for breadcrumbs and crash reports. Throws if Init wasn't called before.</summary>
    public static ICrashService GetCrashService() => SdkService.GetCrashService();

    /// <summary>Returns the service that loads the publisher's announcements. Throws if Init wasn't called before.</summary>
    public static INoticeService GetNoticeService() => SdkService.GetNoticeService();

    /// <summary>Returns the service for push messages and local notifications. Throws if Init wasn't called before.</summary>
    public static IPushService GetPushService() => SdkService.GetPushService();

    /// <summary>Returns the service for analytics. Throws if Init wasn't called before.</summary>
    public static IReportService GetReportService() => SdkService.GetReportService();

    /// <summary>Returns the service for links, other apps and the SDK's configuration. Throws if Init wasn't called before.</summary>
    public static IToolsService GetToolsService() => SdkService.GetToolsService();

    /// <summary>Returns the service that shows web pages. Throws if Init wasn't called before.</summary>
    public static IWebViewService GetWebViewService() => SdkService.GetWebViewService();

    /// <summary>Does nothing: the mobile SDK has no such function. Throws if Init wasn't called before.</summary>
    public static void UnInstall() => SdkService.UnInstall();

    /// <summary>Only logs that the mobile SDK doesn't support this. Throws if Init wasn't called before.</summary>
    public static void UpdateSDK() => SdkService.UpdateSDK();

    /// <summary>Only logs that the mobile SDK doesn't support this. Throws if Init wasn't called before.</summary>
    public static void SetDefaultUserStorage(string dir) => SdkService.SetDefaultUserStorage(dir);

    /// <summary>Only logs that the mobile SDK doesn't support this. Throws if Init wasn't called before.</summary>
    public static void SetDefaultSharedStorage(string dir) => SdkService.SetDefaultSharedStorage(dir);
}
