using Silk.NET.OpenGL;

namespace Vorlane.Desktop;

/// The shaders of content/shaders/, compiled when first used.
sealed class Programs(GL gl, string folder)
{
    readonly Dictionary<string, ShaderProgram> programs = [];

    /// A shader that cannot be built is named once; from then on the plain one stands in for it.
    public ShaderProgram this[string name]
    {
        get
        {
            if (programs.TryGetValue(name, out var program)) return program;
            if (name != "sprite") programs[name] = this["sprite"];
            return programs[name] = Build(name);
        }
    }

    /// The plain one stays as it was if it has become faulty: something must be able to say so.
    public void Reread()
    {
        var plain = this["sprite"];
        foreach (var program in programs.Values.Distinct())
            if (program != plain) program.Delete();
        programs.Clear();
        programs["sprite"] = plain;
        programs["sprite"] = Build("sprite");
    }

    /// Throws an InvalidDataException with the compiler's messages. "common" builds what all of them begin with.
    public ShaderProgram Build(string name)
    {
        uint built = gl.CreateProgram();
        Attach(built, ShaderType.VertexShader, Text("vertex"), "vertex");
        Attach(built, ShaderType.FragmentShader, Text("common") + (name == "common" ? "void main() { }" : "\n#line 1\n" + Text(name)), name);
        gl.LinkProgram(built);
        if (gl.GetProgram(built, ProgramPropertyARB.LinkStatus) == 0) throw new InvalidDataException($"{name}.glsl: {gl.GetProgramInfoLog(built)}");
        return new ShaderProgram(gl, built);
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
