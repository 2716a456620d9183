namespace Skarn.Nuva;

/// <summary>An event for one type of response of the SDK. Handlers can be added and removed on any thread.</summary>
sealed class NuvaEvent<T> where T : JsonSerializable, new()
{
    /// <summary>Raised with each decoded response.</summary>
    public event OnNuvaRetEventHandler<T>? Received;

    public bool HasHandlers => Received is not null;

    /// <summary>Raises the event with a response that is decoded already.</summary>
    public void Raise(T ret) => Received?.Invoke(ret);

    /// <summary>
    /// Logs a response after logPrefix, decodes it and raises the event. Without handlers, logs errorWithoutHandlers instead, and
    /// decodes only if alwaysDecodes is true. Throws if the JSON can't be decoded. Exceptions of handlers are logged.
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
