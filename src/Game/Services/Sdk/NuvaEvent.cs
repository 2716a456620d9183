namespace Skarn.Nuva;

/// <summary>An event for one type of response. Handlers can be added and removed on any thread.</summary>
sealed class NuvaEvent<T> where T : JsonSerializable, new()
{
    public event OnNuvaRetEventHandler<T>? Heard;

    public bool HasListeners => Heard is not null;

    public void Raise(T ret) => Heard?.Invoke(ret);

    /// <summary>
    /// Logs a response, decodes it and raises the event. Without handlers, logs the complaint instead and decodes only if
    /// isReadAnyway is true. Throws if the JSON can't be decoded. Exceptions of handlers are logged.
    /// </summary>
    public void Answer(string line, string? json, string complaint, bool isReadAnyway = false)
    {
        NuvaLog.LogAnswer(line, json);
        var (listeners, ret) = (Heard, new T());
        if (listeners is not null || isReadAnyway) ret.Fill(json);
        if (listeners is null) NuvaLog.LogError(complaint);
        else NuvaLog.Guard(() =>
        {
            listeners(ret);
            return "";
        });
    }
}
