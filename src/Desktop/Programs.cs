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

    /// Throws an InvalidDataException with the compiler's messages. What others are made of is built with nothing to do.
    public ShaderProgram Build(string name)
    {
        uint built = gl.CreateProgram();
        Attach(built, ShaderType.VertexShader, Text("vertex"), "vertex");
        string text = name == "common" ? Text(name) : Text("common") + WithIncluded(Text(name));
        Attach(built, ShaderType.FragmentShader, text.Contains("void main()", StringComparison.Ordinal) ? text : text + "void main() { }", name);
        gl.LinkProgram(built);
        if (gl.GetProgram(built, ProgramPropertyARB.LinkStatus) == 0) throw new InvalidDataException($"{name}.glsl: {gl.GetProgramInfoLog(built)}");
        return new ShaderProgram(gl, built);
    }

    /// A shader may begin with #include "other". Lines are counted from its own first one.
    string WithIncluded(string text)
    {
        const string include = "#include \"";
        if (!text.StartsWith(include, StringComparison.Ordinal)) return "\n#line 1\n" + text;
        int end = text.IndexOf('"', include.Length);
        return Text(text[include.Length..end]) + "\n#line 1\n" + text[(end + 1)..];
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
