using System.Diagnostics;
using Vorlane.Desktop;

namespace Vorlane.Tests;

/// <summary>Tests the whole program, started with arguments as on the command line, but without a window.</summary>
public sealed class RunTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("vorlane").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    string Play(string name, params string[] arguments) => Play(new NullRenderer(), name, arguments);

    string Play(IRenderer renderer, string name, params string[] arguments)
    {
        string trace = Path.Combine(folder, name);
        using (var run = new GameSession(LaunchOptions.Parse([.. arguments, "--trace", trace]), new Platform { Renderer = renderer }))
            while (!run.IsOver) run.RunFrame();
        return File.ReadAllText(trace);
    }

    [Fact]
    public void EqualSeedAndInputGiveEqualTraces()
    {
        string input = Path.Combine(folder, "input"), again = Path.Combine(folder, "again");
        File.WriteAllText(input, "10 press 0.2 0.3\n12 move 0.4 0.31\n40 release 0.4 0.31\n50 key F3\n");
        string first = Play("first", "--frames", "700", "--seed", "5", "--input", input, "--record", again);
        Assert.Equal(first, Play("second", "--frames", "700", "--seed", "5", "--input", again));
        Assert.NotEqual(first, Play("third", "--frames", "700", "--seed", "6", "--input", input));
        Assert.Equal(File.ReadAllText(input), File.ReadAllText(again));
    }

    // The replay is drawn, and the recorded fight wasn't. Traces have a line with a checksum for each beat.
    [Fact]
    public void RecordedFightReplaysIdentically()
    {
        string input = Path.Combine(folder, "fight"), first = Path.Combine(folder, "first");
        string[] level = ["--level", "1_Guide:3", "--frames", "2400"];
        using (var run = new GameSession(LaunchOptions.Parse([.. level, "--record", input, "--trace", first]), new Platform()))
        {
            var bot = new Bot(run.App, seed: 3);
            while (!run.IsOver)
            {
                bot.Frame();
                run.RunFrame();
            }
        }
        Assert.Equal(File.ReadAllText(first), Play(new NullRenderer { IsHeadless = false }, "second", [.. level, "--input", input]));
        Assert.True(File.ReadLines(first).Count() > 8);
    }

    // If the home folder was new, earlier versions stored the data in the working directory.
    [Theory]
    [InlineData(false), InlineData(true)]
    public void UserDataIsStoredInAnEmptyHomeFolder(bool hasSomeFromBefore)
    {
        if (OperatingSystem.IsWindows()) return; // there a home folder always contains the folder for data
        string home = Directory.CreateDirectory(Path.Combine(folder, "home")).FullName, former = Path.Combine(folder, "Vorlane");
        if (hasSomeFromBefore) File.WriteAllText(Path.Combine(Directory.CreateDirectory(former).FullName, "Preferences.json"), "{}");
        ProcessStartInfo start = new("dotnet", [typeof(GameLoop).Assembly.Location, "--headless", "--frames", "3"]) { WorkingDirectory = folder };
        start.Environment["HOME"] = home;
        start.Environment.Remove("XDG_DATA_HOME");
        using (var program = Process.Start(start)!) program.WaitForExit();
        Assert.Equal(hasSomeFromBefore ? 0 : 1, Directory.GetFiles(home, "Preferences.json", SearchOption.AllDirectories).Length);
        Assert.Equal(hasSomeFromBefore, Directory.Exists(former));
    }

    [Theory]
    [InlineData("--frames", "--frames needs a value.")]
    [InlineData("--frames ten", "--frames takes a whole number, not 'ten'.")]
    [InlineData("--fames 10", "There is no argument '--fames'.")]
    [InlineData("--level 1_Guide:x", "--level takes a whole number, not 'x'.")]
    [InlineData("--data ", "--data needs a folder.")]
    [InlineData("--size 1280", "--size takes WIDTHxHEIGHT, up to 8192, not '1280'.")]
    [InlineData("--size 100000x100000", "--size takes WIDTHxHEIGHT, up to 8192, not '100000x100000'.")]
    public void InvalidArgumentsAreReported(string line, string message) =>
        Assert.Equal(message, Assert.Throws<FormatException>(() => LaunchOptions.Parse(line.Split(' '))).Message);

    [Theory]
    [InlineData("1 press .5 .5 -1"), InlineData("1 press .5 .5 2147483647"), InlineData("1 press .5"), InlineData("x key F3")]
    public void InvalidRecordingLinesAreReported(string line)
    {
        string input = Path.Combine(folder, "input");
        File.WriteAllText(input, "# by hand\n" + line);
        Assert.StartsWith(input + "(2): ", Assert.Throws<FormatException>(() => Recording.Read(input)).Message);
    }

    [Theory]
    [InlineData("Gears:1", "'Gears' has no level 1: the first is 0, the last 0.")]
    [InlineData("1_Guide:10", "'1_Guide' has no level 10: the first is 0, the last 9.")]
    [InlineData("Geers", "There is no scene 'Geers' (did you mean 'Gears'?).")]
    public void MissingLevelIsReported(string level, string message) =>
        Assert.Equal(message, Assert.Throws<InvalidOperationException>(
            () => new GameSession(LaunchOptions.Parse("--level", level), new Platform())).Message);

    // Tests start hundreds of games.
    [Fact]
    public void ClosedGameReleasesItsMemory()
    {
        var ended = PlayAMoment();
        Assert.True(SpinWait.SpinUntil(() =>
        {
            GC.Collect();
            return !ended.IsAlive;
        }, TimeSpan.FromMinutes(1))); // the game's last threads need a moment to end
    }

    [System.Runtime.CompilerServices.MethodImpl(System.Runtime.CompilerServices.MethodImplOptions.NoInlining)]
    static WeakReference PlayAMoment()
    {
        using var run = new GameSession(LaunchOptions.Parse("--level", "1_Guide:2"), new Platform());
        for (int i = 0; i < 200; i++) run.RunFrame();
        return new WeakReference(run.App);
    }
}
