using Silk.NET.OpenGL;

namespace Vorlane.Desktop;

/// <summary>A compiled shader, and the values that it reads by name.</summary>
sealed unsafe class ShaderProgram
{
    /// <summary>A number, vector or colour that the shader reads by name. Standard is its default in the shader's text.</summary>
    sealed record Uniform(string Name, int Place, UniformType Type, Vector4 Standard)
    {
        /// <summary>The value that was sent last. Only changes are sent.</summary>
        public Vector4 LastValue { get; set; } = Standard;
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

    /// <summary>
    /// Names of the textures that the shader reads, in the order of their texture units. "picture" is the texture of the quads
    /// themselves.
    /// </summary>
    public IReadOnlyList<string> Textures => textures;

    Vector4 Read(int place)
    {
        Vector4 value = default;
        gl.GetUniform(id, (int)place, (float*)&value);
        return value;
    }

    /// <summary>
    /// Activates the shader and sends its values. If a name is set more than once, the state's own values come first, then its
    /// shared ones, then the common ones. What isn't set has the shader's default.
    /// </summary>
    public void Use(in RenderState state, ShaderValues common, Vector4 view, Vector4? window)
    {
        gl.UseProgram(id);
        foreach (var uniform in uniforms)
        {
            var value = uniform.Name switch
            {
                "view" => view,
                "window" => window ?? uniform.Standard,
                "pictureSize" => state.Texture is { } texture ? new(texture.Width, texture.Height, 0, 0) : uniform.Standard,
                _ => Find(uniform.Name, state, common)?.Numbers ?? uniform.Standard,
            };
            if (value == uniform.LastValue) continue;
            uniform.LastValue = value;
            Send(uniform.Place, uniform.Type, value);
        }
    }

    /// <summary>
    /// Returns the value with this name, or null if it isn't set. The state's own values come first, then its shared ones, then
    /// the common ones.
    /// </summary>
    public static ShaderValue? Find(string name, in RenderState state, ShaderValues common) =>
        state.OwnValues?.Find(name) ?? state.SharedValues?.Find(name) ?? common.Find(name);

    // Sends as many of the four numbers as the shader declares.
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

    /// <summary>Deletes the shader from the graphics card.</summary>
    public void Delete() => gl.DeleteProgram(id);
}
