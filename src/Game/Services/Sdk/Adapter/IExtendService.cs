namespace Pello;

/// <summary>Calls further functions of a channel's plug-in by their names.</summary>
public interface IExtendService
{
    event OnResultHandler<PelloExtendResult> ExtendRetEvents;

    /// <summary>Calls a method of the channel's plug-in and returns its text. Another response may arrive later in ExtendRetEvents.</summary>
    string Invoke(string channel, string extendMethodName, string paramsJson);
}
