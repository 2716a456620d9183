using Vorlane.Bench;

// Measures all, or those named. Times are ratios within this run, or far from their limits: machines differ, and others may be
// at work on this one. The start comes first, while nothing is warm, and early on what is kept in memory.
if (args is ["watch", .. var watched])
{
    Watch.Tell(watched);
    return 0;
}
(string Name, Func<IEnumerable<Finding>> Measure)[] yardsticks =
[
    ("start", Start.Measure), ("sprites", Sprites.Measure), ("seen", Seen.Measure), ("first", FirstEvening.Measure),
    ("fight", Fight.Measure), ("battle", Battle.Measure), ("scenes", QuietScenes.Measure),
    ("entering", Entering.Measure), ("pictures", WholePictures.Measure),
];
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
