namespace Skarn.Nuva;

/// Those who want to hear one kind of answer. They may come and go on any thread.
sealed class NuvaEvent<T> where T : JsonSerializable, new()
{
    public event OnNuvaRetEventHandler<T>? Heard;

    public bool HasListeners => Heard is not null;

    public void Raise(T ret) => Heard?.Invoke(ret);

    /// An answer that nobody wants is not read, unless its faults count all the same. One that cannot be read is the caller's fault to
    /// handle, one of a listener is logged here.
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
