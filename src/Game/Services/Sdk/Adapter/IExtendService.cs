namespace Pello;

/// Whatever else the plug-in of a channel can do.
public interface IExtendService
{
    event OnResultHandler<PelloExtendResult> ExtendRetEvents;

    string Invoke(string channel, string extendMethodName, string paramsJson);
}
