namespace Vorlane.Engine;

/// What a shader reads under one name: up to four numbers, or a texture.
public readonly record struct Value(Vector4 Numbers, Texture? Texture = null);

/// Numbers, colours and textures that a shader reads by name.
public sealed class Values
{
    readonly List<(string Name, Value Value)> entries = [];

    /// True once a flash is over and all else is back to what a shader starts from: then a plain one does as well.
    internal bool AreBackAt(StartValues start)
    {
        foreach (var (name, value) in entries)
            if (value.Texture is not null || value.Numbers != start[name]) return false;
        return true;
    }

    /// A value that was never set reads 0.
    public float Get(string name) => GetVector(name).X;
    public Vector4 GetVector(string name) => Find(name)?.Numbers ?? default;

    public Value? Find(string name)
    {
        foreach (var (known, value) in entries)
            if (known == name) return value;
        return null;
    }

    public void Set(string name, float value) => Put(name, new(new(value, 0, 0, 0)));
    public void Set(string name, Vector4 value) => Put(name, new(value));
    public void Set(string name, Color value) => Put(name, new(new(value.R, value.G, value.B, value.A)));
    public void Set(string name, Area value) => Put(name, new(new(value.X, value.Y, value.Width, value.Height)));
    public void Set(string name, Texture value) => Put(name, new(default, value));

    /// The same values as the other has now, and no more.
    public void Copy(Values other)
    {
        if (other == this) return;
        entries.Clear();
        entries.AddRange(other.entries);
    }

    public void Clear() => entries.Clear();

    void Put(string name, Value value)
    {
        for (int i = 0; i < entries.Count; i++)
        {
            if (entries[i].Name != name) continue;
            entries[i] = (name, value);
            return;
        }
        entries.Add((name, value));
    }
}
