namespace Vorlane.Engine;

/// <summary>
/// All drawables, sorted from back to front. Few of them change their position from frame to frame: only these are taken out,
/// sorted and inserted again.
/// </summary>
sealed class DrawingOrder
{
    /// <summary>
    /// A drawable with copies of the values that cameras check. They are stored side by side, so that most drawables needn't be
    /// accessed at all.
    /// </summary>
    public struct Entry : IComparable<Entry>
    {
        /// <summary>Sorting key: an entry with a higher one covers those with lower ones.</summary>
        public ulong Key;
        public Drawable Drawable;

        /// <summary>World area outside which nothing is drawn.</summary>
        public Rect Bounds;

        /// <summary>Index of the object's layer, which decides what cameras see it.</summary>
        public int Layer;

        /// <summary>The object's z in the world, for cameras in perspective.</summary>
        public float Depth;

        /// <summary>Orders entries from back to front.</summary>
        public readonly int CompareTo(Entry other) =>
            Key != other.Key ? Key.CompareTo(other.Key) : Drawable.CreationIndex.CompareTo(other.Drawable.CreationIndex);
    }

    readonly List<Drawable> newcomers = [];
    readonly List<Entry> moved = [];
    Entry[] entries = new Entry[256];
    int count;

    /// <summary>Everything that cameras may draw, from back to front, as it was at the last call of <see cref="UpdateOrder"/>.</summary>
    public ReadOnlySpan<Entry> Entries => entries.AsSpan(0, count);

    /// <summary>Adds a drawable, unless it is there already. Once it is disabled or destroyed, <see cref="UpdateOrder"/> removes it.</summary>
    public void Add(Drawable drawable)
    {
        if (drawable.IsListed) return;
        drawable.IsListed = true;
        newcomers.Add(drawable);
    }

    /// <summary>Removes, adds and sorts what has changed. Called before each frame is drawn.</summary>
    public void UpdateOrder()
    {
        TakeOut();
        foreach (var drawable in newcomers)
        {
            var entry = new Entry { Drawable = drawable };
            if (Refresh(ref entry)) moved.Add(entry);
            else drawable.IsListed = false;
        }
        newcomers.Clear();
        if (moved.Count == 0) return;
        moved.Sort();
        PutBack();
        moved.Clear();
    }

    // Returns false if the drawable doesn't belong in the list any more.
    static bool Refresh(ref Entry entry)
    {
        var drawable = entry.Drawable;
        if (!drawable.IsRunning || drawable.IsOnCanvas) return false;
        entry.Depth = drawable.Object.Depth;
        entry.Layer = drawable.Object.Layer;
        entry.Bounds = drawable.Bounds;
        entry.Key = drawable.SortingKey(entry.Depth);
        return true;
    }

    void TakeOut()
    {
        int kept = 0, start = 0; // start of the entries that move together
        for (int i = 0; i < count; i++)
        {
            ref var entry = ref entries[i];
            ulong key = entry.Key;
            bool isThere = Refresh(ref entry);
            if (isThere && entry.Key == key) continue;
            if (isThere) moved.Add(entry);
            else entry.Drawable.IsListed = false;
            kept = Shift(start, i, kept);
            start = i + 1;
        }
        kept = Shift(start, count, kept);
        entries.AsSpan(kept, count - kept).Clear();
        count = kept;
    }

    // Moves a block of entries and returns its new end.
    int Shift(int start, int end, int to)
    {
        if (start != to) Array.Copy(entries, start, entries, to, end - start);
        return to + end - start;
    }

    // Inserts the moved entries, beginning with the foremost, so that no entry is copied twice.
    void PutBack()
    {
        int end = count;
        count += moved.Count;
        if (count > entries.Length) Array.Resize(ref entries, count * 2);
        for (int next = moved.Count - 1; next >= 0; next--)
        {
            int start = ~entries.AsSpan(0, end).BinarySearch(moved[next]); // never found, because no two entries are equal
            Shift(start, end, start + next + 1);
            entries[start + next] = moved[next];
            end = start;
        }
    }
}
