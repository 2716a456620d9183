namespace Pello;

/// <summary>Calls functions of the SDK's plug-in for a channel (an outside service such as a chat app) by their names.</summary>
public interface IExtendService
{
    /// <summary>Raised when the plug-in of a channel sends a response to Invoke.</summary>
    event OnResultHandler<PelloExtendResult> ExtendRetEvents;

    /// <summary>
    /// Calls a method of the plug-in for a channel (one of NuvaChannel) by its name, and returns the text that it gives. Another
    /// response may arrive later in ExtendRetEvents. On a desktop the text is empty and the response NOT_SUPPORT.
    /// </summary>
    string Invoke(string channel, string extendMethodName, string paramsJson);
}
