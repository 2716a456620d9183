using static Pello.AdapterResponses;
using static Pello.Nuva.DataConverter;

namespace Pello.Nuva;

/// <summary>Implements the calls of channel plug-ins with the mobile SDK.</summary>
public sealed class NuvaExtendService : IExtendService
{
    public static NuvaExtendService Instance => App.Current.Shared<NuvaExtendService>();

    public event OnResultHandler<PelloExtendResult>? ExtendRetEvents;

    public NuvaExtendService() =>
        NuvaExtend.ExtendRetEvent += ret =>
            Deliver("OnPelloExtendRet json= ", ConvertToPello(ret)!, "No callback for PelloExtendRetEvent !", ExtendRetEvents);

    public string Invoke(string channel, string extendMethodName, string paramsJson) => NuvaExtend.Invoke(channel, extendMethodName, paramsJson);
}
