namespace Vorlane;

/// The last messages of the journal. Any thread may add one.
public sealed class LogBuffer(int most)
{
    readonly Queue<Entry> entries = [];

    /// Grows with each message.
    public int Version { get; private set; }

    public void Add(Entry entry)
    {
        lock (entries)
        {
            if (entry.Severity == Severity.Exception && entries.Contains(entry)) return; // thrown in every frame it would push out all others
            if (entries.Count == most) entries.Dequeue();
            entries.Enqueue(entry);
            Version++;
        }
    }

    public Entry[] ToArray()
    {
        lock (entries) return [.. entries];
    }
}
