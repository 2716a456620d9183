using System.Globalization;
using System.Text.RegularExpressions;

namespace Vorlane.Desktop;

/// Compiles every shader for the checker, out of sight. On a machine without OpenGL it says so and lets them pass.
sealed partial class ShaderReader : IContentReader, IDisposable
{
    Window? window;
    Programs? programs;
    bool isDone;

    public bool Reads(string kind) => kind == "shaders";

    public void Check(ContentFile file, Library library)
    {
        string name = file.Key["shaders/".Length..];
        if (programs is null && !isDone) Open(library);
        if (!isDone && !name.StartsWith("vertex", StringComparison.Ordinal)) Build(name, library.Problems);
    }

    void Open(Library library)
    {
        try
        {
            window = new Window(16, 16, outOfSight: true);
            programs = new Programs(window.Gl, Path.Combine(library.Folder.Path, "shaders"));
            isDone = !Build("common", library.Problems); // a fault there would show up in all
        }
        catch (InvalidOperationException fault)
        {
            isDone = true;
            App.Current.Journal.Warn($"Shaders are not checked, this machine has no OpenGL: {fault.Message}");
        }
    }

    bool Build(string name, Problems problems)
    {
        try
        {
            programs!.Build(name, name == "common" ? Setting.InWindow | Setting.OnPaper : 0);
            return true;
        }
        catch (InvalidDataException fault)
        {
            Report(fault.Message, problems);
            return false;
        }
    }

    /// "sprite.glsl: " and the compiler's lines: "0:12(5): error: …", "0(12) : error …" or "ERROR: 0:12: …", as the driver likes it.
    static void Report(string message, Problems problems)
    {
        int colon = message.IndexOf(": ", StringComparison.Ordinal);
        foreach (string line in message[(colon + 2)..].Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            string number = LineNumber().Match(line).Groups[1].Value;
            problems.Add("shaders/" + message[..colon], number == "" ? 1 : int.Parse(number, CultureInfo.InvariantCulture), line.Trim());
        }
    }

    [GeneratedRegex(@"\b0[:(](\d+)")]
    private static partial Regex LineNumber();

    public void Dispose() => window?.Dispose();
}
