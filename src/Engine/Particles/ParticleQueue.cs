namespace Vorlane.Engine;

/// <summary>The living particles, oldest first, in a ring buffer. It allocates only while it grows.</summary>
sealed class ParticleQueue
{
    Particle[] items = [];
    int first;

    public int Count { get; private set; }

    /// <summary>Returns a living particle. 0 is the oldest.</summary>
    public ref readonly Particle this[int index] => ref items[(first + index) % items.Length];

    /// <summary>Adds a particle as the newest one. Enlarges the buffer if it is full.</summary>
    public void Add(in Particle particle)
    {
        if (Count == items.Length) Grow();
        items[(first + Count++) % items.Length] = particle;
    }

    /// <summary>Removes particles that were emitted before this time, in seconds since the effect started.</summary>
    public void RemoveBornBefore(float time)
    {
        while (Count > 0 && items[first].EmittedAt < time) (first, Count) = ((first + 1) % items.Length, Count - 1);
    }

    /// <summary>
    /// Adds some seconds to the emission times of all particles. Called with a negative number when the effect's clock returns to
    /// 0, so that living particles keep their age.
    /// </summary>
    public void Shift(float time)
    {
        for (int i = 0; i < Count; i++)
        {
            ref var particle = ref items[(first + i) % items.Length];
            particle = particle with { EmittedAt = particle.EmittedAt + time };
        }
    }

    public void Clear() => (first, Count) = (0, 0);

    void Grow()
    {
        var larger = new Particle[Math.Max(16, items.Length * 2)];
        for (int i = 0; i < Count; i++) larger[i] = this[i];
        (items, first) = (larger, 0);
    }
}
