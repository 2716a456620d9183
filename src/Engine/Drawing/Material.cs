namespace Vorlane.Engine;

/// <summary>Refers to a shader in content/shaders/ by its name.</summary>
public sealed class Shader(string key) : Asset(key)
{
    public override string Folder => "shaders";
    protected override string Extension => ".glsl";
}

/// <summary>
/// A shader, a blend mode and the values that the shader reads by name. Shared by all drawables that name the same material.
/// </summary>
public sealed class Material : DataAsset
{
    /// <summary>The shader that draws with these values.</summary>
    public Shader Shader = new("effects");

    /// <summary>How colours are combined with those behind them.</summary>
    public Blend Blend;

    /// <summary>Values of one number for the shader, by their names in it.</summary>
    public Dictionary<string, float> Numbers = [];

    /// <summary>Colours for the shader, by their names in it.</summary>
    public Dictionary<string, Color> Colors = [];

    /// <summary>Values of two to four numbers for the shader, by their names in it.</summary>
    public Dictionary<string, float[]> Vectors = [];

    /// <summary>Images for the shader, by their names in it. Each repeats beyond its borders.</summary>
    public Dictionary<string, ImageAsset> Textures = [];

    /// <summary>The values that the shader reads. Changes affect everything that is drawn with this material.</summary>
    public ShaderValues Values => field ??= Gather();

    ShaderValues Gather()
    {
        var values = new ShaderValues();
        foreach (var (name, number) in Numbers) values.Set(name, number);
        foreach (var (name, color) in Colors) values.Set(name, color);
        foreach (var (name, vector) in Vectors) values.Set(name, new Vector4([.. vector, 0, 0, 0, 0]));
        foreach (var (name, image) in Textures) values.Set(name, App.Current.Graphics.Atlas.GetRepeatingTexture(image));
        return values;
    }

    /// <summary>Returns a copy that can be changed without affecting the original's users.</summary>
    public Material Copy()
    {
        var copy = new Material { Shader = Shader, Blend = Blend };
        copy.Values.Copy(Values);
        return copy;
    }
}
