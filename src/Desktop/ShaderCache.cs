using Silk.NET.OpenGL;

namespace Vorlane.Desktop;

/// <summary>
/// Additions that a shader can be compiled with. They can be combined. Clipped: quads fade out at the upper and lower edge of a
/// clipped area. OnPaper: colours are multiplied by the texture of the paper.
/// </summary>
[Flags]
enum ShaderVariant { Clipped = 1, OnPaper = 2 }

/// <summary>
/// Compiles the shaders of content/shaders/ when they are first used, and keeps them. Each <see cref="ShaderVariant"/> of a
/// shader is compiled separately.
/// </summary>
sealed class ShaderCache(GL gl, string folder)
{
    readonly Dictionary<(string, ShaderVariant), ShaderProgram> programs = [];
    readonly HashSet<ShaderProgram> used = []; // since the scene began

    /// <summary>
    /// The shader with this name, in this variant. Compiled when it is first read. If it is faulty, the error is logged once, and
    /// the "sprite" shader is returned from then on.
    /// </summary>
    public ShaderProgram this[string name, ShaderVariant setting = 0]
    {
        get
        {
            if (!programs.TryGetValue((name, setting), out var program))
                programs[(name, setting)] = program = name == "sprite" ? Build(name, setting) : TryBuild(name, setting) ?? this["sprite", setting];
            used.Add(program);
            return program;
        }
    }

    // Returns null if the shader is faulty or missing. The game goes on, because even the last step of every frame may depend on
    // this shader.
    ShaderProgram? TryBuild(string name, ShaderVariant variant)
    {
        try
        {
            if (App.IsRunning && !App.Current.Graphics.IsLoadingScreenUp())
                App.Current.Journal.Info($"Shader '{name}' is compiled during gameplay: register it with SceneRenderer.ShaderWarmup.Add.");
            return Build(name, variant);
        }
        catch (Exception fault) when (App.IsRunning && fault is InvalidDataException or IOException)
        {
            App.Current.Journal.Exception(fault);
            return null;
        }
    }

    /// <summary>
    /// Called when a scene is left. Deletes the shaders that this scene hasn't used, because drivers keep megabytes for each. The
    /// others stay, because the next scene often needs them, too.
    /// </summary>
    public void OnSceneLeft()
    {
        used.Add(this["sprite"]);
        foreach (var (key, program) in programs)
            if (!used.Contains(program) && programs.Remove(key)) program.Delete();
        used.Clear();
    }

    /// <summary>
    /// Deletes all shaders. They are compiled again from their files when they are next used. If the "sprite" shader has become
    /// faulty, this throws, and its old version stays.
    /// </summary>
    public void Reload()
    {
        var plain = this["sprite"];
        foreach (var program in programs.Values.Distinct())
            if (program != plain) program.Delete();
        programs.Clear();
        programs[("sprite", 0)] = plain;
        programs[("sprite", 0)] = Build("sprite");
    }

    /// <summary>
    /// Compiles the shader with this name and returns it, without adding it to the cache. If the shader is faulty, throws an
    /// InvalidDataException with the compiler's messages.
    /// </summary>
    public ShaderProgram Build(string name, ShaderVariant variant = 0)
    {
        uint built = gl.CreateProgram();
        uint vertex = Attach(built, ShaderType.VertexShader, Text("vertex") + CornersOf(name), "vertex");
        uint fragment = Attach(built, ShaderType.FragmentShader, TextFor(name, variant), name);
        gl.LinkProgram(built);
        Release(built, vertex);
        Release(built, fragment);
        if (gl.GetProgram(built, ProgramPropertyARB.LinkStatus) == 0) throw new InvalidDataException($"{name}.glsl: {gl.GetProgramInfoLog(built)}");
        return new ShaderProgram(gl, built);
    }

    // Returns the code that positions a quad's corners: from the file vertex-NAME.glsl if the shader has one.
    string CornersOf(string name) => File.Exists(PathOf("vertex-" + name)) ? Text("vertex-" + name) : "void main() { stand(); }";

    // Returns the complete fragment shader. In the variant for paper the shader's main is renamed, and called by another one.
    string TextFor(string name, ShaderVariant variant)
    {
        const string version = "#version 330 core\n", main = "void main()";
        const string paperMain = "\n#undef main\nvoid main() { drawn(); colour.rgb *= sheetHere(); }";
        bool isOnPaper = variant.HasFlag(ShaderVariant.OnPaper);
        string header = version + (variant.HasFlag(ShaderVariant.Clipped) ? "#define IN_WINDOW\n" : "") + Text("common")
            + (isOnPaper ? "\n#define main drawn" : "");
        string own = name == "common" ? "\n" : WithIncluded(Text(name));
        return header + own + (own.Contains(main, StringComparison.Ordinal) ? "" : main + " { }") + (isOnPaper ? paperMain : "");
    }

    // Replaces lines like #include "other" at the beginning of a shader. Line numbers in error messages still count from the
    // shader's own first line.
    string WithIncluded(string text, int line = 1)
    {
        const string include = "#include \"";
        if (!text.StartsWith(include, StringComparison.Ordinal)) return $"\n#line {line}\n{text}";
        int end = text.IndexOf('"', include.Length);
        string own = text[(end + 1)..];
        return WithIncluded(Text(text[include.Length..end])) + (own.StartsWith('\n') ? WithIncluded(own[1..], line + 1) : own);
    }

    string PathOf(string file) => Path.Combine(folder, file + ".glsl");
    string Text(string file) => File.ReadAllText(PathOf(file));

    uint Attach(uint built, ShaderType type, string text, string name)
    {
        uint shader = gl.CreateShader(type);
        gl.ShaderSource(shader, text);
        gl.CompileShader(shader);
        if (gl.GetShader(shader, ShaderParameterName.CompileStatus) == 0)
            throw new InvalidDataException($"{name}.glsl: {gl.GetShaderInfoLog(shader)}");
        gl.AttachShader(built, shader);
        return shader;
    }

    // A linked program no longer needs its shader objects, nor what the driver keeps for them.
    void Release(uint built, uint shader)
    {
        gl.DetachShader(built, shader);
        gl.DeleteShader(shader);
    }
}
