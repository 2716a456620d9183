using Vorlane.Bench;

// Runs all benchmarks, or those named. Times are compared with others of the same run, or are far from their limits, because computers
// differ and may be busy. The startup is measured first, before any code is compiled.
if (args is ["watch"])
{
    Console.WriteLine("Add the names of scenes, such as \"watch 1_Guide Judge\".");
    return 1;
}
if (args is ["watch", .. var watched])
{
    SceneCosts.Print(watched);
    return 0;
}
if (args is ["session"]) // the benchmarks "first" and "sessions" start the program again with this argument
{
    Session.Print();
    return 0;
}
(string Name, Func<IEnumerable<Result>> Measure)[] benchmarks =
[
    ("start", Startup.Measure), ("sprites", Sprites.Measure), ("first", Session.MeasureFirst), ("sessions", Session.Measure),
    ("fight", Fight.Measure), ("battle", Battle.Measure), ("scenes", QuietScenes.Measure),
    ("loading", SceneLoading.Measure), ("calls", DrawCalls.Measure),
];
if (args.Except(benchmarks.Select(static benchmark => benchmark.Name)).FirstOrDefault() is { } unknown)
{
    Console.WriteLine($"There is no benchmark '{unknown}', only: {string.Join(' ', benchmarks.Select(static benchmark => benchmark.Name))}");
    return 1;
}
int rows = 0, missed = 0;
foreach (var (name, measure) in benchmarks)
{
    if (args.Length > 0 && !args.Contains(name)) continue;
    foreach (var (what, goal, value, isMet) in measure())
    {
        if (rows++ == 0) PrintRow("benchmark", "measurement", "goal", "result");
        PrintRow(name, what, goal, $"{value,-24} {(isMet ? "met" : "MISSED")}");
        if (!isMet) missed++;
    }
}
if (missed > 0)
    Console.WriteLine($"Goals missed: {missed}. Run the benchmark again by its name: other programs may have slowed it down.");
return missed == 0 ? 0 : 1;

static void PrintRow(string name, string what, string goal, string result) => Console.WriteLine($"{name,-10} {what,-56} {goal,-34} {result}");
