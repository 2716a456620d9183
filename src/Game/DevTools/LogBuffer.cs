namespace Vorlane;

/// <summary>Keeps the latest log messages, up to the given number. Any thread may add messages.</summary>
public sealed class LogBuffer(int capacity)
{
    readonly Queue<JournalEntry> entries = [];

    /// <summary>Increases with each message, so that a window knows when to draw again.</summary>
    public int Version { get; private set; }

    /// <summary>
    /// Adds a message, and removes the oldest one if the buffer is full. An exception that the buffer already contains isn't
    /// added again.
    /// </summary>
    public void Add(JournalEntry entry)
    {
        lock (entries)
        {
            if (entry.Severity == Severity.Exception && entries.Contains(entry)) return; // thrown in every frame, it would push out all others
            if (entries.Count == capacity) entries.Dequeue();
            entries.Enqueue(entry);
            Version++;
        }
    }

    /// <summary>Returns the messages, the oldest first.</summary>
    public JournalEntry[] ToArray()
    {
        lock (entries) return [.. entries];
    }
}
