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
    const int Most = 32;

    readonly List<string> names = ["Default"];
    readonly uint[] meets = new uint[Most];
    readonly int planned = Most;
    readonly Dictionary<string, SortingLayer> drawn = [];

    internal Layers(LayerTable? table)
    {
        Array.Fill(meets, uint.MaxValue);
        if (table is null) return;
        foreach (var (name, height) in table.Drawn) drawn[name] = new(height);
        foreach (string name in table.Meets.Keys) Of(name);
        uint known = (uint)((1L << names.Count) - 1);
        for (int i = 0; i < names.Count; i++) meets[i] &= ~known;
        foreach (var (name, others) in table.Meets)
            foreach (string other in others) Meet(Of(name), Of(other));
        planned = names.Count;
    }

    public IReadOnlyList<string> Names => names;
    public IReadOnlyDictionary<string, SortingLayer> Drawn => drawn;

    /// False for a layer that the table does not know: in content most likely a slip of the pen.
    public bool IsPlanned(string name) => planned == Most || names.IndexOf(name, 0, planned) >= 0;

    public int Of(string name)
    {
        int index = names.IndexOf(name);
        if (index >= 0) return index;
        if (names.Count == Most) throw new InvalidOperationException($"Layer '{name}' is one too many: there are {Most}.");
        names.Add(name);
        return names.Count - 1;
    }

    public uint Mask(params ReadOnlySpan<string> layers)
    {
        uint mask = 0;
        foreach (string name in layers) mask |= 1u << Of(name);
        return mask;
    }

    /// The mask of the layers whose colliders those of this one meet.
    public uint MetBy(int layer) => meets[layer];

    void Meet(int a, int b)
    {
        meets[a] |= 1u << b;
        meets[b] |= 1u << a;
    }
}
