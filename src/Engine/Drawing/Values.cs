namespace Vorlane.Engine;

/// Numbers, colours and textures that a shader reads by name.
public sealed class Values
{
    readonly List<(string Name, Vector4 Value, Texture? Texture)> entries = [];

    /// Changes whenever a value does, so that a renderer need not send the same ones again.
    public int Version { get; private set; }

    public IReadOnlyList<(string Name, Vector4 Value, Texture? Texture)> Entries => entries;

    /// A value that was never set reads 0.
    public float Get(string name) => GetVector(name).X;

    public Vector4 GetVector(string name)
    {
        int index = IndexOf(name);
        return index < 0 ? default : entries[index].Value;
    }

    public void Set(string name, float value) => Put(name, new(value, 0, 0, 0), null);
    public void Set(string name, Vector4 value) => Put(name, value, null);
    public void Set(string name, Color value) => Put(name, new(value.R, value.G, value.B, value.A), null);
    public void Set(string name, Texture value) => Put(name, default, value);

    public void Clear()
    {
        entries.Clear();
        Version++;
    }

    void Put(string name, Vector4 value, Texture? texture)
    {
        int index = IndexOf(name);
        if (index < 0) entries.Add((name, value, texture));
        else if (entries[index].Value == value && entries[index].Texture == texture) return;
        else entries[index] = (name, value, texture);
        Version++;
    }

    int IndexOf(string name)
    {
        for (int i = 0; i < entries.Count; i++)
            if (entries[i].Name == name) return i;
        return -1;
    }
}
