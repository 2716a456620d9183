namespace Vorlane;

/// What stands on one plane of the distance. It has no end: each stretch is thrown by dice of its own, so it always comes out the same.
sealed class Row(BackdropLayer layer, int seed)
{
    /// The first stretch: left of everything that is ever seen.
    const int Origin = -8;

    readonly List<Placed> found = [];
    int first = 1, last;

    bool IsComposed => layer.at.Length > 0;
    float Stretch => layer.every * (IsComposed ? 1 : 8);

    /// All that reaches into the part from left to right, the tall ones first, since they stand behind.
    public List<Placed> Between(float left, float right)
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

    /// Groups of a tall host and its smaller guests, then room to breathe.
    void Strew(int stretch)
    {
        var dice = new RandomSource((uint)(seed * 7919 + stretch));
        float clump = layer.clump, end = (stretch + 1) * Stretch;
        bool host = true;
        for (float x = stretch * Stretch + layer.every * dice.Unit; x < end;)
        {
            float rank = host ? dice.Range(.65f, 1) : dice.Range(0, 1 - .5f * clump);
            float height = float.Lerp(layer.height.X, layer.height.Y, rank);
            float foot = dice.Range(layer.foot.X, layer.foot.Y), own = dice.Range(1f, 90);
            found.Add(new(x, foot, height, rank, own, found.Count, own * 17 % 1 < .5f));
            host = dice.Chance(.4f);
            x += layer.every * (host ? 1 + 1.2f * clump * dice.Unit : 1 - .7f * clump * dice.Unit);
        }
    }

    /// At the places that the layer names. What stands on the right looks back to the middle.
    void Repeat(int stretch)
    {
        for (int i = 0; i < layer.at.Length; i++)
        {
            float x = layer.at[i], rank = 1 - i / MathF.Max(1, layer.at.Length - 1);
            float place = x + (stretch - MathF.Floor(x / layer.every)) * layer.every;
            found.Add(new(place, layer.foot.X, float.Lerp(layer.height.X, layer.height.Y, rank), rank, 7 + i * 11.3f, i, x > 0));
        }
    }
}
