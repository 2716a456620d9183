namespace Vorlane.Engine;

/// <summary>Two colliders that may touch each other.</summary>
readonly record struct ColliderPair(Collider A, Collider B);

/// <summary>
/// Finds pairs of colliders whose bounds overlap, by keeping all active colliders sorted along the x axis. layers: says which
/// layers collide.
/// </summary>
sealed class BroadPhase(Layers layers)
{
    record struct Entry(Rect Bounds, Collider Collider);

    Entry[] entries = new Entry[64];

    /// <summary>Number of colliders in the list. Those that were disabled since the last search still count.</summary>
    public int Count { get; private set; }

    /// <summary>Returns a collider by its position in the list, which changes from search to search.</summary>
    public Collider this[int index] => entries[index].Collider;

    /// <summary>Adds an enabled collider, unless it is in the list already.</summary>
    public void Add(Collider collider)
    {
        if (collider.IsListed) return;
        if (Count == entries.Length) Array.Resize(ref entries, Count * 2);
        entries[Count++] = new Entry(default, collider);
        collider.IsListed = true;
    }

    /// <summary>Fills the list with all pairs whose layers collide and whose bounds overlap now.</summary>
    public void FindOverlapping(List<ColliderPair> pairs)
    {
        Refresh(seconds: 0);
        Find(pairs, solidOnly: false);
    }

    /// <summary>
    /// Fills the list with the pairs of solid colliders that may touch within the given time, at their present velocities.
    /// </summary>
    public void FindSolid(List<ColliderPair> pairs, float seconds)
    {
        Refresh(seconds);
        Find(pairs, solidOnly: true);
    }

    void Refresh(float seconds)
    {
        RemoveInactive();
        RefreshBounds(seconds);
        Sort();
    }

    void Find(List<ColliderPair> pairs, bool solidOnly)
    {
        pairs.Clear();
        for (int i = 0; i < Count; i++)
        {
            ref var left = ref entries[i];
            if (solidOnly && left.Collider.IsTrigger) continue;
            float end = left.Bounds.X + left.Bounds.Width;
            uint mask = layers.CollisionMask(left.Collider.Object.Layer);
            for (int j = i + 1; j < Count && entries[j].Bounds.X <= end; j++)
            {
                ref var right = ref entries[j];
                if (!left.Bounds.Overlaps(right.Bounds) || (solidOnly && right.Collider.IsTrigger)) continue;
                if ((mask >> right.Collider.Object.Layer & 1) != 0) pairs.Add(new(left.Collider, right.Collider));
            }
        }
    }

    void RemoveInactive()
    {
        int kept = 0;
        for (int i = 0; i < Count; i++)
        {
            var collider = entries[i].Collider;
            collider.IsListed = collider.IsActive;
            if (collider.IsListed) entries[kept++] = entries[i];
        }
        Array.Clear(entries, kept, Count - kept);
        Count = kept;
    }

    void RefreshBounds(float seconds)
    {
        for (int i = 0; i < Count; i++)
        {
            var collider = entries[i].Collider;
            var bounds = collider.Bounds;
            if (seconds > 0 && collider.Body is { } body)
            {
                var movement = body.Velocity * seconds;
                bounds = Rect.FromCorners(Vector2.Min(bounds.Min, bounds.Min + movement), Vector2.Max(bounds.Max, bounds.Max + movement));
            }
            entries[i].Bounds = bounds.Inflate(PhysicsWorld.ContactMargin);
        }
    }

    void Sort()
    {
        for (int i = 1; i < Count; i++)
        {
            var entry = entries[i];
            int index = i;
            for (; index > 0 && entries[index - 1].Bounds.X > entry.Bounds.X; index--) entries[index] = entries[index - 1];
            entries[index] = entry;
        }
    }
}
