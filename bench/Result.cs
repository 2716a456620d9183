namespace Vorlane.Bench;

/// <summary>A row of the results: what was measured, the goal, the measured value, and whether the goal is met.</summary>
sealed record Result(string Measure, string Goal, string Found, bool Holds);
