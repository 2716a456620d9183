using System.Diagnostics;
using System.Globalization;

namespace Vorlane.Tests;

/// <summary>Tests that nothing is lost that had been saved before the process was killed while saving.</summary>
[Trait("Speed", "Slow")]
public sealed class KilledWhileSavingTests : IDisposable
{
    const int Kills = 200;

    readonly string folder = Directory.CreateTempSubdirectory("vorlane").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    [Fact]
    public void LastCompletedSaveLoadsAfterTheProcessWasKilled()
    {
        var random = new RandomSource(7);
        uint known = 0;
        for (int i = 0; i < Kills; i++)
        {
            uint reported = SaveAndKill(TimeSpan.FromMilliseconds(random.Range(0f, 60)));
            using var game = new TestGame(new Platform { Storage = new Storage(folder) });
            UserDataManager.Instance.LoadLocalOnly();
            var save = UserDataManager.Instance.GetUserInfo()!;
            Assert.True(save.Version >= Math.Max(reported, known),
                $"after kill {i} version {save.Version} was loaded, but {Math.Max(reported, known)} had been saved");
            Assert.Equal(Saver.Marks, save.StoryMarks.Count);
            known = save.Version;
        }
        Assert.True(known > Kills, "hardly anything was saved");
        Assert.Empty(Directory.EnumerateFiles(folder, "*.damaged", SearchOption.AllDirectories));
    }

    /// <summary>
    /// Starts a process that saves again and again, and kills it after this time. Returns the last version that it has reported as saved.
    /// </summary>
    uint SaveAndKill(TimeSpan after)
    {
        ProcessStartInfo start = new("dotnet", [typeof(Saver).Assembly.Location, folder]) { RedirectStandardOutput = true };
        start.Environment["TMPDIR"] = start.Environment["TMP"] = folder; // a killed process can't delete its temporary files
        using var saver = Process.Start(start)!;
        uint reported = uint.Parse(saver.StandardOutput.ReadLine()!, CultureInfo.InvariantCulture);
        Thread.Sleep(after);
        saver.Kill();
        while (saver.StandardOutput.ReadLine() is { Length: > 0 } line)
            if (line.EndsWith('.')) reported = uint.Parse(line[..^1], CultureInfo.InvariantCulture); // the last line may be incomplete
        saver.WaitForExit();
        return reported;
    }
}

/// <summary>Runs when these tests are started as a program: a game that only saves, and prints each version that it has saved.</summary>
static class Saver
{
    public const int Marks = 4000;

    static void Main(string[] arguments)
    {
        using var game = new TestGame(new Platform { Storage = new Storage(arguments[0]) });
        var data = UserDataManager.Instance;
        data.LoadLocalOnly();
        var save = data.GetUserInfo()!;
        while (save.StoryMarks.Count < Marks) save.StoryMarks.Add($"mark {save.StoryMarks.Count}");
        data.Save(true);
        game.App.Platform.Storage.WaitForWrites();
        Console.WriteLine(save.Version);
        while (true)
        {
            data.Save(true);
            game.App.Platform.Storage.WaitForWrites();
            Console.WriteLine($"{save.Version}.");
        }
    }
}
