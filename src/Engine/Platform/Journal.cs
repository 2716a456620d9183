namespace Vorlane.Engine;

/// <summary>How serious a message of the journal is. An exception is one that was thrown and caught.</summary>
public enum Severity { Info, Warning, Error, Exception }

/// <summary>A message of the journal. For an exception, the text is "TypeName: message", and the stack trace is separate.</summary>
public readonly record struct JournalEntry(Severity Severity, string Text, string Trace = "");

/// <summary>The log of the game. It passes each message to the subscribers of Written and keeps none. Any thread may write.</summary>
public sealed class Journal
{
    [ThreadStatic] static bool telling; // true while this thread notifies listeners

    /// <summary>Raised for each message, on the thread that writes it. Messages that a subscriber writes while it is notified are dropped.</summary>
    public event Action<JournalEntry>? Written;

    public void Info(string text) => Write(new(Severity.Info, text));
    public void Warn(string text) => Write(new(Severity.Warning, text));
    public void Error(string text) => Write(new(Severity.Error, text));

    /// <summary>Writes an exception with its stack trace. Those that an AggregateException contains are written one by one.</summary>
    public void Exception(Exception exception)
    {
        if (exception is not AggregateException several)
            Write(new(Severity.Exception, $"{exception.GetType().Name}: {exception.Message}", exception.StackTrace ?? ""));
        else
            foreach (var inner in several.InnerExceptions) Exception(inner);
    }

    // Messages that a listener writes itself are dropped. If a listener throws, only the console reports it.
    void Write(JournalEntry entry)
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
