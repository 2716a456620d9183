namespace Vorlane.Engine;

/// Which layers there are, whose colliders meet, and what covers what: a single record, the file tables/LayerTable.json.
public sealed class LayerTable : DataAsset
{
    /// Each layer with those it meets. It is enough that one side names the other.
    public Dictionary<string, string[]> Meets = [];

    /// Sorting layers with their heights.
    public Dictionary<string, sbyte> Drawn = [];
}

/// Up to 32 named layers. One that the table does not know gets its number when it is first named, and meets all.
public sealed class Layers
{
    const int MaxLayers = 32;

    readonly List<string> names = ["Default"];
    readonly uint[] collisionMasks = new uint[MaxLayers];
    readonly int declaredCount = MaxLayers;
    readonly Dictionary<string, SortingLayer> sortingLayers = [];

    internal Layers(LayerTable? table)
    {
        Array.Fill(collisionMasks, uint.MaxValue);
        if (table is null) return;
        foreach (var (name, height) in table.Drawn) sortingLayers[name] = new(height);
        foreach (string name in table.Meets.Keys) GetOrAdd(name);
        uint known = (uint)((1L << names.Count) - 1);
        for (int i = 0; i < names.Count; i++) collisionMasks[i] &= ~known;
        foreach (var (name, others) in table.Meets)
            foreach (string other in others) EnableCollisions(GetOrAdd(name), GetOrAdd(other));
        declaredCount = names.Count;
    }

    public IReadOnlyList<string> Names => names;
    public IReadOnlyDictionary<string, SortingLayer> SortingLayers => sortingLayers;

    /// False for a layer that the table does not know: in content most likely a slip of the pen.
    public bool IsDeclared(string name) => declaredCount == MaxLayers || names.IndexOf(name, 0, declaredCount) >= 0;

    public int GetOrAdd(string name)
    {
        int index = names.IndexOf(name);
        if (index >= 0) return index;
        if (names.Count == MaxLayers) throw new InvalidOperationException($"Layer '{name}' is one too many: there are {MaxLayers}.");
        names.Add(name);
        return names.Count - 1;
    }

    public uint Mask(params ReadOnlySpan<string> layers)
    {
        uint mask = 0;
        foreach (string name in layers) mask |= 1u << GetOrAdd(name);
        return mask;
    }

    /// The mask of the layers whose colliders those of this one meet.
    public uint CollisionMask(int layer) => collisionMasks[layer];

    void EnableCollisions(int a, int b)
    {
        collisionMasks[a] |= 1u << b;
        collisionMasks[b] |= 1u << a;
    }
}
