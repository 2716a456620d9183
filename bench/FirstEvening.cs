using System.Diagnostics;
using System.Globalization;
using System.Text.RegularExpressions;

namespace Vorlane.Bench;

/// Scenes as somebody sees them who has never played. Drivers keep on the disk what they have compiled of shaders: from the second run on nothing
/// would tell what is compiled in the middle of play. So this is a program of its own, whose driver (Mesa) finds an empty folder.
static partial class FirstEvening
{
    /// The first one only gives time to compile the game, as logos and title do.
    static readonly string[] scenes = ["1_LostRoad1", "1_Guide", "Judge", "3_GhostSuburb", "3_TowerTrans"];

    [GeneratedRegex(@"^(\S+) .* (\d+) \d+ \d+ ms in the first", RegexOptions.Multiline)]
    static partial Regex Longest { get; }

    public static IEnumerable<Finding> Measure()
    {
        var shaders = Directory.CreateTempSubdirectory("shaders");
        var start = new ProcessStartInfo("dotnet", [typeof(FirstEvening).Assembly.Location, "watch", .. scenes]) { RedirectStandardOutput = true };
        start.Environment["MESA_SHADER_CACHE_DIR"] = shaders.FullName;
        using var program = Process.Start(start)!;
        string told = program.StandardOutput.ReadToEnd();
        program.WaitForExit();
        shaders.Delete(recursive: true);
        var (time, scene) = Longest.Matches(told).Skip(1)
            .Select(static line => (int.Parse(line.Groups[2].Value, CultureInfo.InvariantCulture), line.Groups[1].Value)).Max();
        yield return new("first evening: longest picture in play", "50 ms", $"{time} ms ({scene})", time <= 50);
    }
}
