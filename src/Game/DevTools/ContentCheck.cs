using System.Reflection;

namespace Vorlane;

/// <summary>Checks all content for "./play check": reads it, lists its faults, and updates the schema for text editors.</summary>
public static class ContentCheck
{
    /// <summary>
    /// Checks the content in a folder, writes its faults to output, and updates the schema for text editors. Returns the
    /// program's exit code: 0, or 1 if there are faults. assemblies: further assemblies with classes that content can use.
    /// </summary>
    public static int Run(string folder, TextWriter output, params Assembly[] assemblies)
    {
        var library = new ContentLibrary(folder, [typeof(ContentCheck).Assembly, .. assemblies]);
        using var app = new App(library);
        app.Journal.Written += entry => { if (entry.Severity == Severity.Warning) output.WriteLine(entry.Text); };
        ContentChecker.CheckAll(library);
        SchemaWriter.Update(library);
        foreach (string line in library.Problems.Lines) output.WriteLine($"{Path.GetRelativePath(".", folder)}/{line}");
        int faults = library.Problems.Count;
        output.WriteLine(faults == 0 ? "The content has no errors." : faults == 1 ? "1 error." : $"{faults} errors.");
        return faults == 0 ? 0 : 1;
    }
}
