using System.Reflection;

namespace Vorlane;

/// Reads all content, names every fault in it and keeps the schema for editors up to date.
public static class ContentCheck
{
    /// The program's exit code: 0 for sound content. Further assemblies may bring further readers.
    public static int Run(string folder, TextWriter output, params Assembly[] assemblies)
    {
        var library = new Library(folder, [typeof(ContentCheck).Assembly, .. assemblies]);
        using var app = new App(library);
        app.Journal.Written += entry => { if (entry.Severity == Severity.Warning) output.WriteLine(entry.Text); };
        Checker.CheckAll(library);
        SchemaWriter.Update(library);
        foreach (string line in library.Problems.Lines) output.WriteLine($"{Path.GetRelativePath(".", folder)}/{line}");
        int faults = library.Problems.Count;
        output.WriteLine(faults == 0 ? "All content is sound." : faults == 1 ? "1 fault." : $"{faults} faults.");
        return faults == 0 ? 0 : 1;
    }
}
