using System.Globalization;
using Vorlane;
using Vorlane.Curve;

const string Usage = """
    How hard is the game? Bots play it, and a table says how they fared, level by level.
      curve PLAYER RUNS [PLACE…] [NAME=VALUE…]
    PLAYER        good, late (slower, and misses a third; both linger on enemies), brisk (as late, but each stroke takes half a second),
                  flick (as late, but a tenth of a second) or wild (random strokes round enemies)
    PLACE         only there, such as 4_Final:2 or the arena Monk; else the story from its beginning
    step=2        difficulty: 0 轻松, 1 舒缓, 2 如常, 3 绝境
    health=25     begins each level with so many percent of her health
    souls=3       has so many sword souls where only single places are played
    art=NAME      uses one skill, and buys no other but the first slot of both streams: lightSwordWave, heavySwordWave, heavySwordStream,
                  lightSwordStream, lightSwordUltima or heavySwordUltima (with souls= its disk is full)
    miser=1       spends no souls and wears no talismans
    seed=1        the first run's; those after it count on
    threads=3     so many runs at once
    """;

if (args.Length < 2 || args[0] is not ("good" or "late" or "brisk" or "flick" or "wild") || !uint.TryParse(args[1], out uint runs))
{
    Console.WriteLine(Usage);
    return 1;
}
var settings = args[2..].Where(static arg => arg.Contains('=')).Select(static arg => arg.Split('='))
    .ToDictionary(static pair => pair[0], static pair => pair[1]);
int Number(string name, int otherwise) => settings.TryGetValue(name, out string? value) ? int.Parse(value, CultureInfo.InvariantCulture) : otherwise;
string[] places = [.. args[2..].Where(static arg => !arg.Contains('='))];
var rules = new RunOptions(args[0], Number("step", 2), Number("health", 0), Number("souls", 0),
    Enum.Parse<HeroSkillType>(settings.GetValueOrDefault("art", "none")), Number("miser", 0) > 0);

var seeds = Enumerable.Range(Number("seed", 1), (int)runs);
var plays = (from place in places.DefaultIfEmpty(null) from seed in seeds select (place, seed: (uint)seed)).ToArray();
var watches = new RunRecorder[plays.Length];
int next = -1;
var threads = Enumerable.Range(0, Number("threads", 3)).Select(_ => new Thread(() =>
{
    for (int i; (i = Interlocked.Increment(ref next)) < plays.Length;)
    {
        watches[i] = BotRun.Play(rules, plays[i].place, plays[i].seed);
        Console.Error.Write('.');
    }
})).ToArray();
foreach (var thread in threads) thread.Start();
foreach (var thread in threads) thread.Join();
Console.Error.WriteLine();
Table.Print(watches, isStory: places.Length == 0);
return 0;
