namespace Pello;

/// <summary>Calls further functions of a channel's plug-in by their names.</summary>
public interface IExtendService
{
    /// <summary>Raised when a method that was called by Invoke sends its response later.</summary>
    event OnResultHandler<PelloExtendResult> ExtendRetEvents;

    /// <summary>
    /// Calls a method of the channel's plug-in and returns its text. Another response may arrive later in ExtendRetEvents. On a
    /// desktop the text is empty and the response NOT_SUPPORT.
    /// </summary>
    string Invoke(string channel, string extendMethodName, string paramsJson);
}
