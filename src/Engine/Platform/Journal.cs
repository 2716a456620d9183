namespace Vorlane.Engine;

public enum Severity { Info, Warning, Error, Exception }

/// One message: for an exception the text is "TypeName: message", and the stack trace stands apart.
public readonly record struct Entry(Severity Severity, string Text, string Trace = "");

/// What the game says of itself. Any thread may write; who listens must not mind being called from it.
public sealed class Journal
{
    [ThreadStatic] static bool telling;

    public event Action<Entry>? Written;

    public void Info(string text) => Write(new(Severity.Info, text));
    public void Warn(string text) => Write(new(Severity.Warning, text));
    public void Error(string text) => Write(new(Severity.Error, text));

    /// Several that came together are told one by one.
    public void Fault(Exception fault)
    {
        if (fault is not AggregateException several)
            Write(new(Severity.Exception, $"{fault.GetType().Name}: {fault.Message}", fault.StackTrace ?? ""));
        else
            foreach (var one in several.InnerExceptions) Fault(one);
    }

    /// A listener that writes or fails itself is not told of it.
    void Write(Entry entry)
    {
        if (telling) return;
        telling = true;
        try
        {
            Written?.Invoke(entry);
        }
        catch (Exception fault)
        {
            Console.Error.WriteLine($"A listener of the journal failed: {fault}");
        }
        finally
        {
            telling = false;
        }
    }
}
