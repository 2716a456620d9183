using static Pello.AdapterResponses;
using static Pello.Nuva.DataConverter;

namespace Pello.Nuva;

/// <summary>Calls functions of a channel's plug-in by their names, with the mobile SDK.</summary>
public sealed class NuvaExtendService : IExtendService
{
    /// <summary>The only instance in this game, created when first used. Receives responses of the SDK from then on.</summary>
    public static NuvaExtendService Instance => App.Current.Shared<NuvaExtendService>();

    /// <summary>Raised when the plug-in of a channel sends a response to Invoke.</summary>
    public event OnResultHandler<PelloExtendResult>? ExtendRetEvents;

    public NuvaExtendService() =>
        NuvaExtend.ExtendRetEvent += ret =>
            Deliver("OnPelloExtendRet json= ", ConvertToPello(ret)!, "No callback for PelloExtendRetEvent !", ExtendRetEvents);

    public string Invoke(string channel, string extendMethodName, string paramsJson) => NuvaExtend.Invoke(channel, extendMethodName, paramsJson);
}
