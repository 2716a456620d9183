namespace Pello;

/// <summary>Calls functions of the SDK's plug-in for a channel (an outside service such as a chat app) by their names.</summary>
public interface IExtendService
{
    /// <summary>Raised when the plug-in of a channel sends a response to Invoke.</summary>
    event OnResultHandler<PelloExtendResult> ExtendRetEvents;

    /// <summary>
    /// Calls a method of a channel's plug-in by its name, and returns the method's result as text. channel: one of NuvaChannel.
    /// paramsJson: the method's arguments. A further response can arrive in ExtendRetEvents. On a desktop the result is empty,
    /// and the response is NOT_SUPPORT.
    /// </summary>
    string Invoke(string channel, string extendMethodName, string paramsJson);
}
