using System.Diagnostics;
using System.Text.Json;

namespace Vorlane.Bench;

/// <summary>
/// Shows five scenes one after the other, as players see them. Reports whether anything stalls once play has begun, and how much memory is
/// kept.
/// </summary>
static class DrawnScenes
{
    /// <summary>Frames drawn in each scene: ten seconds of play.</summary>
    const int Pictures = 200;

    /// <summary>
    /// Results of two sessions, each in a process of its own. Graphics drivers cache compiled shaders on the disk: the first session starts
    /// with an empty cache (of Mesa) and shows what is compiled during play, the second what else takes time.
    /// </summary>
    static readonly Lazy<(Result[] First, Result[] Later)> sessions = new(static () =>
    {
        var shaders = Directory.CreateTempSubdirectory("shaders");
        var both = (RunSession(shaders), RunSession(shaders));
        shaders.Delete(recursive: true);
        return both;
    });

    public static IEnumerable<Result> MeasureFirst() => [sessions.Value.First[0] with { Measure = "first evening: longest picture on the main thread" }];

    public static IEnumerable<Result> Measure() => sessions.Value.Later;

    static Result[] RunSession(DirectoryInfo shaders)
    {
        var start = new ProcessStartInfo("dotnet", [typeof(DrawnScenes).Assembly.Location, "evening"]) { RedirectStandardOutput = true };
        start.Environment["MESA_SHADER_CACHE_DIR"] = shaders.FullName;
        using var program = Process.Start(start)!;
        return JsonSerializer.Deserialize<Result[]>(program.StandardOutput.ReadToEnd())!;
    }

    public static void PrintJson() => Console.WriteLine(JsonSerializer.Serialize(Play()));

    static IEnumerable<Result> Play()
    {
        string[] scenes = ["1_Guide", "Judge", "2_ForestMaze", "3_GhostSuburb", "1_Town"];
        using var showing = new DrawnGame("1_LostRoad1");
        showing.WaitUntilPlayIsVisible();
        for (int i = 0; i < Pictures; i++) showing.DrawFrame(); // as logos and title do, this gives the compiler time
        var texture = showing.App.Graphics.Atlas.Texture;
        int copied = 0;
        List<double> loading = [];
        (double Time, string Scene) longest = default;
        (double Area, string Scene) most = default;
        foreach (string scene in scenes)
        {
            showing.Enter(scene);
            loading.Add(showing.WaitUntilPlayIsVisible());
            int pages = texture.Pages;
            for (int i = 0; i < Pictures; i++)
            {
                double time = showing.DrawFrame();
                if (!showing.App.Graphics.IsLoadingScreenUp()) longest = Max(longest, (time, scene)); // the loading screen doesn't count
            }
            if (texture.Pages > pages) copied += pages;
            most = Max(most, (Bench.Median([.. Enumerable.Range(0, 20).Select(_ => showing.MeasureOverdraw())]), scene));
        }
        yield return new("seen: longest picture on the main thread", "50 ms", $"{longest.Time:0} ms ({longest.Scene})", longest.Time <= 50);
        yield return new("seen: longest picture while a scene loads", "80 ms, median", $"{Bench.Median(loading):0} ms", Bench.Median(loading) <= 80);
        yield return new("seen: pages of pictures copied in play", "0", $"{copied}", copied == 0);
        yield return new("seen: painted area", "8 x the picture", $"{most.Area:0.0} x ({most.Scene})", most.Area <= 8);
        yield return new("seen: memory after six scenes", "700 MB", $"{DrawnGame.Memory} MB", DrawnGame.Memory <= 700);
    }

    static (double, string) Max((double, string) a, (double, string) b) => b.Item1 > a.Item1 ? b : a;
}
