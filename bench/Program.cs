using Vorlane.Bench;

// Times are ratios within this run, or far from their limits: machines differ, and others may be at work on this one.
Finding[] findings = [.. Fight.Measure(), .. Sprites.Measure()];

int width = findings.Max(finding => finding.Measure.Length);
foreach (var (measure, goal, found, holds) in findings)
    Console.WriteLine($"{measure.PadRight(width)}  {goal,-22}  {found,-28}  {(holds ? "holds" : "MISSED")}");
return findings.All(finding => finding.Holds) ? 0 : 1;
