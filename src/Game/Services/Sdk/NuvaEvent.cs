namespace Skarn.Nuva;

/// <summary>Holds the handlers for one type of response of the SDK, and calls them. Handlers can be added and removed on any thread.</summary>
sealed class NuvaEvent<T> where T : JsonSerializable, new()
{
    /// <summary>Raised with each response, after it was decoded.</summary>
    public event OnNuvaRetEventHandler<T>? Received;

    /// <summary>True if Received has handlers.</summary>
    public bool HasHandlers => Received is not null;

    /// <summary>Raises Received with a response that is decoded already. Doesn't catch exceptions of handlers.</summary>
    public void Raise(T ret) => Received?.Invoke(ret);

    /// <summary>
    /// Decodes a response (json) and raises Received with it. logPrefix: begins the response's line in the log.
    /// errorWithoutHandlers: logged as an error if Received has no handlers. alwaysDecodes: true to decode the response even
    /// then.
    /// </summary>
    public void Receive(string logPrefix, string? json, string errorWithoutHandlers, bool alwaysDecodes = false)
    {
        NuvaLog.LogResponse(logPrefix, json);
        var (listeners, ret) = (Received, new T());
        if (listeners is not null || alwaysDecodes) ret.Fill(json);
        if (listeners is null) NuvaLog.LogError(errorWithoutHandlers);
        else NuvaLog.Guard(() =>
        {
            listeners(ret);
            return "";
        });
    }
}
