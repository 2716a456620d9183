using Silk.NET.OpenGL;

namespace Vorlane.Desktop;

/// The shaders of content/shaders/, compiled when first used.
sealed class Programs(GL gl, string folder)
{
    readonly Dictionary<string, uint> programs = [];
    readonly Dictionary<(uint Program, string Name), (int Place, UniformType Type)> uniforms = []; // asking the driver each time makes garbage
    uint program;

    public void Use(string name)
    {
        if (!programs.TryGetValue(name, out program)) programs[name] = program = Build(name);
        gl.UseProgram(program);
    }

    /// As many of the four numbers as the shader asks for.
    public void Set(string name, Vector4 value)
    {
        var (place, type) = Find(name);
        switch (type)
        {
            case UniformType.Float: gl.Uniform1(place, value.X); break;
            case UniformType.FloatVec2: gl.Uniform2(place, value.X, value.Y); break;
            case UniformType.FloatVec3: gl.Uniform3(place, value.X, value.Y, value.Z); break;
            case UniformType.FloatVec4: gl.Uniform4(place, value); break;
        }
    }

    (int Place, UniformType Type) Find(string name)
    {
        if (uniforms.TryGetValue((program, name), out var found)) return found;
        int place = gl.GetUniformLocation(program, name);
        var type = default(UniformType);
        for (uint i = 0; place >= 0 && i < gl.GetProgram(program, ProgramPropertyARB.ActiveUniforms); i++)
            if (gl.GetActiveUniform(program, i, out _, out var its) == name) type = its;
        return uniforms[(program, name)] = (place, type);
    }

    uint Build(string name)
    {
        uint built = gl.CreateProgram();
        Attach(built, ShaderType.VertexShader, Text("vertex"), "vertex");
        Attach(built, ShaderType.FragmentShader, Text("common") + "\n#line 1\n" + Text(name), name);
        gl.LinkProgram(built);
        if (gl.GetProgram(built, ProgramPropertyARB.LinkStatus) == 0) throw new InvalidDataException($"{name}.glsl: {gl.GetProgramInfoLog(built)}");
        return built;
    }

    string Text(string file) => File.ReadAllText(Path.Combine(folder, file + ".glsl"));

    void Attach(uint built, ShaderType type, string text, string name)
    {
        uint shader = gl.CreateShader(type);
        gl.ShaderSource(shader, text);
        gl.CompileShader(shader);
        if (gl.GetShader(shader, ShaderParameterName.CompileStatus) == 0) throw new InvalidDataException($"{name}.glsl: {gl.GetShaderInfoLog(shader)}");
        gl.AttachShader(built, shader);
    }
}
