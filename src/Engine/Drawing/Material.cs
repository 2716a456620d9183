namespace Vorlane.Engine;

/// A shader of content/shaders/.
public sealed class Shader(string key) : Asset(key)
{
    public override string Folder => "shaders";
    protected override string Ending => ".glsl";
}

/// How things are drawn: a shader and the values it reads by name. All who use a material share it.
public sealed class Material : DataAsset
{
    public Shader Shader = new("effects");
    public Blend Blend;
    public Dictionary<string, float> Numbers = [];
    public Dictionary<string, Color> Colors = [];
    public Dictionary<string, float[]> Vectors = [];
    public Dictionary<string, Picture> Textures = [];

    /// Changes made here are seen on all that is drawn with it.
    public Values Values => field ??= Gather();

    Values Gather()
    {
        var values = new Values();
        foreach (var (name, number) in Numbers) values.Set(name, number);
        foreach (var (name, color) in Colors) values.Set(name, color);
        foreach (var (name, vector) in Vectors) values.Set(name, new Vector4([.. vector, 0, 0, 0, 0]));
        foreach (var (name, picture) in Textures) values.Set(name, App.Current.Stage.Pictures.Alone(picture));
        return values;
    }

    /// One of its own, to be changed without touching the others.
    public Material Copy()
    {
        var copy = new Material { Shader = Shader, Blend = Blend };
        copy.Values.Copy(Values);
        return copy;
    }
}
