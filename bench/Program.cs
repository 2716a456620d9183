using Vorlane.Bench;

// Measures all, or those named. Times are ratios within this run, or far from their limits: machines differ, and others may be
// at work on this one. The start comes first, while nothing is warm.
if (args is ["watch", .. var watched])
{
    Watch.Tell(watched);
    return 0;
}
if (args is ["evening"])
{
    Seen.Tell();
    return 0;
}
(string Name, Func<IEnumerable<Finding>> Measure)[] yardsticks =
[
    ("start", Start.Measure), ("sprites", Sprites.Measure), ("first", Seen.MeasureFirst), ("seen", Seen.Measure),
    ("fight", Fight.Measure), ("battle", Battle.Measure), ("scenes", QuietScenes.Measure),
    ("entering", Entering.Measure), ("pictures", WholePictures.Measure),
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
