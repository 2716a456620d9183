namespace Vorlane.Bench;

/// Five scenes as a player sees them, one after the other: whether anything is held up once play has begun, and what is kept.
static class Seen
{
    /// Ten seconds of play.
    const int Pictures = 200;

    public static IEnumerable<Finding> Measure()
    {
        string[] scenes = ["1_Guide", "Judge", "2_ForestMaze", "3_GhostSuburb", "1_Town"];
        using var showing = new Showing("1_LostRoad1");
        showing.WaitUntilSeen();
        for (int i = 0; i < Pictures; i++) showing.Picture(); // as logos and title do, it gives time to compile the game
        var texture = showing.App.Stage.Pictures.Texture;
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
                if (!showing.App.Stage.IsCovered()) longest = Max(longest, (time, scene)); // the way to another place is no play
            }
            if (texture.Pages > pages) copied += pages;
            most = Max(most, (Bench.Median([.. Enumerable.Range(0, 20).Select(_ => showing.PaintedArea())]), scene));
        }
        yield return new("seen: longest picture on the main thread", "50 ms", $"{longest.Time:0} ms ({longest.Scene})", longest.Time <= 50);
        yield return new("seen: longest picture while a scene loads", "80 ms, median", $"{Bench.Median(loading):0} ms", Bench.Median(loading) <= 80);
        yield return new("seen: pages of pictures copied in play", "0", $"{copied}", copied == 0);
        yield return new("seen: painted area", "8 x the picture", $"{most.Area:0.0} x ({most.Scene})", most.Area <= 8);
        yield return new("seen: memory after six scenes", "720 MB", $"{Showing.Memory} MB", Showing.Memory <= 720);
    }

    static (double, string) Max((double, string) a, (double, string) b) => b.Item1 > a.Item1 ? b : a;
}
