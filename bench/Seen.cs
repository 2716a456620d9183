using System.Diagnostics;
using System.Text.Json;

namespace Vorlane.Bench;

/// Five scenes as a player sees them, one after the other: whether anything is held up once play has begun, and what is kept.
static class Seen
{
    /// Ten seconds of play.
    const int Pictures = 200;

    /// Drivers keep on the disk what they have compiled of shaders: the first evening alone tells what is compiled in the middle of play, and only
    /// later ones what else takes time. Each is a program of its own, and their driver (Mesa) begins with an empty folder.
    static readonly Lazy<(Finding[] First, Finding[] Later)> evenings = new(static () =>
    {
        var shaders = Directory.CreateTempSubdirectory("shaders");
        var both = (Evening(shaders), Evening(shaders));
        shaders.Delete(recursive: true);
        return both;
    });

    public static IEnumerable<Finding> MeasureFirst() => [evenings.Value.First[0] with { Measure = "first evening: longest picture on the main thread" }];

    public static IEnumerable<Finding> Measure() => evenings.Value.Later;

    static Finding[] Evening(DirectoryInfo shaders)
    {
        var start = new ProcessStartInfo("dotnet", [typeof(Seen).Assembly.Location, "evening"]) { RedirectStandardOutput = true };
        start.Environment["MESA_SHADER_CACHE_DIR"] = shaders.FullName;
        using var program = Process.Start(start)!;
        return JsonSerializer.Deserialize<Finding[]>(program.StandardOutput.ReadToEnd())!;
    }

    public static void Tell() => Console.WriteLine(JsonSerializer.Serialize(Play()));

    static IEnumerable<Finding> Play()
    {
        string[] scenes = ["1_Guide", "Judge", "2_ForestMaze", "3_GhostSuburb", "1_Town"];
        using var showing = new Showing("1_LostRoad1");
        showing.WaitUntilSeen();
        for (int i = 0; i < Pictures; i++) showing.Picture(); // as logos and title do, it gives time to compile the game
        var texture = showing.App.Graphics.Atlas.Texture;
        int copied = 0;
        List<double> loading = [];
        (double Time, string Scene) longest = default;
        (double Area, string Scene) most = default;
        foreach (string scene in scenes)
        {
            showing.Enter(scene);
            loading.Add(showing.WaitUntilSeen());
            int pages = texture.Pages;
            for (int i = 0; i < Pictures; i++)
            {
                double time = showing.Picture();
                if (!showing.App.Graphics.IsLoadingScreenUp()) longest = Max(longest, (time, scene)); // the way to another place is no play
            }
            if (texture.Pages > pages) copied += pages;
            most = Max(most, (Bench.Median([.. Enumerable.Range(0, 20).Select(_ => showing.PaintedArea())]), scene));
        }
        yield return new("seen: longest picture on the main thread", "50 ms", $"{longest.Time:0} ms ({longest.Scene})", longest.Time <= 50);
        yield return new("seen: longest picture while a scene loads", "80 ms, median", $"{Bench.Median(loading):0} ms", Bench.Median(loading) <= 80);
        yield return new("seen: pages of pictures copied in play", "0", $"{copied}", copied == 0);
        yield return new("seen: painted area", "8 x the picture", $"{most.Area:0.0} x ({most.Scene})", most.Area <= 8);
        yield return new("seen: memory after six scenes", "700 MB", $"{Showing.Memory} MB", Showing.Memory <= 700);
    }

    static (double, string) Max((double, string) a, (double, string) b) => b.Item1 > a.Item1 ? b : a;
}
