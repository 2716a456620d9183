using System.Runtime.CompilerServices;
using Vorlane.Desktop;

namespace Vorlane.Tests;

[Collection(RealWindow.Name)]
public sealed class CheckTests
{
    /// The files in Faulty/ say behind //! what is wrong with each line.
    [Fact]
    public void EveryMistakeIsNamedWithItsFileAndLine()
    {
        string folder = Path.Combine(Here(), "Faulty");
        var library = new Library(folder, typeof(CheckTests).Assembly);
        using var app = new App(library);
        Checker.CheckAll(library);
        var expected = library.Folder.Files.SelectMany(file => File.ReadLines(Path.Combine(folder, file.Name)).SelectMany((line, i) =>
            line.Split("//! ").Skip(1).Select(message => $"{file.Name}({i + 1}): {message.TrimEnd()}")));
        string missed = string.Join("\n", expected.Except(library.Problems.Lines)), unforeseen = string.Join("\n", library.Problems.Lines.Except(expected));
        Assert.True(missed + unforeseen == "", $"Not found:\n{missed}\nNot expected:\n{unforeseen}");
    }

    [Fact]
    public void TheGamesOwnContentIsSound()
    {
        var library = new Library(ContentFolder.Locate(), typeof(Run).Assembly, typeof(GlRenderer).Assembly);
        using var app = new App(library);
        Checker.CheckAll(library);
        Assert.Empty(library.Problems.Lines);
    }

    static string Here([CallerFilePath] string file = "") => Path.GetDirectoryName(file)!;
}
