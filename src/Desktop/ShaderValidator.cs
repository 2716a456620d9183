using System.Globalization;
using System.Text.RegularExpressions;

namespace Vorlane.Desktop;

/// <summary>
/// Compiles every shader when the content is checked, in a hidden window. On a computer without OpenGL it logs a warning and
/// checks nothing.
/// </summary>
sealed partial class ShaderValidator : IContentChecker, IDisposable
{
    Window? window;
    ShaderCache? shaders;
    bool isDone;

    /// <summary>Returns true for the folder "shaders".</summary>
    public bool Reads(string kind) => kind == "shaders";

    /// <summary>
    /// Compiles the fragment shader in this file, and reports the compiler's errors. Skips files of vertex shaders: these are
    /// compiled together with the fragment shaders.
    /// </summary>
    public void Check(ContentFile file, ContentLibrary library)
    {
        string name = file.Key["shaders/".Length..];
        if (shaders is null && !isDone) Open(library);
        if (!isDone && !name.StartsWith("vertex", StringComparison.Ordinal)) Build(name, library.Problems);
    }

    void Open(ContentLibrary library)
    {
        try
        {
            window = new Window(16, 16, outOfSight: true);
            shaders = new ShaderCache(window.Gl, Path.Combine(library.Folder.Path, "shaders"));
            isDone = !Build("common", library.Problems); // an error there would be reported for every shader
        }
        catch (InvalidOperationException fault)
        {
            isDone = true;
            App.Current.Journal.Warn($"The shaders weren't checked, because this computer has no OpenGL: {fault.Message}");
        }
    }

    bool Build(string name, Problems problems)
    {
        try
        {
            shaders!.Build(name, name == "common" ? ShaderVariant.Clipped | ShaderVariant.OnPaper : 0);
            return true;
        }
        catch (InvalidDataException fault)
        {
            Report(fault.Message, problems);
            return false;
        }
    }

    // Reports the compiler's messages with their file and line. The message begins with "sprite.glsl: ". Then each line looks like
    // "0:12(5): error: …", "0(12) : error …" or "ERROR: 0:12: …", depending on the driver.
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

    /// <summary>Closes the hidden window.</summary>
    public void Dispose() => window?.Dispose();
}
