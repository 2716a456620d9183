namespace Vorlane.Engine;

/// <summary>Refers to a shader in content/shaders/ by its name.</summary>
public sealed class Shader(string key) : Asset(key)
{
    /// <summary>The folder "shaders".</summary>
    public override string Folder => "shaders";

    /// <summary>Always ".glsl".</summary>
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

    /// <summary>Initial numbers for the shader, by their names in the shader. To change one while the game runs, use Values.</summary>
    public Dictionary<string, float> Numbers = [];

    /// <summary>Initial colours for the shader, by their names in the shader. To change one while the game runs, use Values.</summary>
    public Dictionary<string, Color> Colors = [];

    /// <summary>
    /// Initial vectors of two to four numbers for the shader, by their names in the shader. To change one while the game runs,
    /// use Values.
    /// </summary>
    public Dictionary<string, float[]> Vectors = [];

    /// <summary>
    /// Initial images for the shader, by their names in the shader. Each repeats beyond its borders. To change one while the game
    /// runs, use Values.
    /// </summary>
    public Dictionary<string, ImageAsset> Textures = [];

    /// <summary>
    /// The values that the shader reads, collected from the other fields when this is first read. Changes affect everything that
    /// is drawn with this material.
    /// </summary>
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

    /// <summary>
    /// Returns a new material with the same shader, blend mode and <see cref="Values"/>. Changes to it don't affect what is drawn
    /// with this one.
    /// </summary>
    public Material Copy()
    {
        var copy = new Material { Shader = Shader, Blend = Blend };
        copy.Values.CopyFrom(Values);
        return copy;
    }
}
