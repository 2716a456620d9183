namespace Vorlane.Bench;

/// <summary>A row of the printed table: what was measured, the goal, the measured value, and whether the goal is met.</summary>
sealed record Result(string What, string Goal, string Value, bool IsMet);
