namespace Vorlane.Engine;

/// <summary>A value that a shader reads: either a texture, or up to four numbers. Those that the shader doesn't need are 0.</summary>
public readonly record struct ShaderValue(Vector4 Numbers, Texture? Texture = null);

/// <summary>Numbers, colours and textures that a shader reads by name.</summary>
public sealed class ShaderValues
{
    readonly List<(string Name, ShaderValue Value)> entries = [];

    /// <summary>
    /// Returns true if all values equal the defaults, for example after a flash has faded. The simpler shader "sprite" then gives
    /// the same result. False if there is a texture.
    /// </summary>
    internal bool MatchesDefaults(ShaderDefaults defaults)
    {
        foreach (var (name, value) in entries)
            if (value.Texture is not null || value.Numbers != defaults[name]) return false;
        return true;
    }

    /// <summary>Returns the number with this name, or 0 if it was never set. If the value has several numbers, returns the first.</summary>
    public float Get(string name) => GetVector(name).X;

    /// <summary>Returns up to four numbers, or zeros if they were never set.</summary>
    public Vector4 GetVector(string name) => Find(name)?.Numbers ?? default;

    /// <summary>Returns the value with this name, or null if it was never set.</summary>
    public ShaderValue? Find(string name)
    {
        foreach (var (known, value) in entries)
            if (known == name) return value;
        return null;
    }

    /// <summary>Sets a number.</summary>
    public void Set(string name, float value) => Put(name, new(new(value, 0, 0, 0)));

    /// <summary>Sets four numbers.</summary>
    public void Set(string name, Vector4 value) => Put(name, new(value));

    /// <summary>Sets a colour, as red, green, blue and alpha.</summary>
    public void Set(string name, Color value) => Put(name, new(new(value.R, value.G, value.B, value.A)));

    /// <summary>Sets a rectangle, as x, y, width and height.</summary>
    public void Set(string name, Rect value) => Put(name, new(new(value.X, value.Y, value.Width, value.Height)));

    /// <summary>Sets a texture.</summary>
    public void Set(string name, Texture value) => Put(name, new(default, value));

    /// <summary>Replaces all values by those of another instance.</summary>
    public void CopyFrom(ShaderValues other)
    {
        if (other == this) return;
        entries.Clear();
        entries.AddRange(other.entries);
    }

    /// <summary>Removes all values. The shader's defaults apply again.</summary>
    public void Clear() => entries.Clear();

    void Put(string name, ShaderValue value)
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
