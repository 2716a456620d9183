using System.Diagnostics;
using System.Text.Json;

namespace Vorlane.Bench;

/// <summary>Plays five scenes in a window, one after the other. Reports hitches after loading, and the memory in use at the end.</summary>
static class Session
{
    // Frames drawn in each scene: ten seconds of gameplay.
    const int FramesPerScene = 200;

    // Graphics drivers cache compiled shaders on disk. So only the first session shows which shaders are compiled during gameplay, and
    // only the second what else takes time. Each session is a process of its own; the first starts with an empty cache (Mesa).
    static readonly Lazy<(Result[] First, Result[] Later)> sessions = new(static () =>
    {
        var shaders = Directory.CreateTempSubdirectory("shaders");
        var both = (RunSession(shaders), RunSession(shaders));
        shaders.Delete(recursive: true);
        return both;
    });

    public static IEnumerable<Result> MeasureFirst() =>
        [sessions.Value.First[0] with { What = "longest frame, without cached shaders" }];

    public static IEnumerable<Result> Measure() => sessions.Value.Later;

    static Result[] RunSession(DirectoryInfo shaders)
    {
        var start = new ProcessStartInfo("dotnet", [typeof(Session).Assembly.Location, "session"]) { RedirectStandardOutput = true };
        start.Environment["MESA_SHADER_CACHE_DIR"] = shaders.FullName;
        using var program = Process.Start(start)!;
        return JsonSerializer.Deserialize<Result[]>(program.StandardOutput.ReadToEnd())!;
    }

    public static void Print() => Console.WriteLine(JsonSerializer.Serialize(Play()));

    static IEnumerable<Result> Play()
    {
        string[] scenes = ["1_Guide", "Judge", "2_ForestMaze", "3_GhostSuburb", "1_Town"];
        using var game = new WindowedGame("1_LostRoad1");
        game.FinishLoading();
        for (int i = 0; i < FramesPerScene; i++) game.RunFrame(); // as logos and title do, it gives time to compile the game
        var texture = game.App.Graphics.Atlas.Texture;
        int copied = 0;
        List<double> loading = [];
        (double Time, string Scene) longest = default;
        (double Area, string Scene) largest = default;
        foreach (string scene in scenes)
        {
            game.Enter(scene);
            loading.Add(game.FinishLoading());
            int pages = texture.Pages;
            for (int i = 0; i < FramesPerScene; i++)
            {
                double time = game.RunFrame();
                if (!game.App.Graphics.IsLoadingScreenUp()) longest = Max(longest, (time, scene)); // the loading screen is no gameplay
            }
            if (texture.Pages > pages) copied += pages;
            largest = Max(largest, (Bench.Median([.. Enumerable.Range(0, 20).Select(_ => game.PaintedArea())]), scene));
        }
        yield return new("longest frame", "at most 50 ms", $"{longest.Time:0} ms ({longest.Scene})", longest.Time <= 50);
        yield return new("longest frame while loading, median of 5 scenes", "at most 80 ms",
            $"{Bench.Median(loading):0} ms", Bench.Median(loading) <= 80);
        yield return new("atlas pages copied during gameplay", "0", $"{copied}", copied == 0);
        yield return new("painted area, overdraw included", "at most 8 x the frame", $"{largest.Area:0.0} x ({largest.Scene})", largest.Area <= 8);
        yield return new("memory after six scenes", "at most 700 MB", $"{WindowedGame.Memory} MB", WindowedGame.Memory <= 700);
    }

    static (double, string) Max((double, string) a, (double, string) b) => b.Item1 > a.Item1 ? b : a;
}
