namespace Vorlane.Engine;

/// Up to 32 named layers, numbered as they are first named.
public sealed class Layers
{
    readonly List<string> names = ["Default"];

    public IReadOnlyList<string> Names => names;

    public int Of(string name)
    {
        int index = names.IndexOf(name);
        if (index >= 0) return index;
        if (names.Count == 32) throw new InvalidOperationException($"Layer '{name}' is one too many: there are 32.");
        names.Add(name);
        return names.Count - 1;
    }

    public uint Mask(params ReadOnlySpan<string> layers)
    {
        uint mask = 0;
        foreach (string name in layers) mask |= 1u << Of(name);
        return mask;
    }
}
