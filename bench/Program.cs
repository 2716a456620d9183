using Vorlane.Bench;

// Runs all benchmarks, or those that are named. Results are ratios within this run, or far from their limits: devices differ, and other
// programs may be busy. The start is measured first, before anything is warm.
if (args is ["watch", .. var watched])
{
    SceneCosts.Print(watched);
    return 0;
}
if (args is ["evening"])
{
    DrawnScenes.PrintJson();
    return 0;
}
(string Name, Func<IEnumerable<Result>> Measure)[] yardsticks =
[
    ("start", Start.Measure), ("sprites", Sprites.Measure), ("first", DrawnScenes.MeasureFirst), ("seen", DrawnScenes.Measure),
    ("fight", EngineBenchmark.Measure), ("battle", GameRulesBenchmark.Measure), ("scenes", QuietScenes.Measure),
    ("entering", SceneReentry.Measure), ("pictures", DrawCalls.Measure),
];
if (args.Except(yardsticks.Select(static yardstick => yardstick.Name)).FirstOrDefault() is { } unknown)
{
    Console.WriteLine($"There is no yardstick '{unknown}'.");
    return 1;
}
bool allHold = true;
foreach (var (name, measure) in yardsticks)
{
    if (args.Length > 0 && !args.Contains(name)) continue;
    foreach (var (what, goal, found, holds) in measure())
    {
        Console.WriteLine($"{what,-50} {goal,-24} {found,-22} {(holds ? "holds" : "MISSED")}");
        allHold &= holds;
    }
}
return allHold ? 0 : 1;
