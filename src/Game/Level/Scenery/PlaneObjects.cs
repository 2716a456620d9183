namespace Vorlane;

/// <summary>
/// Decides where the objects on one plane (parallax layer) of the background stand, such as mountains. The row of objects has no
/// end. With the same seed, they always stand in the same places.
/// </summary>
sealed class PlaneObjects(BackdropLayer layer, int seed)
{
    // Index of the first section. It is to the left of everything that ever comes into view.
    const int Origin = -8;

    readonly List<PlacedObject> found = [];
    int first = 1, last;

    bool IsComposed => layer.at.Length > 0;
    float Stretch => layer.every * (IsComposed ? 1 : 8);

    /// <summary>
    /// Returns all objects that extend into this range of x coordinates, the tallest first. The next call overwrites the returned
    /// list.
    /// </summary>
    public List<PlacedObject> Between(float left, float right)
    {
        int from = (int)MathF.Floor((left - layer.Reach) / Stretch), to = (int)MathF.Floor((right + layer.Reach) / Stretch);
        if ((from, to) == (first, last)) return found;
        (first, last) = (from, to);
        found.Clear();
        int before = 0;
        for (int stretch = Math.Min(from, Origin); stretch <= to; stretch++)
        {
            if (stretch == from) before = found.Count;
            if (IsComposed) Repeat(stretch);
            else Strew(stretch);
        }
        found.RemoveRange(0, before);
        found.Sort(static (a, b) => a.Height != b.Height ? b.Height.CompareTo(a.Height) : a.X.CompareTo(b.X));
        return found;
    }

    // Random groups of a tall object and smaller ones beside it, with gaps between the groups.
    void Strew(int stretch)
    {
        var random = new RandomSource((uint)(seed * 7919 + stretch));
        float clump = layer.clump, end = (stretch + 1) * Stretch;
        bool host = true;
        for (float x = stretch * Stretch + layer.every * random.Unit; x < end;)
        {
            float rank = host ? random.Range(.65f, 1) : random.Range(0, 1 - .5f * clump);
            float height = float.Lerp(layer.height.X, layer.height.Y, rank);
            float foot = random.Range(layer.foot.X, layer.foot.Y), own = random.Range(1f, 90);
            found.Add(new(x, foot, height, rank, own, found.Count, own * 17 % 1 < .5f));
            host = random.Chance(.4f);
            x += layer.every * (host ? 1 + 1.2f * clump * random.Unit : 1 - .7f * clump * random.Unit);
        }
    }

    // Objects at the positions that the layer names. Those on the right are mirrored, so that they face the middle.
    void Repeat(int stretch)
    {
        for (int i = 0; i < layer.at.Length; i++)
        {
            float x = layer.at[i], rank = 1 - i / MathF.Max(1, layer.at.Length - 1);
            float position = x + (stretch - MathF.Floor(x / layer.every)) * layer.every;
            found.Add(new(position, layer.foot.X, float.Lerp(layer.height.X, layer.height.Y, rank), rank, 7 + i * 11.3f, i, x > 0));
        }
    }
}
