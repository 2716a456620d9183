namespace Vorlane.Engine;

/// Living particles, the oldest first. It grows until it is large enough and makes no garbage from then on.
sealed class ParticleQueue
{
    Particle[] items = [];
    int first;

    public int Count { get; private set; }

    public ref readonly Particle this[int index] => ref items[(first + index) % items.Length];

    public void Add(in Particle particle)
    {
        if (Count == items.Length) Grow();
        items[(first + Count++) % items.Length] = particle;
    }

    public void RemoveBornBefore(float time)
    {
        while (Count > 0 && items[first].Born < time) (first, Count) = ((first + 1) % items.Length, Count - 1);
    }

    /// For a clock that was set anew.
    public void Shift(float time)
    {
        for (int i = 0; i < Count; i++)
        {
            ref var particle = ref items[(first + i) % items.Length];
            particle = particle with { Born = particle.Born + time };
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
