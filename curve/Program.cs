using System.Globalization;
using Vorlane;
using Vorlane.Curve;

const string Usage = """
    Bots play the game, and a table shows their results in each level.
      curve PLAYER RUNS [LEVEL…] [NAME=VALUE…]
    PLAYER        how the bots draw:
                  good    strokes over several swords to an enemy, where they are held for a while
                  late    like good, but each stroke begins 0.4 s later, and a third of them miss
                  brisk   like late, but a stroke takes only half a second
                  flick   like late, but a stroke takes only a tenth of a second
                  wild    random strokes around the enemies
    RUNS          how often the bots play the story, or each of the levels
    LEVEL         a level such as 4_Final:2, or a boss's test scene such as Monk. Without any, the bots play the whole story
    difficulty=N  0 轻松 (easiest), 1 舒缓, 2 如常 (the default) or 3 绝境 (hardest)
    health=N      the hero's health at the beginning of each level, in percent. By default it isn't changed
    souls=N       number of sword souls that the hero has at the beginning. By default that of a new save
    skill=NAME    the only skill that the bots use besides their strokes: lightSwordWave, heavySwordWave, lightSwordStream,
                  heavySwordStream, lightSwordUltima or heavySwordUltima. They buy no other, except the first slot of both streams.
                  With souls=, the soul disk is full at the beginning of each level
    miser=1       the bots spend no sword souls and equip no talismans
    seed=N        seed of the first run, by default 1. Each further run adds 1
    threads=N     number of runs at the same time, by default 3
    """;

if (args.Length < 2 || args[0] is not ("good" or "late" or "brisk" or "flick" or "wild") || !uint.TryParse(args[1], out uint runs))
{
    Console.WriteLine(Usage);
    return 1;
}
var settings = args[2..].Where(static arg => arg.Contains('=')).Select(static arg => arg.Split('='))
    .ToDictionary(static pair => pair[0], static pair => pair[1]);
if (settings.Keys.FirstOrDefault(static name => !Usage.Contains($"\n{name}=", StringComparison.Ordinal)) is { } unknown)
{
    Console.WriteLine($"There is no setting '{unknown}'.");
    return 1;
}
int Number(string name, int fallback) => settings.TryGetValue(name, out string? value) ? int.Parse(value, CultureInfo.InvariantCulture) : fallback;
string[] levels = [.. args[2..].Where(static arg => !arg.Contains('='))];
var options = new RunOptions(args[0], Number("difficulty", 2), Number("health", 0), Number("souls", 0),
    Enum.Parse<HeroSkillType>(settings.GetValueOrDefault("skill", "none")), Number("miser", 0) > 0);

var seeds = Enumerable.Range(Number("seed", 1), (int)runs);
var plans = (from level in levels.DefaultIfEmpty(null) from seed in seeds select (level, seed: (uint)seed)).ToArray();
var recorders = new RunRecorder[plans.Length];
int next = -1;
var threads = Enumerable.Range(0, Number("threads", 3)).Select(_ => new Thread(() =>
{
    for (int i; (i = Interlocked.Increment(ref next)) < plans.Length;)
    {
        recorders[i] = BotRun.Play(options, plans[i].level, plans[i].seed);
        Console.Error.Write('.');
    }
})).ToArray();
foreach (var thread in threads) thread.Start();
foreach (var thread in threads) thread.Join();
Console.Error.WriteLine();
Table.Print(recorders, isStory: levels.Length == 0);
return 0;
