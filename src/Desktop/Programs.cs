using Silk.NET.OpenGL;

namespace Vorlane.Desktop;

/// Where something is drawn: in a window outside of which nothing is seen, on a picture that is paper already.
[Flags]
enum Setting { InWindow = 1, OnPaper = 2 }

/// The shaders of content/shaders/, compiled when first used, for each setting by itself: most need not ask for any.
sealed class Programs(GL gl, string folder)
{
    readonly Dictionary<(string, Setting), ShaderProgram> programs = [];
    readonly HashSet<ShaderProgram> used = []; // since the scene began

    /// A shader that cannot be built is named once; from then on the plain one stands in for it.
    public ShaderProgram this[string name, Setting setting = 0]
    {
        get
        {
            if (!programs.TryGetValue((name, setting), out var program))
                programs[(name, setting)] = program = name == "sprite" ? Build(name, setting) : TryBuild(name, setting) ?? this["sprite", setting];
            used.Add(program);
            return program;
        }
    }

    /// Whoever draws with it goes on, also where its file is missing: it may be the last step of every picture.
    ShaderProgram? TryBuild(string name, Setting setting)
    {
        try
        {
            if (App.IsRunning && !App.Current.Stage.IsCovered())
                App.Current.Journal.Info($"Shader '{name}' is built while the player waits: see Shaders.Expect.");
            return Build(name, setting);
        }
        catch (Exception fault) when (App.IsRunning && fault is InvalidDataException or IOException)
        {
            App.Current.Journal.Fault(fault);
            return null;
        }
    }

    /// Each ground and each sky has its own, and drivers keep megabytes for it. Those of the scene that was left stay: the next is often much
    /// like it.
    public void SceneLeft()
    {
        used.Add(this["sprite"]);
        foreach (var (key, program) in programs)
            if (!used.Contains(program) && programs.Remove(key)) program.Delete();
        used.Clear();
    }

    /// The plain one stays as it was if it has become faulty: something must be able to say so.
    public void Reread()
    {
        var plain = this["sprite"];
        foreach (var program in programs.Values.Distinct())
            if (program != plain) program.Delete();
        programs.Clear();
        programs[("sprite", 0)] = plain;
        programs[("sprite", 0)] = Build("sprite");
    }

    /// Throws an InvalidDataException with the compiler's messages. What others are made of is built with nothing to do.
    public ShaderProgram Build(string name, Setting setting = 0)
    {
        uint built = gl.CreateProgram();
        uint vertex = Attach(built, ShaderType.VertexShader, Text("vertex") + CornersOf(name), "vertex");
        uint fragment = Attach(built, ShaderType.FragmentShader, TextFor(name, setting), name);
        gl.LinkProgram(built);
        Release(built, vertex);
        Release(built, fragment);
        if (gl.GetProgram(built, ProgramPropertyARB.LinkStatus) == 0) throw new InvalidDataException($"{name}.glsl: {gl.GetProgramInfoLog(built)}");
        return new ShaderProgram(gl, built);
    }

    /// A shader may say in a file of its own where the corners of its quads are.
    string CornersOf(string name) => File.Exists(PathOf("vertex-" + name)) ? Text("vertex-" + name) : "void main() { stand(); }";

    /// On paper the shader's own main is a step of another one.
    string TextFor(string name, Setting setting)
    {
        const string version = "#version 330 core\n", main = "void main()";
        const string laid = "\n#undef main\nvoid main() { drawn(); colour.rgb *= sheetHere(); }";
        bool isOnPaper = setting.HasFlag(Setting.OnPaper);
        string known = version + (setting.HasFlag(Setting.InWindow) ? "#define IN_WINDOW\n" : "") + Text("common")
            + (isOnPaper ? "\n#define main drawn" : "");
        string own = name == "common" ? "\n" : WithIncluded(Text(name));
        return known + own + (own.Contains(main, StringComparison.Ordinal) ? "" : main + " { }") + (isOnPaper ? laid : "");
    }

    /// A shader may begin with lines like #include "other". Lines are counted from its own first one.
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

    /// Once it is part of a program nobody needs it any more, nor what the driver keeps of it.
    void Release(uint built, uint shader)
    {
        gl.DetachShader(built, shader);
        gl.DeleteShader(shader);
    }
}
