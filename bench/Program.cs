using Vorlane.Bench;

// Runs all benchmarks, or those named. Times are compared with others of the same run, or are far from their limits, because computers
// differ and may be busy. The startup is measured first, before any code is compiled.
if (args is ["watch", .. var watched])
{
    SceneCosts.Print(watched);
    return 0;
}
if (args is ["session"])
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
    Console.WriteLine($"There is no benchmark '{unknown}'.");
    return 1;
}
bool allHold = true;
foreach (var (name, measure) in benchmarks)
{
    if (args.Length > 0 && !args.Contains(name)) continue;
    foreach (var (what, goal, found, holds) in measure())
    {
        Console.WriteLine($"{what,-50} {goal,-24} {found,-22} {(holds ? "holds" : "MISSED")}");
        allHold &= holds;
    }
}
return allHold ? 0 : 1;
