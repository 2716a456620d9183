namespace Vorlane;

/// <summary>Keeps the latest messages of the journal. Any thread may add messages.</summary>
public sealed class LogBuffer(int most)
{
    readonly Queue<Entry> entries = [];

    /// <summary>Increases with each message.</summary>
    public int Version { get; private set; }

    public void Add(Entry entry)
    {
        lock (entries)
        {
            if (entry.Severity == Severity.Exception && entries.Contains(entry)) return; // thrown in every frame, it would push out all others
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
