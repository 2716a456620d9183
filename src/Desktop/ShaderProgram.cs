using Silk.NET.OpenGL;

namespace Vorlane.Desktop;

/// A compiled shader and the values it asks for by name.
sealed unsafe class ShaderProgram
{
    /// Standard is what the shader's own text says, Now what was last sent: only changes are sent again.
    sealed record Uniform(string Name, int Place, UniformType Type, Vector4 Standard)
    {
        public Vector4 Now { get; set; } = Standard;
    }

    readonly GL gl;
    readonly uint id;
    readonly List<Uniform> uniforms = [];
    readonly List<string> textures = [];

    public ShaderProgram(GL gl, uint id)
    {
        (this.gl, this.id) = (gl, id);
        gl.UseProgram(id);
        int count = gl.GetProgram(id, ProgramPropertyARB.ActiveUniforms);
        for (uint i = 0; i < count; i++)
        {
            string name = gl.GetActiveUniform(id, i, out _, out var type);
            int place = gl.GetUniformLocation(id, name);
            if (type == UniformType.Sampler2DArray)
            {
                gl.Uniform1(place, textures.Count);
                textures.Add(name);
            }
            else uniforms.Add(new(name, place, type, Read(place)));
        }
    }

    /// What it calls its textures, in the order of their units. "picture" is the look's own.
    public IReadOnlyList<string> Textures => textures;

    Vector4 Read(int place)
    {
        Vector4 value = default;
        gl.GetUniform(id, (int)place, (float*)&value);
        return value;
    }

    /// The look's own values cover the shared ones, those the common ones, and these what the shader was written with.
    public void Use(in Look look, Values common, Vector4 view, Vector4? window)
    {
        gl.UseProgram(id);
        foreach (var uniform in uniforms)
        {
            var value = uniform.Name switch
            {
                "view" => view,
                "window" => window ?? uniform.Standard,
                "pictureSize" => look.Texture is { } picture ? new(picture.Width, picture.Height, 0, 0) : uniform.Standard,
                _ => Find(uniform.Name, look, common)?.Numbers ?? uniform.Standard,
            };
            if (value == uniform.Now) continue;
            uniform.Now = value;
            Send(uniform.Place, uniform.Type, value);
        }
    }

    public static Value? Find(string name, in Look look, Values common) =>
        look.Own?.Find(name) ?? look.Shared?.Find(name) ?? common.Find(name);

    /// As many of the four numbers as the shader asks for.
    void Send(int place, UniformType type, Vector4 value)
    {
        switch (type)
        {
            case UniformType.Int: gl.Uniform1(place, (int)value.X); break;
            case UniformType.Float: gl.Uniform1(place, value.X); break;
            case UniformType.FloatVec2: gl.Uniform2(place, value.X, value.Y); break;
            case UniformType.FloatVec3: gl.Uniform3(place, value.X, value.Y, value.Z); break;
            case UniformType.FloatVec4: gl.Uniform4(place, value); break;
        }
    }

    public void Delete() => gl.DeleteProgram(id);
}
