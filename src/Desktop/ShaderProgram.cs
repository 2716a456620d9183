using Silk.NET.OpenGL;

namespace Vorlane.Desktop;

/// <summary>A compiled shader, with the names of the values and textures that it reads.</summary>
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
            int location = gl.GetUniformLocation(id, name);
            if (type == UniformType.Sampler2DArray)
            {
                gl.Uniform1(location, textures.Count);
                textures.Add(name);
            }
            else uniforms.Add(new(name, location, type, Read(location)));
        }
    }

    /// <summary>
    /// Names of the textures that the shader reads, in the order of their texture units. "picture" is the texture of the quads
    /// themselves.
    /// </summary>
    public IReadOnlyList<string> Textures => textures;

    Vector4 Read(int location)
    {
        Vector4 value = default;
        gl.GetUniform(id, (int)location, (float*)&value);
        return value;
    }

    /// <summary>
    /// Activates the shader and sends its values. Those of the state override <paramref name="globalValues"/>. view: x, y, width
    /// and height of the area that is drawn. <paramref name="clipEdges"/>: heights at which quads are cut off, below (X) and
    /// above (Y), and the distance over which they fade out there (Z). Null if nothing is cut off.
    /// </summary>
    public void Use(in RenderState state, ShaderValues globalValues, Vector4 view, Vector4? clipEdges)
    {
        gl.UseProgram(id);
        foreach (var uniform in uniforms)
        {
            var value = uniform.Name switch
            {
                "view" => view,
                "window" => clipEdges ?? uniform.Standard,
                "pictureSize" => state.Texture is { } texture ? new(texture.Width, texture.Height, 0, 0) : uniform.Standard,
                _ => Find(uniform.Name, state, globalValues)?.Numbers ?? uniform.Standard,
            };
            if (value == uniform.LastValue) continue;
            uniform.LastValue = value;
            Send(uniform.Place, uniform.Type, value);
        }
    }

    /// <summary>
    /// Returns the value with this name, or null if it isn't set. The state's OwnValues override its SharedValues, and these
    /// override <paramref name="globalValues"/>.
    /// </summary>
    public static ShaderValue? Find(string name, in RenderState state, ShaderValues globalValues) =>
        state.OwnValues?.Find(name) ?? state.SharedValues?.Find(name) ?? globalValues.Find(name);

    // Sends as many of the four numbers as the shader declares.
    void Send(int location, UniformType type, Vector4 value)
    {
        switch (type)
        {
            case UniformType.Int: gl.Uniform1(location, (int)value.X); break;
            case UniformType.Float: gl.Uniform1(location, value.X); break;
            case UniformType.FloatVec2: gl.Uniform2(location, value.X, value.Y); break;
            case UniformType.FloatVec3: gl.Uniform3(location, value.X, value.Y, value.Z); break;
            case UniformType.FloatVec4: gl.Uniform4(location, value); break;
        }
    }

    /// <summary>Deletes the shader from the graphics card.</summary>
    public void Delete() => gl.DeleteProgram(id);
}
