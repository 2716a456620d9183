namespace Vorlane.Engine;

/// <summary>The layers of colliders and the sorting layers of drawables, read from tables/LayerTable.json.</summary>
public sealed class LayerTable : DataAsset
{
    /// <summary>For each layer, the layers that it collides with. It is enough to write each pair once.</summary>
    public Dictionary<string, string[]> Meets = [];

    /// <summary>The height of each sorting layer. Drawables on higher layers cover those on lower ones.</summary>
    public Dictionary<string, sbyte> Drawn = [];
}

/// <summary>
/// The named layers of scene objects, up to 32, and which of them collide. A layer that the table doesn't contain is added when
/// it is first used, and collides with all others.
/// </summary>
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
        uint declared = (uint)((1L << names.Count) - 1);
        for (int i = 0; i < names.Count; i++) collisionMasks[i] &= ~declared;
        foreach (var (name, others) in table.Meets)
            foreach (string other in others) EnableCollisions(GetOrAdd(name), GetOrAdd(other));
        declaredCount = names.Count;
    }

    /// <summary>Names of all layers. The position of a name is the index of its layer.</summary>
    public IReadOnlyList<string> Names => names;

    /// <summary>
    /// The sorting layers by name, which decide what drawables cover others. They have nothing to do with the layers in
    /// <see cref="Names"/>.
    /// </summary>
    public IReadOnlyDictionary<string, SortingLayer> SortingLayers => sortingLayers;

    /// <summary>False if the table doesn't contain the layer, which is probably a typing error. Always true without a table.</summary>
    public bool IsDeclared(string name) => declaredCount == MaxLayers || names.IndexOf(name, 0, declaredCount) >= 0;

    /// <summary>Returns the index of the layer. Adds the layer if it is new. Throws if there are 32 already.</summary>
    public int GetOrAdd(string name)
    {
        int index = names.IndexOf(name);
        if (index >= 0) return index;
        if (names.Count == MaxLayers) throw new InvalidOperationException($"Layer '{name}' can't be added: there are {MaxLayers} layers already.");
        names.Add(name);
        return names.Count - 1;
    }

    /// <summary>Returns a mask with one bit for each of these layers. Adds layers that are new.</summary>
    public uint Mask(params ReadOnlySpan<string> layers)
    {
        uint mask = 0;
        foreach (string name in layers) mask |= 1u << GetOrAdd(name);
        return mask;
    }

    /// <summary>Returns the mask of all layers that this layer collides with. The layer is given by its index.</summary>
    public uint CollisionMask(int layer) => collisionMasks[layer];

    void EnableCollisions(int a, int b)
    {
        collisionMasks[a] |= 1u << b;
        collisionMasks[b] |= 1u << a;
    }
}
